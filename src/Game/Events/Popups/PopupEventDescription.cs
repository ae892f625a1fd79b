/*
 * Explains the selected event in pages that lie side by side in a clipped frame. The constructor
 * places all of them, and TurnTo slides their common parent so that one shows, keeping the dots
 * and arrows in step. Opening starts at the first page.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>How the selected event is played, page by page.</summary>
[Template("Event_Description")]
public sealed class PopupEventDescription : ColumnPopup
{
    /// <summary>
    /// Negative, since it is how far the parent moves for each page. The pages themselves stand at
    /// the opposite sign: 0, 600, 1200.
    /// </summary>
    private const float description_Width = -600;

    private readonly EventGuide[] pages = EventGuide.For(EventResources.Selected);
    private readonly Node Description = new();
    private readonly IconButton ButtonPrev;
    private readonly IconButton ButtonNext;
    private readonly PageControll pagectrl;
    /// <summary>
    /// Counts from 1, while the dots and the array count from 0.
    /// </summary>
    private int displayNow;

    public PopupEventDescription()
        : base("あそびかた")
    {
        ButtonPrev = new IconButton("arrow_left", OnClickPrev) { Name = "previous", Position = new(-260, 90) };
        ButtonNext = new IconButton("arrow_right", OnClickNext) { Name = "next", Position = new(260, 90) };
        Body.Add(new ClipFrame { Size = new(BodyWidth, 420), Children = [Description, ButtonPrev, ButtonNext] });
        pagectrl = new PageControll("dot", "dot_on") { space = new(6, 0), pageCount = pages.Length };
        Body.Add(new Node { Size = new(BodyWidth, 24), Children = [pagectrl] });
        Buttons.AddBack("閉じる", Close);
        // The web page opens only through CloseThen, as part of this popup's closing.
        Buttons.Add("くわしく", ButtonTone.Indigo, () => CloseThen(() => PopupManager.Show<PopupEventWebpage>()));

        for (var i = 0; i < pages.Length; i++)
            Description.Add(PageOf(pages[i])).Position = new Vector2(-i * description_Width, 0);
    }

    public void OnClickNext() => TurnTo(displayNow + 1);

    public void OnClickPrev() => TurnTo(displayNow - 1);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Finish ends the slide at once, so the first page is simply there.
        TurnTo(1).Finish();
    }

    // The pages belong to one event, and the next opening may be for another.
    protected override void OnClosed() => Destroy();

    private static Node PageOf(EventGuide page) => new()
    {
        Children =
        [
            new Sprite("soft_light") { Position = new(0, 105), Size = new(320, 210), Tint = Palette.Gold },
            new Sprite(page.Icon) { Position = new(0, 105), Size = new(160) },
            new Label(page.Heading, TextStyles.Large.In(Palette.Red)) { Position = new(0, -24) },
            new Label(page.Text, TextStyles.Body) { Position = new(0, -135), Size = new(570, 130), LineSpacing = 1.45f },
        ],
    };

    /// <summary>
    /// Slides to a page counted from 1: page 3 stands at 1200, so the parent goes to -1200. The
    /// page isn't checked here; the arrows are hidden at both ends, which keeps the buttons within
    /// range.
    /// </summary>
    private Tween TurnTo(int page)
    {
        displayNow = page;
        pagectrl.page = page - 1;
        (ButtonPrev.IsActive, ButtonNext.IsActive) = (page > 1, page < pages.Length);
        // Stops a slide still under way, so that quick presses don't leave two motions pulling at
        // the same node.
        Description.StopMotions();
        return Description.MoveTo(new((page - 1) * description_Width, 0), 0.3f, Ease.OutCubic);
    }
}
