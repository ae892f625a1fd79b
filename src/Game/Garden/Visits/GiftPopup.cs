using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Garden;

/// <summary>A gift of a visit, under a line that says whom it comes from.</summary>
public abstract class GiftPopup : RewardsPopup
{
    private readonly Label heading;

    protected GiftPopup()
    {
        heading = AddText();
        heading.HasMarks = false;
        heading.SendToBack();
    }

    protected void Show(string title, string text, IEnumerable<RewardItem> gifts, Func<IPresentIcon, string>? caption = null)
    {
        heading.Text = text;
        Show(title, [.. gifts.Take(1)], caption: caption);
    }
}
