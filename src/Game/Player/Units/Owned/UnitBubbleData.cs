using Vivevu.Api;
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>One owned unit: the values that the server told, beside what the tables say of its kind.</summary>
public sealed partial class UnitBubbleData
{
    // Lists ask with every redraw, but one call is enough.
    private bool isClearingNew;

    /// <param name="datas">Must hold the unit's id; a copy makes a record of its own, for previews.</param>
    public UnitBubbleData(Dictionary<UnitResources.UNIT_INFO, long> datas)
    {
        myData = datas;
        myUnitData = FindView();
    }

    public Dictionary<UnitResources.UNIT_INFO, long> myData { get; }

    public UnitData myUnitData { get; private set; }

    /// <summary>The name without the unit's title.</summary>
    public string CharacterName => myUnitData.data.CharacterName;

    /// <summary>The player has locked it against the exchange.</summary>
    public bool IsProtected => getUnitProtection() == 1;

    /// <summary>Takes newer values for keys that the record already has.</summary>
    public void Reset(IReadOnlyDictionary<UnitResources.UNIT_INFO, long> datas)
    {
        foreach (var (key, value) in datas)
        {
            if (myData.ContainsKey(key))
                myData[key] = value;
        }

        myUnitData = FindView();
    }

    public long getUnitBubbleID() => Get(UnitResources.UNIT_INFO.UNIQUE_ID);

    public int getUnitLevel() => (int)Get(UnitResources.UNIT_INFO.UNIT_LV);

    public void setUnitLevel(int level) => Set(UnitResources.UNIT_INFO.UNIT_LV, level);

    public long getUnitExp() => Get(UnitResources.UNIT_INFO.UNIT_EXP);

    public void setUnitExp(long exp) => Set(UnitResources.UNIT_INFO.UNIT_EXP, exp);

    public int getUnitSkillLevel() => (int)Get(UnitResources.UNIT_INFO.SKILL_LV);

    public void setUnitSkillLevel(int level) => Set(UnitResources.UNIT_INFO.SKILL_LV, level);

    public long getUnitSkillExp() => Get(UnitResources.UNIT_INFO.SKILL_EXP);

    public void setUnitSkillExp(long exp) => Set(UnitResources.UNIT_INFO.SKILL_EXP, exp);

    public int getUnitSkillLevelMax() => (int)Get(UnitResources.UNIT_INFO.SKILL_LV_MAX);

    /// <summary>Unix seconds; 64 bits, so that lists stay in order after 2038.</summary>
    public long getUnitCreateDate() => Get(UnitResources.UNIT_INFO.DATE);

    public int getUnitProtection() => (int)myData.GetValueOrDefault(UnitResources.UNIT_INFO.PROTECTION);

    public void setUnitProtection(int value) => Set(UnitResources.UNIT_INFO.PROTECTION, value);

    public bool getNewFlag() => myData.GetValueOrDefault(UnitResources.UNIT_INFO.NEW_FLAG) == 1;

    /// <summary>Tells the server that the player has seen the unit. The mark goes when it has agreed.</summary>
    public void clearNewInfo()
    {
        if (!getNewFlag() || isClearingNew || UnitResources.instance is not { } store)
            return;

        isClearingNew = true;
        store.Run(StaticAPI.IEClearUnitNew(store, this, isDone =>
        {
            isClearingNew = false;

            if (isDone)
                Set(UnitResources.UNIT_INFO.NEW_FLAG, 0);
        }));
    }

    public int GetMissionBonus() => (int)Get(UnitResources.UNIT_INFO.SCORE_MISSION_BONUS);

    public void AddMissionBonus(int bonus)
        => Set(UnitResources.UNIT_INFO.SCORE_MISSION_BONUS, Get(UnitResources.UNIT_INFO.SCORE_MISSION_BONUS) + bonus);

    public int GetScoreBubbleBreak() => (int)Get(UnitResources.UNIT_INFO.SCORE_BUBBLE_BREAK);

    public int GetScoreSkillCount() => (int)Get(UnitResources.UNIT_INFO.SCORE_SKILL_COUNT);

    public long GetScorePointFull() => Get(UnitResources.UNIT_INFO.SCORE_POINT_FULL);

    public int getUnitID() => myUnitData.unitID;

    public int getUnitRare() => myUnitData.rare;

    public string getUnitName() => myUnitData.unitName;

    public string getUnitReadName() => myUnitData.unitReadName;

    public int getUnitCharacterID() => myUnitData.characterNumber;

    public int getBubbleColor() => myUnitData.bubbleColor;

    public int getUnitFirstState() => myUnitData.firstState;

    public int getUnitAddState() => myUnitData.addState;

    public UnitResources.SkillCutinType getSkillCutinType() => (UnitResources.SkillCutinType)(2 * myUnitData.skillCutinType);

    /// <summary>The cap that the server told, or the first one of the unit's rarity.</summary>
    public int GetUnitLevelMax()
        => (int)myData.GetValueOrDefault(UnitResources.UNIT_INFO.UNIT_LV_MAX) is not 0 and var max
            ? max
            : UnitLevels.FirstCap(getUnitRare());

    /// <summary>A cap never goes down.</summary>
    public void SetUnitLevelMax(int value)
    {
        if (value > GetUnitLevelMax())
            Set(UnitResources.UNIT_INFO.UNIT_LV_MAX, value);
    }

    public int GetScoreBonus() => getUnitFirstState() + (getUnitLevel() * getUnitAddState()) + GetMissionBonus();

    /// <summary>The unit's own skin, whatever the player has chosen; the next three likewise.</summary>
    public int getUnitMainImageNumber() => myUnitData.unitImage;

    public int getUnitBubbleImageNumber() => myUnitData.bubbleImage;

    public int getUnitCutinImageNumber() => myUnitData.skillImage;

    public int getUnitSDImageNumber() => myUnitData.unitSDImage;

    public int getSelectUnitMainImageNumber() => ChosenSkin(UnitResources.UNIT_INFO.SKIN_ID_MAIN, getUnitMainImageNumber());

    public int getSelectUnitBubbleImageNumber() => ChosenSkin(UnitResources.UNIT_INFO.SKIN_ID_BUBBLE, getUnitBubbleImageNumber());

    public int getSelectUnitCutinImageNumber() => ChosenSkin(UnitResources.UNIT_INFO.SKIN_ID_CUTIN, getUnitCutinImageNumber());

    public int getSelectUnitSDImageNumber() => ChosenSkin(UnitResources.UNIT_INFO.SKIN_ID_SD, getUnitSDImageNumber());

    /// <summary>Sets the unit's skin for now; <see cref="ChosenSkins.Keep"/> saves it.</summary>
    public void SetSkins(int mainId, int bubbleId, int cutinId, int sdId)
    {
        myData[UnitResources.UNIT_INFO.SKIN_ID_MAIN] = mainId;
        myData[UnitResources.UNIT_INFO.SKIN_ID_BUBBLE] = bubbleId;
        myData[UnitResources.UNIT_INFO.SKIN_ID_CUTIN] = cutinId;
        myData[UnitResources.UNIT_INFO.SKIN_ID_SD] = sdId;
    }

    private int ChosenSkin(UnitResources.UNIT_INFO key, int usual)
        => (int)myData.GetValueOrDefault(key) is > 0 and var chosen ? chosen : usual;

    private long Get(UnitResources.UNIT_INFO key)
        => myData.TryGetValue(key, out var value) ? value : throw new KeyNotFoundException($"The server told no {key} of this unit.");

    private void Set(UnitResources.UNIT_INFO key, long value)
    {
        _ = Get(key);
        myData[key] = value;
    }

    private UnitData FindView()
    {
        var id = (int)Get(UnitResources.UNIT_INFO.UNIT_ID);
        return UnitResources.instance?.getUnitData(id) ?? new UnitData(id);
    }
}
