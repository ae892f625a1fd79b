using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>How many units the player has, and for how many there is room; red once it is full. It stands in a title bar.</summary>
public sealed class UnitCountLine : Label
{
    private const string unitCountText = "所持数　        / {0}";

    private readonly Label count;

    public UnitCountLine()
        : base("", TextStyles.NoteOutlined)
    {
        (Anchor, Pivot, Position) = (Corner.Right, Corner.Right, new(-16, 5));
        count = Add(new Label("", TextStyles.NoteOutlined) { Anchor = Corner.Left, Pivot = Corner.Right, Position = new(130, 0) });
    }

    public void Show(int owned)
    {
        var hasRoom = owned < UserData.unit_capacity;
        Text = string.Format(null, unitCountText, UserData.unit_capacity);
        count.Text = $"{owned}";
        Tint = count.Tint = hasRoom ? Color.White : Color.Red;
        Outline = count.Outline = hasRoom ? Palette.Ink : Palette.Cream;
    }
}
