/*
 * Puts sample cells in a row, items on a sheet below the heading, and a recycling grid of units at
 * the bottom. The states in the grid follow from each cell's number by simple remainders, so the
 * same number looks the same whenever Show fills a cell for it. Only the choice is kept apart, in
 * a set that taps change and Show reads.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>Unit cells and item cells in all their states, and a grid of 500 units.</summary>
[Scene("Cells")]
public sealed class CellsScene : TablePage
{
    private const int Units = 500;

    /// <summary>
    /// Kept by number and not in the cells, because the grid uses its cells again for other
    /// numbers. Number 6 is chosen from the start.
    /// </summary>
    private readonly HashSet<int> chosen = [6];

    protected override void Build()
    {
        var heard = Add(new Label("タップで えらぶ", TextStyles.NoteOutlined) { Anchor = Corner.Top, Position = new(0, -432) });
        Add(new Row { Anchor = Corner.Top, Position = new(0, -124), Spacing = 10, Children = [.. Samples()] });
        Add(new Sprite("sheet") { Anchor = Corner.Top, Position = new(0, -326), Size = new(736, 180), Children = [Items()] });

        var grid = Add(new RecyclingGrid<int, UnitCell>(() => new UnitCell(), Show)
        {
            Name = "grid",
            Anchor = Corner.Bottom,
            Pivot = Corner.Bottom,
            Size = new(750, 880),
            Items = [.. Enumerable.Range(0, Units)],
        });

        grid.Tapped = number =>
        {
            // Adds the number if it is missing and removes it if it is there: the first tap on 6
            // takes its choice away, the next brings it back. Only the refresh makes the cells
            // show it.
            chosen.SymmetricExceptWith([number]);
            grid.Refresh();
        };
    }

    private static UnitCell[] Samples()
    {
        // The fourth cell is never given a unit, so it shows how a cell looks as it was made.
        UnitCell[] cells = [new(204), new(172), new(), new(96), new(72)];
        cells[0].Show(50, "LV 12");
        cells[1].Show(44, "ユラメ");
        cells[1].Marks.Flag = UnitFlag.FirstTime;
        cells[2].Show(56, "No.56", isUnknown: true);
        cells[4].Show(23);
        return cells;
    }

    private static Row Items()
    {
        ItemCell[] cells =
        [
            new(new(134, 122)), new(new(134, 122)), new(new(134, 122)), new(new(134, 122)), new(new(148, 152), hasName: true),
        ];

        // The counts shrink so that numbers of different lengths appear: 1200, 300, 0, 18 and 4.
        // The third is set to 0 to show an item that has run out.
        for (var i = 0; i < cells.Length; i++)
            cells[i].Show(PresentType.ItemUnit, i + 1, count: i == 2 ? 0 : 1200 >> (i * 2));

        (cells[0].Picked, cells[1].Picked, cells[1].IsChosen) = (4, 25, true);
        cells[3].IsEnabled = false;
        cells[4].Badge.Text = "N";
        return new Row { Spacing = 4, Children = [.. cells] };
    }

    private void Show(UnitCell cell, int number)
    {
        var kinds = LoadedTables.Unit.dataMaster.Count;
        // The unit number stays between 1 and the number of kinds, and 0 gives the last kind.
        // Steps of 7 put different characters side by side. Levels run from 40 down to 1 and then
        // start again, so number 39 has level 1 and number 40 has level 40.
        cell.Show(kinds - (number * 7 % kinds), $"LV {40 - (number % 40)}");
        cell.IsChosen = chosen.Contains(number);
        cell.IsDimmed = number % 13 == 12;
        // The first three cells carry Partner and the two flags that follow it in value, so the
        // order of UnitFlag matters here.
        cell.Marks.Flag = number < 3 ? UnitFlag.Partner + number : UnitFlag.None;
        cell.Marks.IsNew = number % 9 == 4;
        cell.Marks.HasPrize = number % 6 == 1;
        cell.Marks.IsProtected = number % 8 == 0;
    }
}
