/*
 * Sets the measures of the scrolling list and supplies its cells, each of which gets the same
 * callback for a tap on its button.
 */
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Home.Presents;

/// <summary>The presents of one tab.</summary>
public sealed class ReuseScrollPresentBox : BaseController<ReuseScrollPresentBoxData>
{
    public ReuseScrollPresentBox(Action<ReuseScrollPresentBoxItem> received)
        : base(() => new ReuseScrollPresentBoxItem(received))
    {
        defaultCellSize = 132;
        spacing = 8;
        contentPadding = new(14, 14, 4, ActionBar.Height + 8);
    }
}
