using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A cream row of a list: picture left, two lines of text, action right. One that is done is grey and stamped.</summary>
public sealed class ListRow : Sprite
{
    private readonly Stamp stamp;

    public ListRow()
        : base("row")
    {
        CatchesTouch = true;
        stamp = Add(new Stamp { Anchor = Corner.Right, Position = new(-80, 0), Order = 1, IsActive = false });
    }

    public bool IsDone
    {
        get;
        set
        {
            field = value;
            Source = value ? "row_off" : "row";
            stamp.IsActive = value;
        }
    }

    /// <summary>Stamps the row before the player's eyes; its paper stays as it is.</summary>
    public void PressStamp() => stamp.Press();

    /// <summary>Adds the row's action at its right end.</summary>
    public GameButton AddButton(string text, ButtonTone tone, Action clicked, bool isDecisive = false)
    {
        var button = new GameButton(text, tone, clicked)
        {
            Anchor = Corner.Right,
            Position = new(-90, 1),
            Size = new(152, 80),
            IsDecisive = isDecisive,
        };

        button.Label.FontSize = TextStyles.Body.Size;
        return Add(button);
    }
}
