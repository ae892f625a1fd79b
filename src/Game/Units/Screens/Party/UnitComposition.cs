/*
 * Builds the party panel, in which place 0 is the partner and places 1 and 2 are the sub units;
 * rows and figures share that index. A row's choice goes to the menu, which opens the list for
 * that place, while clearing a sub unit goes to the info panel. The party itself is not kept here:
 * UpdateAll reads it anew from UnitInfoControl, so it has to run after a change made while the
 * panel shows.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The party: the partner with its active skill, and the two sub units with their passive ones.</summary>
public sealed class UnitComposition : Node
{
    private const float RowPitch = 206;

    private readonly UnitInfoControl info;
    private readonly UnitMainImage[] figures;
    private readonly PartyRow[] rows;

    public UnitComposition(UnitMainMenuTop top, UnitInfoControl info)
    {
        this.info = info;
        Fill();
        figures = [Figure(0, 0.94f, 790), Figure(-246, 0.64f, 812), Figure(246, 0.64f, 812)];
        rows =
        [
            new PartyRow(0, top.openSetMainUnit, clear: null),
            new PartyRow(1, top.openSetSub1Unit, OnTapButtonSub1Unset),
            new PartyRow(2, top.openSetSub2Unit, OnTapButtonSub2Unset),
        ];

        // The offset above the footer falls with the place: 112 + 2 × 206 = 524 for the partner,
        // then 318 and 112 for the sub units.
        for (var place = 0; place < rows.Length; place++)
            (rows[place].Anchor, rows[place].Position) = (Corner.Bottom, new(0, Placing.FooterHeight + 112 + ((2 - place) * RowPitch)));

        Children =
        [
            new Spotlight { Anchor = Corner.Bottom, Position = new(0, 970) },
            figures[1],
            figures[2],
            figures[0],
            .. rows,
            new TitleBar("編成", top.openUnitMain),
        ];
    }

    public bool getActive() => IsActive;

    public void setActive(bool state)
    {
        IsActive = state;

        if (state)
            UpdateAll();
    }

    public void OnTapButtonSub1Unset() => info.unsetSub1();

    public void OnTapButtonSub2Unset() => info.unsetSub2();

    public void UpdateAll()
    {
        for (var place = 0; place < rows.Length; place++)
        {
            var unit = UnitInfoControl.UnitIn(place);
            rows[place].Show(unit);
            // An empty place hides its figure, while its row is still told and gets null.
            figures[place].IsActive = unit is not null;

            if (unit is not null)
                figures[place].setImage(unit);
        }
    }

    private static UnitMainImage Figure(float x, float size, float ground)
        => new() { Anchor = Corner.Bottom, Position = new(x, ground), Scale = new(size) };
}
