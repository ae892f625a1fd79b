/*
 * Builds one toggle slot per choice in a centred row, all tied to one group, and turns the chosen
 * slot into an index and back.
 */
using Vivevu.Engine;
using Vivevu.Looks;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>Answers side by side, of which one is chosen.</summary>
public sealed class SwitchButton : Node
{
    private static readonly Vector2 cell = new(286, 84);

    private readonly ToggleGroup group = new();
    private readonly Slot[] btn;

    public SwitchButton(params ReadOnlySpan<string> choices)
    {
        btn = new Slot[choices.Length];

        for (var i = 0; i < choices.Length; i++)
        {
            // Three choices sit at x -306, 0 and 306, a step being 286 + 20.
            btn[i] = Add(new Slot(cell) { Group = group, Position = new((i - ((choices.Length - 1) / 2f)) * (cell.X + 20), 0) });
            btn[i].Add(new Label(choices[i], 25) { Tint = Palette.Plum });
        }
    }

    public int select
    {
        // FindIndex gives -1 when no slot is on, which reads as 0.
        get => Math.Max(0, Array.FindIndex(btn, button => button.IsOn));
        set => btn[Math.Clamp(value, 0, btn.Length - 1)].IsOn = true;
    }
}
