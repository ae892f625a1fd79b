using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>A word across the board, on a dark band that lets it be read however full the board is.</summary>
public sealed class StageCaption : Node
{
    public const float WipeTime = 1 / 6f;

    private const float Width = 760;
    private const float Height = 176;

    private readonly Label word;

    public StageCaption(string text)
    {
        Children =
        [
            new Panel { Size = new(Width, Height), Tint = Palette.Gold },
            new Panel { Size = new(Width, Height - 8), Tint = Palette.Night },
            word = new Label(text, TextStyles.Shout),
        ];
    }

    /// <summary>The word is written onto the band from left to right.</summary>
    public void Wipe()
    {
        var window = Add(new ClipFrame { Pivot = Corner.Left, Position = new(-Width / 2, 0), Size = new(0, Height) });
        word.MoveTo(window, keepPlace: false);
        (word.Anchor, word.Position) = (Corner.Left, new Vector2(Width / 2, 0));
        window.Change(WipeTime, share => window.Size = new Vector2(Width * share, Height), Ease.Linear);
    }

    /// <summary>The word falls onto the band.</summary>
    public void Drop()
    {
        (word.Position, word.Alpha) = (new Vector2(0, 150), 0);
        word.FadeTo(1, 0.2f);
        word.MoveTo(Vector2.Zero, 0.7f, Ease.OutBounce);
    }

    protected override void OnCreated() => this.Change(0.16f, share => Scale = new Vector2(1, share));
}
