/*
 * Offers a drop-down with one row for everything and one for each kind. The chosen state lives in
 * the option buttons themselves; isSelected reads it from them, and Init is the one place that
 * writes it, for the caller as well as for a tapped row. Each tap sets the choice first and then
 * closes the accordion. The owner isn't told of a choice, only of opening and closing, so it has
 * to read isSelected when it needs the result.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Presents;

/// <summary>A drop-down that lets all kinds through, or exactly one. Open, it lies over what stands below it.</summary>
public sealed class FilterAccordion : Node
{
    private const string All = "すべて";
    private const float Width = 290;
    private const float RowHeight = 68;

    private readonly IReadOnlyList<string> names;
    private readonly Accordion accordion;
    private readonly Label filterAccordionText;
    private readonly OptionButton filterAllButton;
    private readonly OptionButton[] buttons;

    /// <param name="names">What the kinds are called.</param>
    /// <param name="opened">Told when the drop-down opens or closes.</param>
    public FilterAccordion(IReadOnlyList<string> names, Action<bool> opened)
    {
        this.names = names;
        Size = new(Width, 76);
        // An empty list of flags chooses every kind, since Init counts missing flags as chosen.
        filterAllButton = Option(All, row: 0, () => Init([]));
        // Tapping a kind builds flags that are true only at its own index: the second of three
        // gives false, true, false. Rows start at 1 because row 0 is the one for everything.
        buttons =
        [
            .. names.Select((name, option) => Option(name, option + 1, () => Init([.. names.Select((_, other) => other == option)]))),
        ];

        // One row more than there are kinds, plus 14 of margin above and below: three kinds give
        // 68 * 4 + 28 = 300.
        var contents = new Sprite("sheet")
        {
            Size = new(Width, (RowHeight * (names.Count + 1)) + 28),
            Children = [filterAllButton, .. buttons],
        };
        var viewport = new ClipFrame { Anchor = Corner.Bottom, Pivot = Corner.Top, Size = contents.Size, Children = [contents] };
        var arrow = new Node
        {
            Anchor = Corner.Right,
            Position = new(-38, 0),
            Children = [new Sprite("arrow_right") { Size = new(34), Fit = Fit.Inside, Rotation = -90 }],
        };
        filterAccordionText = new Label(All, TextStyles.Body) { Position = new(-20, 0), Size = new(Width - 90, 44) };
        accordion = new Accordion
        {
            Name = "choice",
            Size = Size,
            contents = contents,
            viewport = viewport,
            arrowIcon = arrow,
            timeCurve = Ease.OutCubic,
            onChangeOpen = opened,
            Children = [new Sprite("input") { FillsParent = true }, filterAccordionText, arrow],
        };
        Children = [viewport, accordion];
    }

    /// <summary>For each kind, whether it shows.</summary>
    public bool[] isSelected => [.. buttons.Select(button => button.IsChosen)];

    /// <summary>Shows a choice; kinds that it doesn't name count as chosen.</summary>
    public void Init(IReadOnlyList<bool> flags)
    {
        // Flags beyond the number of buttons are ignored.
        for (var i = 0; i < buttons.Length; i++)
            buttons[i].IsChosen = i >= flags.Count || flags[i];

        // Must follow the loop, as it is derived from the buttons just set, and the label's text
        // in turn depends on it.
        filterAllButton.IsChosen = isSelected.All(isOn => isOn);
        filterAccordionText.Text = GetSelectedSortName();
    }

    public void Close() => accordion.Close();

    /// <summary>
    /// With several kinds chosen, the last one gives the name: true, false, true shows the third.
    /// With none chosen the index is -1, no name is found, and the label keeps its text.
    /// </summary>
    private string GetSelectedSortName()
        => filterAllButton.IsChosen ? All : names.ElementAtOrDefault(Array.LastIndexOf(isSelected, true)) ?? filterAccordionText.Text;

    /// <summary>
    /// The combined delegate runs the choice before Close. Rows are placed by their middle: row 0
    /// at -48, row 1 at -116.
    /// </summary>
    private OptionButton Option(string name, int row, Action choose) => new(name, choose + Close)
    {
        Anchor = Corner.Top,
        Position = new(0, -14 - ((row + 0.5f) * RowHeight)),
        Size = new(Width - 32, RowHeight - 4),
    };
}
