using Vivevu.App;
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>Every unit that the player owns, by its unique id, and which of them are in the party.</summary>
public sealed partial class UnitResources : Singleton<UnitResources>
{
    private static readonly SortedDictionary<long, UnitBubbleData> userBubbleData = [];

    // Until the login tells the party, these name no unit.
    private long likeBubbleID = 201802111;
    private long sub1BubbleID = 201802112;
    private long sub2BubbleID = 201802113;
    private bool popupViewSkinInfo;
    private UnitManager? unitManager;
    private HashSet<int>? userGetUnits;

    public UnitResources() => isDontDestroy = true;

    public enum UNIT_INFO
    {
        USER_ID,
        UNIQUE_ID,
        UNIT_ID,
        UNIT_LV,
        UNIT_LV_MAX,
        UNIT_EXP,
        SKILL_LV,
        SKILL_LV_MAX,
        SKILL_EXP,
        LEVEL_CAP_FLG,
        SKILL_LEVEL_CAP_FLG,
        SKIN_ID_MAIN,
        SKIN_ID_BUBBLE,
        SKIN_ID_CUTIN,
        SKIN_ID_SD,
        NEW_FLAG,
        DATE,
        SCORE_MISSION_BONUS,
        SCORE_BUBBLE_BREAK,
        SCORE_SKILL_COUNT,
        SCORE_POINT_FULL,
        PROTECTION,
        SIZE,
    }

    /// <summary>The unit last tapped in a list.</summary>
    public long lastSelectedUnit { get; set; }

    public Party Party => new(likeBubbleID, sub1BubbleID, sub2BubbleID);

    // The tables come and go with the scenes, and none was there when this manager started.
    private UnitManager? Known
    {
        get
        {
            if (unitManager is null)
                init();

            return unitManager;
        }
    }

    public static SortedDictionary<long, UnitBubbleData> getUserUnitData() => userBubbleData;

    /// <summary>Reads what the tables tell of all units. Only the first call does, the sort order is read each time.</summary>
    public void init()
    {
        if (unitManager is null && LoadedTables.Unit.listMaster.Count > 0)
        {
            unitManager = new UnitManager();
            unitManager.loadData();
        }

        getArrayData();
    }

    /// <summary>Stores a list of records. One that can't be read spoils none: they are all read before the first is stored.</summary>
    public void SetUserUnitDataList(List<object?> list, bool isClear)
    {
        UnitRecord[] records =
        [
            .. list.Where(row => row is not null)
                .Select(row => UnitRecord.Read(row as Dictionary<string, object?> ?? throw new FormatException("A unit is no record."))),
        ];

        // Only a unit that stays in the store can do without its kind.
        var newcomers = records.Where(record => isClear || !userBubbleData.ContainsKey(record.UniqueId));

        if (newcomers.Any(record => !record.Values.ContainsKey(UNIT_INFO.UNIT_ID)))
            throw new FormatException("A new unit has no unit id.");

        if (isClear)
            userBubbleData.Clear();

        foreach (var record in records)
            Store(record);
    }

    public void SetUserUnitData(IReadOnlyDictionary<string, object?> datas) => Store(UnitRecord.Read(datas));

    public void DeleteUserUnitData(long uniqueId) => userBubbleData.Remove(uniqueId);

    /// <summary>A bare record for each kind of unit, for the encyclopedia.</summary>
    public List<UnitBubbleData> GetLibraryUnitData()
        => [.. Enumerable.Range(1, int.MaxValue).TakeWhile(LoadedTables.Unit.dataMaster.ContainsKey)
            .Select(id => new UnitBubbleData(new Dictionary<UNIT_INFO, long> { [UNIT_INFO.UNIQUE_ID] = id, [UNIT_INFO.UNIT_ID] = id }))];

    /// <summary>Whether the detail sheet's skin view was on last.</summary>
    public bool getPopupViewSkinInfo() => popupViewSkinInfo;

    public void setPopupViewSkinInfo(bool isOn) => popupViewSkinInfo = isOn;

    public long getLikeData() => likeBubbleID;

    public long getSub1Data() => sub1BubbleID;

    public long getSub2Data() => sub2BubbleID;

    public bool setLikeData(long id)
    {
        likeBubbleID = id;
        return true;
    }

    public bool setSub1Data(long id)
    {
        sub1BubbleID = id;
        return true;
    }

    public bool setSub2Data(long id)
    {
        sub2BubbleID = id;
        return true;
    }

    /// <summary>Puts a unit into a place as the server does, here and in the player's own state.</summary>
    public void SetParty(int place, long id)
    {
        if (Party.With(place, id) is not { } party)
            return;

        likeBubbleID = UserData.my_unit_id = party.Partner;
        sub1BubbleID = UserData.my_sub1_unit_id = party.FirstSub;
        sub2BubbleID = UserData.my_sub2_unit_id = party.SecondSub;
    }

    public UnitBubbleData? getUserLikeUnitData() => getUserLikeUnitData(out _);

    /// <summary>The partner, or the first unit where the partner isn't there; none only where nobody is.</summary>
    public UnitBubbleData? getUserLikeUnitData(out bool isError)
    {
        isError = !userBubbleData.TryGetValue(likeBubbleID, out var partner);

        if (!isError || userBubbleData.Count == 0)
            return partner;

        partner = userBubbleData.First().Value;
        likeBubbleID = UserData.my_unit_id = partner.getUnitBubbleID();
        return partner;
    }

    public UnitBubbleData? getUserSub1UnitData() => userBubbleData.GetValueOrDefault(sub1BubbleID);

    public UnitBubbleData? getUserSub2UnitData() => userBubbleData.GetValueOrDefault(sub2BubbleID);

    /// <summary>Takes the kinds of units that the player ever had. An empty list tells nothing new.</summary>
    public void SetUserGetUnits(List<int>? units)
    {
        if (units is { Count: > 0 })
            userGetUnits = [.. units];
    }

    public bool IsGetUnit(int unitId) => userGetUnits?.Contains(unitId) ?? false;

    public UnitData? getUnitData(int unitNum) => Known?.getUnitData(unitNum);

    public UnitSkinData? getSkinData(int characterId, int skinNumber) => Known?.getUnitSkinData(characterId, skinNumber);

    public UnitItemData? getUnitItemData(int itemNum) => Known?.getUnitItemData(itemNum);

    protected override void OnStarted() => init();

    private void Store(UnitRecord record)
    {
        if (userBubbleData.TryGetValue(record.UniqueId, out var known))
            known.Reset(record.Values);
        else
            userBubbleData[record.UniqueId] = known = new UnitBubbleData(record.Values);

        known.InitMissionTree(record.UpperTree, record.CentreTree, record.LowerTree);
        ChosenSkins.Dress(known);
    }
}
