using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home.Missions;

/// <summary>Hands over the reward of a mission, or of all that were finished.</summary>
[Template("Menu_Mission")]
[Template("Menu_Mission_Multi")]
public sealed class PopupMission : PaperPopup
{
    private readonly Node shown;
    private readonly RewardIcon icon;
    private readonly Label txtName;

    public PopupMission()
        : base("ミッション達成", height: 540, hasClose: false)
    {
        shown = Paper.Add(new Node
        {
            Anchor = Corner.Top,
            Position = new(0, -176),
            Children =
            [
                new Sprite("soft_light") { Size = new(340, 300), Tint = Palette.Gold },
                icon = new RewardIcon(150),
            ],
        });
        txtName = Paper.Add(new Label("", 28) { Anchor = Corner.Top, Pivot = Corner.Top, Tint = Palette.Plum });
        Paper.Add(new GameButton("とじる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 100), Size = new(300, 96), AnswersBack = true });
    }

    public void Setup(ReuseScrollMissionData data) => Setup([data]);

    public void Setup(IReadOnlyList<ReuseScrollMissionData> datas)
    {
        const float LongestText = 640;
        shown.IsActive = datas.Count == 1;

        if (shown.IsActive)
            icon.Show(datas[0]);

        txtName.UseNaturalSize();
        txtName.Text = string.Join('\n', datas.Select(data => data.GetName()));
        txtName.Position = new Vector2(0, shown.IsActive ? -276 : -92);

        if (txtName.TextSize.Y > LongestText)
            txtName.Size = new(600, LongestText);

        Paper.Size = new Vector2(Paper.Size.X, shown.IsActive ? 540 : 300 + txtName.Size.Y);
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP2);
        shown.ScaleTo(1.15f, 0.15f).Then(() => shown.ScaleTo(1, 0.25f, Ease.OutBack));
    }
}
