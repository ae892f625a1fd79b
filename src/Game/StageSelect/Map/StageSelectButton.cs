using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>A stage on the map: a disc with its number, and the stars won there.</summary>
public sealed class StageSelectButton : Button
{
    private const float Radius = 70;

    private static readonly Vector2 overDisc = new(44, 52);
    private static readonly Vector2 besideMarker = new(92, 34);

    private readonly Sprite newestDisc;
    private readonly Sprite glow;
    private readonly Sprite StageIcon;
    private readonly Label textStageName;
    private readonly Node ScoreIconBG;
    private readonly Sprite[] ScoreIcon;
    private readonly Sprite fukidashi;
    private float age;

    public StageSelectButton()
    {
        Size = new(170, 140);
        Anchor = Corner.TopLeft;
        Pivot = Corner.TopLeft;

        Children =
        [
            glow = new Sprite("soft_light") { Size = new(210, 170), Tint = new(255, 190, 90), IsLight = true, Alpha = 0 },
            StageIcon = new Sprite { Size = new(92, 92) },
            newestDisc = new Sprite("map_node_here") { Size = new(92, 92), Alpha = 0 },
            textStageName = new Label("", TextStyles.LargeOutlined) { Position = new(0, 3), Size = new(76, 46), Weight = FontWeight.Black },
            ScoreIconBG = new Node { Name = "ScoreIconBG", Position = new(0, -46) },
            fukidashi = new Sprite { Name = "fukidashi", Size = new(64, 56), IsActive = false },
        ];

        for (var i = 0; i < StageRules.MostStars; i++)
            ScoreIconBG.Add(new Sprite("icon_star_off") { Position = PlaceOf(i), Size = new(32) });

        ScoreIcon = [.. ScoreIconBG.Children.Select(empty
            => Add(new Sprite("icon_star") { Position = empty.Position + ScoreIconBG.Position, Size = new(34) }))];

        static Vector2 PlaceOf(int place) => new((place - 1) * 30, place == 1 ? -5 : 0);
    }

    public int stageId { get; private set; }

    /// <summary>The player's next stage glows.</summary>
    public bool IsNewest { get; set; }

    /// <summary>The gate before this stage. While it is closed, a tap on the stage leads to it.</summary>
    public ButtonBarrier? Gate { get; set; }

    /// <param name="isAnim">The stars stay dark until <see cref="ClearLevelAnim"/> lights them.</param>
    public void SetStage(int id, int chapter, bool isAnim)
    {
        stageId = id;
        Name = $"stage_{id}";
        textStageName.Text = id.ToString();
        var stars = UserData.GetStageProgress(id);

        var isReached = UserData.GetLatestStageProgress() >= id;

        for (var i = 0; i < StageRules.MostStars; i++)
        {
            ScoreIcon[i].StopMotions();
            (ScoreIcon[i].Scale, ScoreIcon[i].Rotation, ScoreIcon[i].Alpha) = (Vector2.One, 0, 1);
            StageResources.SetScoreIcon(stars > i && !isAnim, ScoreIcon[i]);
        }

        ScoreIconBG.IsActive = isReached;

        var isStory = EventResources.Current is not null
            ? MiniMapEvent.HasStory(id)
            : StageTableManager.instance?.FindStory(id, out _, out _) == true;
        fukidashi.IsActive = stars < 0 && isStory;

        if (fukidashi.IsActive)
            StageResources.Show("fukidashi", fukidashi);

        StageResources.SetStageIcon(isReached, isStory, StageIcon);

        // A story stage that isn't reached yet is greyed out.
        (StageIcon.Grey, StageIcon.Tint) = isStory && !isReached ? (0.85f, new Color(214, 200, 240)) : (0, Color.White);
    }

    public void OnTapButton() => Above<SceneInitializeMenu>()?.Launcher.Launch(stageId);

    /// <summary>Lights the stars that were just won, one after the other.</summary>
    public IEnumerator ClearLevelAnim(int stars)
    {
        foreach (var star in ScoreIcon.Take(stars))
        {
            star.IsActive = true;
            star.Scale = new Vector2(3);
            star.Rotation = 300;
            star.FadeTo(1, 0.1f);
            star.TurnTo(0, 0.45f, Ease.OutCubic);
            yield return star.ScaleTo(1, 0.4f, Ease.InCubic);
            SoundManager.PlaySe(SE_PACK00.Cue.ALL_TAP);
            StageIcon.ScaleTo(1.1f, 0.08f).Then(() => StageIcon.ScaleTo(1, 0.15f));
        }
    }

    public override void Update(float seconds)
    {
        base.Update(seconds);
        age += seconds;
        var pulse = 0.5f + (0.5f * MathF.Sin(age * 3.5f));
        glow.Alpha = IsNewest ? 0.45f + (0.45f * pulse) : 0;
        newestDisc.Alpha = IsNewest ? 1 : 0;

        if (fukidashi.IsActive)
            fukidashi.Position = (IsNewest ? besideMarker : overDisc) + new Vector2(0, 5 * pulse);
    }

    protected override void OnClicked()
    {
        if (DeliveryDataManager.instance?.GetLatestStage() < stageId)
        {
            if (Gate.IsAlive())
                Gate.OnTapBarrier();

            return;
        }

        UiSound.Play(UiSound.Button);
        OnTapButton();
    }

    protected override bool Covers(Vector2 place) => Vector2.Distance(place, Rect.Centre) < Radius;
}
