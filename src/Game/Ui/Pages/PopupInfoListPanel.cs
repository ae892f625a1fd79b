using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Wire;

namespace Vivevu.Ui.Pages;

/// <summary>One notice on the board. It grows when its banner has come.</summary>
public sealed class PopupInfoListPanel : Button
{
    public const float Width = 600;

    private const float Height = 140;
    private const float BannerMargin = 15;

    // For the first three days a notice is new.
    private const long NewFor = 259_201;

    private readonly PopupInfoList popup;
    private readonly Label labelTitle;
    private readonly Label labelDate;
    private readonly Badge objNew;
    private readonly AssetBundleContents_Image imgCategory;
    private readonly WebPicture imgBanner;
    private int info_id;

    public PopupInfoListPanel(PopupInfoList popup)
    {
        this.popup = popup;
        Size = new(Width, Height);
        Children =
        [
            new Sprite("row") { FillsParent = true },
            imgCategory = new AssetBundleContents_Image { Anchor = Corner.TopLeft, Position = new(72, -70), Size = new(92, 92), Fit = Fit.Inside },
            labelTitle = new Label("", 26)
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.TopLeft,
                Position = new(134, -18),
                Size = new(Width - 164, 70),
                Align = Corner.Left,
                Tint = Palette.Plum,
            },
            labelDate = new Label("", 19) { Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(134, -92), Tint = Palette.Violet },
            imgBanner = new WebPicture { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -Height + 4), MaxWidth = Width - 40 },
            objNew = new Badge("N"),
        ];
    }

    public void Setup(Dictionary<string, object?> notice)
    {
        info_id = notice.Int(HomeKey.InfoId);
        labelTitle.Text = notice.Text(HomeKey.InfoTitle);
        labelDate.Text = PopupInfoList.DateOf(notice);
        objNew.Text = UnixDatetime.Now - UnixDatetime.ToUnixTime(notice.Text(HomeKey.StartAt)) < NewFor ? "N" : "";
        imgCategory.SetAssetBundle("atlas_info", PopupInfoList.CategoryOf(notice));

        var banner = notice.Text(HomeKey.InfoImage);
        imgBanner.Open(new PageSource(new Uri(Urls._home)), Uri.TryCreate(banner, UriKind.Absolute, out var address) ? address : null);
    }

    public override void Update(float seconds)
    {
        base.Update(seconds);
        Size = new Vector2(Width, imgBanner.Picture is null ? Height : Height + imgBanner.Size.Y + BannerMargin);
    }

    protected override void OnClicked()
    {
        UiSound.Play(UiSound.Button);
        popup.OnButtonInfo(info_id);
    }
}
