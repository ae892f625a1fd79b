/*
 * Shows one unit in a recycled list cell, as a numbered library entry or as one of the player's
 * units with level, marks and sort value. ReuseScrollUnit calls init when it binds a cell or a
 * pick changes; after that, Update copies the list's two alphas each frame, so all cells fade in
 * step.
 */
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>A unit's cell in the lists of the unit scene and the library.</summary>
[Template("Prefab/Unit/Unit_Bubble")]
public sealed class UnitBubble : UnitCell
{
    private const string newUserStoryImage = "icon_book";

    public UnitBubble()
        : this(UsualSize)
    {
    }

    public UnitBubble(float size)
        : base(size)
    {
    }

    public UnitBubbleData? data { get; private set; }

    /// <summary>The list in which the cell stands, if any.</summary>
    public ReuseScrollUnit? scroll { get; private set; }

    public void init(UnitBubbleData unit, ReuseScrollUnit? list)
    {
        (data, scroll, Name) = (unit, list, $"unit_{unit.getUnitID()}");

        if (list?.scrollType == ReuseScrollUnit.ScrollType.Library)
        {
            var id = unit.getUnitID();
            // Without UnitResources the comparison with true fails too, so the unit counts as
            // unknown.
            Show(id, $"No.{id}", isUnknown: UnitResources.instance?.IsGetUnit(id) != true);
            return;
        }

        unit.LoadMissionFrag();
        // Cells are reused, so null must replace a book picture left by an earlier binding.
        Marks.NewPicture = list?.scrollType == ReuseScrollUnit.ScrollType.UserStory ? newUserStoryImage : null;
        Show(unit);
        IsChosen = list?.IsSelected(unit) == true;
        IsDimmed = list?.IsBarred?.Invoke(unit) == true;
        // Must follow Show, because the last case keeps the text that the caption has by then.
        SortCaption.Text = (UnitResources.ARRAY_INFO?)UnitResources.instance?.getNowArrayData() switch
        {
            UnitResources.ARRAY_INFO.RARE => $"★ {unit.getUnitRare()}",
            UnitResources.ARRAY_INFO.SKILL => $"LV {unit.getUnitSkillLevel()}",
            _ => SortCaption.Text,
        };
        FadeCaptions();
    }

    /// <summary>The mark stays until the server has answered and the cell is bound again.</summary>
    public void clearNewInfo() => data?.clearNewInfo();

    public override void Update(float seconds)
    {
        base.Update(seconds);
        FadeCaptions();
    }

    protected override void OnClicked()
    {
        // Stored before the base handles the click, so whatever that sets off finds the new id.
        if (data is not null)
            UnitResources.instance?.lastSelectedUnit = data.getUnitBubbleID();

        base.OnClicked();
    }

    private void FadeCaptions()
        => (Caption.Alpha, SortCaption.Alpha) = scroll is { IsAlternating: true } ? (scroll.levelTextAlpha, scroll.addTextAlpha) : (1, 0);
}
