/*
 * Keeps values in one dictionary under the names of Key, with a typed pair of methods around most
 * of them. A setter goes through SetData and a getter through Get, which gives a fallback while
 * the key was never written. Reading does not remove a value, so it stays until it is overwritten
 * or Forget clears the board. The chosen stage depends on the kind of event: SetEventType has to
 * come before SetStageId and GetStageId, because StageKey picks the slot by that kind.
 */
using System.Diagnostics.CodeAnalysis;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;

namespace Vivevu.App;

/// <summary>The blackboard on which one scene leaves what the next one needs. Only another player finds it empty.</summary>
public sealed partial class DeliveryDataManager : Singleton<DeliveryDataManager>
{
    /// <summary>
    /// Values lie here boxed and without a check of their type; the getter and the setter of a key
    /// have to agree on it.
    /// </summary>
    private readonly Dictionary<Key, object?> datas = [];

    public DeliveryDataManager() => isDontDestroy = true;

    public enum Key
    {
        Stage_Bubble_FileName,
        Stage_Progress_Update,
        ClearLoop_point_rate,
        ClearLoop_Rest_Bubble,
        ClearLoop_Before_Score,
        Retry_Flag,
        Random_Stage,
        Select_MiniMap_Stage,
        Select_Event_Type,
        Select_Event_Stage_Level,
        Select_Stage,
        Config_PazzleInput,
        Select_Scenario_Id,
        Select_Story_Id,
        Select_Story_Type,
        Select_UnitMenu,
        Mix_Data,
        Select_StageData,
        Next_Stage,
        Latest_Stage,
        Direct_ItemList_Flag,
        Select_ItemSort,
        Select_ItemFilter,
        Mission_Tree_Unit,
        From_Title_Flag,
        Unit_Return_Type,
        Back_Scene,
    }

    /// <summary>The rows of a generated board, for the event that makes its boards anew.</summary>
    public List<int[]>? pazzledata { get; set; }

    /// <summary>
    /// Open to callers for keys without a setter of their own. The value must have the very type
    /// that the getter asks for: an int left under a key read as float fails in Get, not here.
    /// </summary>
    public void SetData(Key key, object? value) => datas[key] = value;

    /// <summary>Wipes all that was left for another player. Whether somebody comes from the title holds for the next one too.</summary>
    public void Forget()
    {
        // Has to be read before the clearing, which would take the flag along.
        var isFromTitle = GetFromTitleFlag();
        datas.Clear();
        // The rows lie outside the dictionary, so Clear does not reach them.
        pazzledata = null;
        SetFromTitleFlag(isFromTitle);
    }

    public string[]? GetStageBubbleColor() => Get<string[]?>(Key.Stage_Bubble_FileName, null);

    public void SetStageBubbleColor(string[]? names) => SetData(Key.Stage_Bubble_FileName, names);

    public bool GetStageProgressUpdate() => Get(Key.Stage_Progress_Update, false);

    public void SetStageProgressUpdate(bool hasChanged) => SetData(Key.Stage_Progress_Update, hasChanged);

    /// <summary>
    /// The fallback also fixes the type that Get casts to. With 1 in place of 1f it would be int,
    /// and a stored float would fail to unbox.
    /// </summary>
    public float GetClearLoopPointRate() => Get(Key.ClearLoop_point_rate, 1f);

    public void SetClearLoopPointRate(float rate) => SetData(Key.ClearLoop_point_rate, rate);

    public int GetClearLoopRest() => Get(Key.ClearLoop_Rest_Bubble, 0);

    public void SetClearLoopRest(int bubbles) => SetData(Key.ClearLoop_Rest_Bubble, bubbles);

    public int GetClearLoopBeforeScore() => Get(Key.ClearLoop_Before_Score, 0);

    public void SetClearLoopBeforeScore(int score) => SetData(Key.ClearLoop_Before_Score, score);

    /// <summary>
    /// Keeps the caller's own list, not a copy, so later changes to it show here too.
    /// </summary>
    public void SetClearLoopPazzleData(List<int[]> rows) => pazzledata = rows;

    public bool GetRetryFlag() => Get(Key.Retry_Flag, false);

    public void SetRetryFlag(bool isRetry) => SetData(Key.Retry_Flag, isRetry);

    public int GetEventType() => Get(Key.Select_Event_Type, 0);

    /// <summary>
    /// The comparison needs the old kind, so it comes before the new one is written. Going from 0
    /// to 1 sets the next stage to -1, and choosing 1 again keeps it. On an empty board the old
    /// kind counts as 0.
    /// </summary>
    public void SetEventType(int type)
    {
        // The stage whose start popup opens by itself is kept once for all maps, and on another one it means another stage.
        if (type != GetEventType())
            SetNextStageId(-1);

        SetData(Key.Select_Event_Type, type);
    }

    public float GetEventStageLevel() => Get(Key.Select_Event_Stage_Level, 1f);

    public void SetEventStageLevel(float level) => SetData(Key.Select_Event_Stage_Level, level);

    public int GetPazzleInput() => Get(Key.Config_PazzleInput, 0);

    public void SetPazzleInput(int input) => SetData(Key.Config_PazzleInput, input);

    /// <summary>The story to play; all zero unless all three were left.</summary>
    public void GetStoryId(out int scenarioId, out int storyId, out int storyType)
    {
        scenarioId = storyId = storyType = 0;

        if (!Has(Key.Select_Scenario_Id) || !Has(Key.Select_Story_Id) || !Has(Key.Select_Story_Type))
            return;

        scenarioId = Get(Key.Select_Scenario_Id, 0);
        storyId = Get(Key.Select_Story_Id, 0);
        storyType = Get(Key.Select_Story_Type, 0);
    }

    /// <summary>
    /// Writes all three keys together, because GetStoryId gives zeros if one of them is missing.
    /// </summary>
    public void SetStoryId(int scenarioId, int storyId, int storyType)
    {
        SetData(Key.Select_Scenario_Id, scenarioId);
        SetData(Key.Select_Story_Id, storyId);
        SetData(Key.Select_Story_Type, storyType);
    }

    public int GetUnitMenu() => Get(Key.Select_UnitMenu, 0);

    public void SetUnitMenu(int menu) => SetData(Key.Select_UnitMenu, menu);

    /// <summary>The board of the stage chosen last.</summary>
    public PazzleStageData? GetStageData() => Get<PazzleStageData?>(Key.Select_StageData, null);

    public void SetStageData(PazzleStageData? stage) => SetData(Key.Select_StageData, stage);

    /// <summary>
    /// -1 stands for no stage, as SetEventType and ForgetWishes write it.
    /// </summary>
    public int GetNextStageId() => Get(Key.Next_Stage, -1);

    public void SetNextStageId(int stage) => SetData(Key.Next_Stage, stage);

    public int GetLatestStage() => Get(Key.Latest_Stage, 0);

    public void SetLatestStage(int stage) => SetData(Key.Latest_Stage, stage);

    public bool GetDirectItemListFlag() => Get(Key.Direct_ItemList_Flag, false);

    public void SetDirectItemListFlag(bool isDirect) => SetData(Key.Direct_ItemList_Flag, isDirect);

    /// <summary>
    /// Until a sort is stored, each call makes a new array, so a change to it is lost unless it is
    /// handed to SetSelectItemSort. After that, callers share the stored array.
    /// </summary>
    public int[] GetSelectItemSort() => Get<int[]>(Key.Select_ItemSort, [1, 1]);

    public void SetSelectItemSort(int[] sort) => SetData(Key.Select_ItemSort, sort);

    public Dictionary<ItemResources.Type, int>? GetSelectItemFilter()
        => Get<Dictionary<ItemResources.Type, int>?>(Key.Select_ItemFilter, null);

    public void SetSelectItemFilter(Dictionary<ItemResources.Type, int>? filter) => SetData(Key.Select_ItemFilter, filter);

    public UnitBubbleData? GetMissionTreeUnit() => Get<UnitBubbleData?>(Key.Mission_Tree_Unit, null);

    public void SetMissionTreeUnit(UnitBubbleData? unit) => SetData(Key.Mission_Tree_Unit, unit);

    public bool GetFromTitleFlag() => Get(Key.From_Title_Flag, false);

    public void SetFromTitleFlag(bool isFromTitle) => SetData(Key.From_Title_Flag, isFromTitle);

    public int GetUnitReturnType() => Get(Key.Unit_Return_Type, 0);

    public void SetUnitReturnType(int eventType) => SetData(Key.Unit_Return_Type, eventType);

    public string GetBackScene() => Get(Key.Back_Scene, SceneName.Title);

    public void SetBackScene(string scene) => SetData(Key.Back_Scene, scene);

    /// <summary>
    /// Forgets where the player wanted to go within a scene that may never have opened, or the next visit there would take it up.
    /// </summary>
    public void ForgetWishes()
    {
        // The values written are the fallbacks of the getters, so readers see the same as on an
        // empty board, though the keys now exist.
        SetUnitMenu(0);
        SetDirectItemListFlag(false);
        SetUnitReturnType(0);
        SetNextStageId(-1);
        FriendData.is_friend_to_goldfish = false;
    }

    /// <summary>The stage chosen for the current kind of event; 0 until a kind was chosen.</summary>
    public int GetStageId() => Has(Key.Select_Event_Type) && StageKey(GetEventType()) is { } key ? Get(key, 0) : 0;

    /// <summary>
    /// The stage goes to the slot of the current kind: 12 under kind 3 lands in Random_Stage, which
    /// kinds 2 and 4 read too. A kind without a slot drops it silently. With no kind chosen it goes
    /// to Select_Stage, but GetStageId shows it only once kind 0 is set.
    /// </summary>
    public void SetStageId(int stage)
    {
        if (StageKey(GetEventType()) is { } key)
            SetData(key, stage);
    }

    /// <summary>
    /// Null means that the kind keeps no stage, so callers have to test for it before they touch
    /// the board.
    /// </summary>
    private static Key? StageKey(int eventType) => eventType switch
    {
        0 => Key.Select_Stage,
        1 => Key.Select_MiniMap_Stage,
        2 or 3 or 4 => Key.Random_Stage,
        _ => null,
    };

    /// <summary>
    /// Tells whether a key was ever written, even with null.
    /// </summary>
    private bool Has(Key key) => datas.ContainsKey(key);

    /// <summary>
    /// The fallback is for a missing key only: a stored null comes back as null, and for a value
    /// type the cast of it throws.
    /// </summary>
    [return: NotNullIfNotNull(nameof(fallback))]
    private T Get<T>(Key key, T fallback) => datas.TryGetValue(key, out var value) ? (T)value! : fallback;
}
