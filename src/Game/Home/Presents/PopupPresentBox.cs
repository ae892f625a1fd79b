using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home.Presents;

/// <summary>Tells what came out of the presents. Its sheet is as high as that needs.</summary>
[Template("Menu_Present")]
public sealed class PopupPresentBox : PaperPopup
{
    private const float sizeSingle = 520;
    private const float sizeMultiBase = 300;
    private const float sizeMultiMax = 90;
    private const float LongestText = 620;

    private readonly RewardIcon icon;
    private readonly Sprite glow;
    private readonly Label txtGet;
    private readonly Label refused;

    public PopupPresentBox()
        : base("プレゼント", sizeSingle, hasClose: false)
    {
        glow = Paper.Add(new Sprite("soft_light") { Anchor = Corner.Top, Position = new(0, -170), Size = new(340, 300), Tint = Palette.Gold });
        icon = Paper.Add(new RewardIcon(150) { Anchor = Corner.Top, Position = new(0, -170) });
        txtGet = Paper.Add(new Label("", 26) { Anchor = Corner.Top, Pivot = Corner.Top, Tint = Palette.Plum });
        refused = Paper.Add(new Label("うけとれなかった プレゼントが あります。\n持ちものを へらしてから ためしてください。", 20)
        {
            Anchor = Corner.Bottom,
            Position = new(0, 206),
            Tint = Palette.Red,
        });
        Paper.Add(new GameButton("とじる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 100), Size = new(300, 96), AnswersBack = true });
    }

    public void Setup(IReadOnlyList<ReuseScrollPresentBoxData.Item> datas, bool isMaxError)
    {
        var isSingle = datas.Count == 1;
        icon.IsActive = glow.IsActive = isSingle;
        refused.IsActive = isMaxError;

        if (isSingle)
            icon.Show(datas[0]);

        txtGet.UseNaturalSize();
        txtGet.Text = string.Join('\n', datas.Select(item => TextTable.Get("Present_Get", item.GetName())));
        txtGet.Position = new Vector2(0, isSingle ? -272 : -90);

        if (txtGet.TextSize.Y > LongestText)
            txtGet.Size = new(600, LongestText);

        Paper.Size = new Vector2(Paper.Size.X, (isSingle ? sizeSingle : sizeMultiBase + txtGet.Size.Y) + (isMaxError ? sizeMultiMax : 0));
    }

    protected override void OnOpened()
    {
        base.OnOpened();

        if (icon.IsActive)
            icon.ScaleTo(1.15f, 0.15f).Then(() => icon.ScaleTo(1, 0.25f, Ease.OutBack));
    }
}
