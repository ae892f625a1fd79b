/*
 * Polls the caller's count function on every update and rewrites the label only when the number
 * differs from the last one shown.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Counts keys or coins. Most stages have none, so it shows only from the first on.</summary>
public sealed class FindCounter : Sprite
{
    private readonly Func<int> count;
    private readonly Label number;
    private int shown;

    public FindCounter(string picture, Func<int> count)
        : base("purse")
    {
        this.count = count;
        Size = new(150, 40);
        // The last shown number starts at 0 too, so a count of 0 leaves the purse invisible.
        Alpha = 0;
        Add(new Sprite(picture) { Anchor = Corner.Left, Position = new(14, 2), Size = new(58) });
        number = Add(new Label("", TextStyles.Note) { Position = new(14, 0) });
    }

    public override void Update(float seconds)
    {
        if (count() == shown)
            return;

        shown = count();
        // Padded to six digits: 7 reads 000007.
        number.Text = $"{shown:D6}";
        Alpha = shown > 0 ? 1 : 0;
        this.Swell(by: 0.2f, seconds: 0.3f);
    }
}
