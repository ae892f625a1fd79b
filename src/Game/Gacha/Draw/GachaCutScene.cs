using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>Presents one prize: its picture, which comes alive once it has landed, its stars, its bubble and its name.</summary>
public sealed class GachaCutScene : GachaTimeline
{
    private const float StarStep = 84;
    private const float ItemInBubble = 0.66f;
    private const int ItemBubbleUnit = 1;

    private static readonly string[] chara = ["imgChara", "imgCharaFilter"];
    private static readonly string[] bubbleBack = ["imgBubbleBack", "imgBubbleFilter"];

    private readonly LoadedFigure figure;
    private readonly Label title;
    private readonly Label itemName;
    private readonly Badge newMark;
    private Routine? figureLoading;
    private Routine? voiceLoading;
    private int missing;

    // Counts the set-ups, so that a picture which comes too late for its prize isn't shown with the next.
    private int round;

    public GachaCutScene(MotionSheet sheet, string state)
        : base(sheet, state)
    {
        var plate = Part<Node>("plate");

        figure = Part<Node>("actor").Add(new LoadedFigure());
        title = plate.Add(new Label("", TextStyles.BodyOutlined.In(Palette.Gold)) { Position = new(45, 27) });
        itemName = plate.Add(new Label("", TextStyles.LargeOutlined) { Position = new(45, -16), Size = new(400, 50) });
        newMark = plate.Add(new Badge { Anchor = Corner.Centre, Position = new(275, 66), Scale = new(1.5f) });
        Part<Sprite>("imgCharaFilter").Bleach = 1;
        Motion.Cued += OnCued;
    }

    /// <summary>The picture of what a five-star unit says, if it has come.</summary>
    public string? Line => Part<Sprite>("line").Source;

    private bool IsLoaded => missing == 0 && figureLoading is not { IsRunning: true } && voiceLoading is not { IsRunning: true };

    /// <summary>Fills the scene, and ends when its pictures are there or were waited for long enough.</summary>
    /// <param name="prize">What it presents.</param>
    /// <param name="host">Loads for the scene, which is hidden meanwhile.</param>
    public IEnumerator IESetup(GachaPrize prize, Node host)
    {
        (round, missing) = (round + 1, 0);
        figureLoading?.Stop();
        figureLoading = voiceLoading = null;
        figure.Alpha = 0;
        Part<Sprite>("imgChara").IsActive = true;
        Part<Sprite>("imgName").Source = Part<Sprite>("line").Source = null;
        Part<Sprite>("imgBubbleChara").Scale = new(prize.Unit is null ? ItemInBubble : 1);
        newMark.Text = prize.IsNew ? "N" : "";
        CuePlayableAsset.Channel = prize.Rarity < GachaPrize.TopRarity ? 1 : 2;
        ShowStars(prize.Rarity);

        if (prize.Unit is { } unit)
            SetupUnit(unit, host);
        else
            SetupItem(prize, host);

        yield return Patience.Until(() => IsLoaded);
    }

    private void SetupUnit(UnitTable.Master unit, Node host)
    {
        var units = UnitResources.instance!;

        (title.Text, itemName.Text) = (unit.Title, "");
        units.getSpriteMainUnit(unit.id_chara, unit.id_skin, Into(chara));
        units.getSpriteBubble(unit.id_unit, Into(bubbleBack), unitdetail: true);
        units.getSpriteUnit(unit.id_chara, unit.id_skin, Into("imgBubbleChara"), unitdetail: true);
        units.getSpriteName(unit.id_chara, Into("imgName"));
        figureLoading = host.Run(figure.Show(unit.id_chara, unit.id_skin));

        // Only the two higher scenes have a voice. Read at its cue, its file would hold up a frame in the middle of the scene.
        if (unit.rare >= GachaPrize.TopRarity - 1)
            voiceLoading = host.Run(SoundManager.IEPrepareVoice(unit.id_chara));

        if (unit.rare == GachaPrize.TopRarity)
            units.getSpriteSerif(unit.id_unit, Into("line"));
    }

    private void SetupItem(GachaPrize prize, Node host)
    {
        var kind = PresentIconUtil.PresentToItemType(prize.Type);
        var (small, large) = (ItemResources.GetItemSprite(kind, prize.Id), Into(chara));
        var bundle = $"{ItemResources.GetItemSpriteName(kind, prize.Id, false)}_gacha";

        (title.Text, itemName.Text) = ("おまけ", PresentIconUtil.GetName(prize.Type, prize.Id, 1));
        AssetBundleManager.instance!.GetAssetBundle<Picture>(host, picture => large(picture ?? small), AB_Category.Chara, bundle);
        UnitResources.instance!.getSpriteBubble(ItemBubbleUnit, Into(bubbleBack), unitdetail: true);
        Into("imgBubbleChara")(small);
    }

    /// <summary>Empties some parts, and gives the callback that fills them.</summary>
    private Action<Picture?> Into(params string[] parts)
    {
        var asked = round;

        missing++;
        Put(null);

        return picture =>
        {
            if (asked != round)
                return;

            missing--;
            Put(picture);
        };

        void Put(Picture? picture) => Array.ForEach(parts, part => Part<Sprite>(part).Source = picture?.Name);
    }

    /// <summary>The last stars of the row show, moved to its middle.</summary>
    private void ShowStars(int rarity)
    {
        var row = Part<Node>("objRare");

        for (var i = 0; i < row.Children.Count; i++)
            row.Children[i].IsActive = rarity >= GachaPrize.TopRarity - i;

        row.Position = new((rarity - GachaPrize.TopRarity) * StarStep / 2, 0);
    }

    private void OnCued(MotionCue cue)
    {
        if (cue.Kind != MotionCueKind.Call || figureLoading is not { IsRunning: false } || figure.Figure is not { } alive)
            return;

        // The call names what the figure does.
        Part<Sprite>("imgChara").IsActive = false;
        figure.Alpha = 1;
        alive.Play(cue.Name);
    }
}
