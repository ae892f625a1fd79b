/*
 * A row that is filled anew by Setup whenever the pool hands it out, so whatever differs between
 * notices has to be set there. A tap passes the stored id to the popup, which then leaves the list
 * for that notice's page. The banner loads on its own, and the row's natural height follows it.
 */
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>One row of the notice list. It grows when its banner has come.</summary>
public sealed class PopupInfoListPanel : Button
{
    public const float Width = 600;

    private const float Height = 140;
    private const float BannerMargin = 15;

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
        // The banner hangs below the fixed part, from 136 down, and is at most 560 wide, which
        // leaves 20 on either side of the row.
        Children =
        [
            new Sprite("row") { FillsParent = true },
            imgCategory = new AssetBundleContents_Image
            {
                Anchor = Corner.TopLeft,
                Position = new(72, -70),
                Size = new(92, 92),
                Fit = Fit.Inside,
            },
            labelTitle = new Label("", TextStyles.Body)
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.TopLeft,
                Position = new(134, -18),
                Size = new(Width - 164, 70),
                Align = Corner.Left,
            },
            labelDate = new Label("", TextStyles.Small.In(Palette.Violet))
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.TopLeft,
                Position = new(134, -92),
            },
            imgBanner = new WebPicture { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -Height + 4), MaxWidth = Width - 40 },
            objNew = new Badge("N"),
        ];
    }

    /// <summary>
    /// Overwrites what an earlier notice left in the row, including an empty text for the badge
    /// when the notice is more than three days old.
    /// </summary>
    public void Setup(Notice notice)
    {
        info_id = notice.Id;
        labelTitle.Text = notice.Title;
        labelDate.Text = notice.Date;
        objNew.Text = notice.IsNew ? "N" : "";
        imgCategory.SetAssetBundle("atlas_info", notice.Icon);
        // A banner that is empty or no absolute address becomes null, which makes the picture drop
        // the one before and load nothing.
        imgBanner.Open(
            new PageSource(new Uri(Urls._home)), Uri.TryCreate(notice.Banner, UriKind.Absolute, out var address) ? address : null);
    }

    /// <summary>
    /// Without a picture, be it missing, failed or still loading, the row is 140 high. A banner 200
    /// high makes it 140 + 200 + 15 = 355.
    /// </summary>
    protected override Vector2 NaturalSize => new(Width, imgBanner.Picture is null ? Height : Height + imgBanner.Size.Y + BannerMargin);

    protected override void OnClicked()
    {
        UiSound.Play(UiSound.Button);
        // The popup takes its rows back into the pool during this call, so nothing that relies on
        // the row's place in the list should follow it.
        popup.OnButtonInfo(info_id);
    }
}
