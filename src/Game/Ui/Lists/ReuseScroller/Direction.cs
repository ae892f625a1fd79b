/*
 * Tells a BaseController which axis its rows follow.
 */
namespace Vivevu.Ui.ReuseScroller;

public enum Direction
{
    /// <summary>
    /// The zero value, so lists scroll this way unless told otherwise.
    /// </summary>
    Vertical,
    Horizontal,
}
