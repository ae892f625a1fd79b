using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The grid of units, filtered and sorted as the player has chosen. Its owner listens to <c>Tapped</c>.</summary>
[Template("Prefab/Unit/Unit_List")]
public sealed partial class ReuseScrollUnit : RecyclingGrid<UnitBubbleData, UnitBubble>
{
    private const float CaptionRest = 2;
    private const float CaptionFade = 0.5f;

    private static readonly bool[] withoutTales = [true, true, true, false, false];

    private readonly UnitBubbleCompare compareData = new();
    private Routine? alternation;

    public ReuseScrollUnit()
        : base(static () => new UnitBubble(), static (cell, unit) => cell.Above<ReuseScrollUnit>()!.Bind(cell, unit))
        => Fill();

    public enum ScrollType
    {
        /// <summary>The player's units.</summary>
        User,

        /// <summary>The player's units that have tales, whatever the rarity filter says.</summary>
        UserStory,

        /// <summary>Every kind of unit, by its number.</summary>
        Library,
    }

    /// <summary>The list shows the player's units by itself whenever it appears. Off, its owner fills it.</summary>
    public bool onEnable { get; set; } = true;

    public ScrollType scrollType { get; private set; }

    /// <summary>The units that show, in their order.</summary>
    public List<UnitBubbleData> activeUnits { get; private set; } = [];

    /// <summary>Some of the player's units for this list don't show because of their colour.</summary>
    public bool HidesColours { get; private set; }

    /// <summary>All the player's units.</summary>
    public List<UnitBubbleData> userUnits { get; private set; } = [];

    public ScrollView rect => this;

    /// <summary>Tells which units can't be chosen now; their cells are veiled.</summary>
    public Predicate<UnitBubbleData>? IsBarred { get; set; }

    /// <summary>The cells fade between the level and the value by which the list is sorted.</summary>
    public bool IsAlternating => alternation is { IsRunning: true };

    public float levelTextAlpha { get; private set; } = 1;

    public float addTextAlpha { get; private set; }

    /// <summary>Makes a list that fills its parent and waits for <see cref="InitListData"/>.</summary>
    public static ReuseScrollUnit GetUnitList(Node parent) => parent.Add(new ReuseScrollUnit { onEnable = false });

    /// <summary>Lists the units anew. Those that were selected stay so, as far as they still show.</summary>
    public void InitListData(ScrollType type, bool keepsPlace = false)
    {
        scrollType = type;
        KeepSelection(type == ScrollType.Library ? UnitResources.instance!.GetLibraryUnitData() : GetMyUnitList());

        if (keepsPlace)
            Replace(activeUnits);
        else
            Items = activeUnits;

        UnitCell.FetchFaces(activeUnits.Select(unit => unit.getUnitID()));
        StartAlternation();
    }

    /// <summary>Fills the list's rectangle again after that has changed.</summary>
    public void ConditionRect() => Replace(activeUnits);

    protected override void OnEnabled()
    {
        base.OnEnabled();

        if (onEnable)
            InitListData(ScrollType.User);
        else
            StartAlternation();
    }

    private List<UnitBubbleData> GetMyUnitList()
    {
        var store = UnitResources.instance!;
        var hiddenColours = store.getBubbleViewList();
        var hiddenRarities = scrollType == ScrollType.UserStory ? withoutTales : store.getRareViewList();

        userUnits = [.. UnitResources.getUserUnitData().Values];
        var listed = userUnits.FindAll(unit => !hiddenRarities[unit.getUnitRare() - 1]);
        var shown = listed.FindAll(unit => !hiddenColours[unit.getBubbleColor() - 1]);
        HidesColours = shown.Count < listed.Count;
        compareData.init();
        shown.Sort(compareData);
        return shown;
    }

    private void Bind(UnitBubble cell, UnitBubbleData unit)
    {
        cell.init(unit, this);

        if (unit == UnitAt(selectId))
            cell.clearNewInfo();
    }

    private void StartAlternation()
    {
        alternation?.Stop();
        (levelTextAlpha, addTextAlpha) = (1, 0);
        var key = (UnitResources.ARRAY_INFO?)UnitResources.instance?.getNowArrayData();

        if (IsLive && scrollType == ScrollType.User && key is UnitResources.ARRAY_INFO.SKILL or UnitResources.ARRAY_INFO.RARE)
            alternation = Run(IESortedTextAction());
    }

    private IEnumerator IESortedTextAction()
    {
        while (true)
        {
            yield return Wait.Seconds(CaptionRest);
            yield return Fade(share => levelTextAlpha = 1 - share);
            yield return Fade(share => addTextAlpha = share);
            yield return Wait.Seconds(CaptionRest);
            yield return Fade(share => addTextAlpha = 1 - share);
            yield return Fade(share => levelTextAlpha = share);
        }

        // No tween: that would go on when a rebuild stops the routine.
        static IEnumerator Fade(Action<float> apply)
        {
            for (var time = 0f; time < CaptionFade; time += GameTime.Step)
            {
                apply(time / CaptionFade);
                yield return null;
            }

            apply(1);
        }
    }
}
