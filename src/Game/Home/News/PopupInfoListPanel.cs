/*
 * Draws one notice as a tappable row, whose height depends on whether the notice names a banner.
 * The constructor lays out the texts and leaves the sprites for category and banner empty.
 * OnCreated then requests their pictures, which are filled in when they arrive, so the row already
 * has its final size before that.
 */
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Looks;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home.News;

/// <summary>A notice as a row of the list: kind, title and day, and below them its picture.</summary>
public sealed class PopupInfoListPanel : Button
{
    public const float Width = 600;

    private const float PlainHeight = 116;
    private const float Air = 14;

    /// <summary>
    /// Three times as wide as high: 572 by about 190.7.
    /// </summary>
    private static readonly Vector2 bannerSize = new(Width - 28, (Width - 28) / 3);

    private readonly Notice notice;
    private readonly Sprite imgCategory;
    private readonly Sprite? imgBanner;

    public PopupInfoListPanel(Notice notice, Action clicked)
        : base(clicked)
    {
        this.notice = notice;
        // A plain row is 116 high; with a banner it grows by picture and gap to about 320.7.
        Size = new(Width, PlainHeight + (notice.Banner.Length > 0 ? bannerSize.Y + Air : 0));

        Children =
        [
            new Sprite("row") { FillsParent = true },
            imgCategory = new Sprite { Anchor = Corner.TopLeft, Position = new(58, -58), Size = new(76, 76), Fit = Fit.Inside },
            new Label(notice.Title, 26)
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.Left,
                Position = new(110, -44),
                Size = new(450, 42),
                Align = Corner.Left,
                Tint = Palette.Plum,
            },
            new Label(notice.Date, 19) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(112, -80), Tint = new(160, 117, 90), Weight = FontWeight.Bold },
            new Badge(notice.IsNew(UnixDatetime.Now) ? "N" : "") { Position = new(-12, -10) },
        ];

        // Stays null without a banner, which is how OnCreated knows that there is nothing to load.
        if (notice.Banner.Length > 0)
            imgBanner = Add(new Sprite { Anchor = Corner.Bottom, Pivot = Corner.Bottom, Position = new(0, Air + 4), Size = bannerSize, Fit = Fit.Inside });
    }

    protected override void OnClicked()
    {
        // The sound comes before the base call, which runs the action given to the constructor.
        UiSound.Play(UiSound.Button);
        base.OnClicked();
    }

    protected override void OnCreated()
    {
        var assets = AssetBundleManager.instance;
        // The category is padded to two digits, so category 3 asks for "category_03".
        assets?.GetAssetBundle(this, LatePicture.For(imgCategory), AB_Category.Main, "atlas_info", $"category_{notice.Category:00}");

        if (imgBanner is not null)
            assets?.GetAssetBundle(this, LatePicture.For(imgBanner), AB_Category.Main, notice.Banner);
    }
}
