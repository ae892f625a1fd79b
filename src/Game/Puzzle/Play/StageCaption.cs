using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>A word across the board, on a dark band that lets it be read however full the board is.</summary>
public sealed class StageCaption : Node
{
    private const float Height = 176;

    private readonly Label word;

    public StageCaption(string text)
    {
        Children =
        [
            new Panel { Size = new(760, Height), Tint = Palette.Gold },
            new Panel { Size = new(760, Height - 8), Tint = Palette.Night },
            word = new Label(text, TextStyles.Shout),
        ];
    }

    /// <summary>The word springs out of the band.</summary>
    public void Pop()
    {
        word.Scale = new(0.4f);
        word.ScaleTo(1, 0.3f, Ease.OutBack);
    }

    /// <summary>The word falls onto the band.</summary>
    public void Drop()
    {
        word.Position = new(0, 700);
        word.MoveTo(Vector2.Zero, 0.9f, Ease.OutBounce);
    }

    protected override void OnCreated() => this.Change(0.16f, share => Scale = new Vector2(1, share));
}
