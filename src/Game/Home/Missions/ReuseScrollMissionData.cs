/*
 * Turns one row of a server reply into an immutable mission that also serves as the icon of its
 * own reward. The constructor that takes a row does all the decoding once and hands the values to
 * the primary constructor. Whether a reward can be taken is then derived from progress and the
 * claimed flag, while the raw status only tells which missions the current request has claimed.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Home.Missions;

/// <summary>A mission with its reward.</summary>
/// <param name="mission_table_id">The one story or recipe that it asks for, if it does.</param>
/// <param name="is_clear">The reward was taken.</param>
/// <param name="is_event">Its time isn't over.</param>
public sealed record ReuseScrollMissionData(
    TabId tabId, PresentType reward_type, int reward_table_id, int reward_num, MissionGoal mission_type, int mission_id,
    int mission_table_id, int progress_now, int progress_max, bool is_clear, bool is_event, int status) : IPresentIcon
{
    private const int Claimed = 2;
    private const int JustClaimed = 3;

    /// <summary>
    /// Progress is capped at the goal, so a count of 7 for a goal of 5 shows as 5/5. A row without
    /// a status counts as already taken, though its status reads 0.
    /// </summary>
    public ReuseScrollMissionData(TabId tab, Dictionary<string, object?> row)
        : this(
            tab,
            (PresentType)row.Long(ItemKey.Type),
            (int)row.Long(ItemKey.Id),
            (int)row.Long(ItemKey.Count),
            (MissionGoal)row.Long(HomeKey.Kind),
            (int)row.Long(HomeKey.Id),
            (int)row.Long(HomeKey.Target),
            Math.Min(row.Int(HomeKey.Count), row.Int(HomeKey.Goal)),
            row.Int(HomeKey.Goal),
            row.GetValueOrDefault(HomeKey.Status) is null or Claimed,
            UnixDatetime.ToUnixTime(row.Text(HomeKey.End)) >= UnixDatetime.Now,
            row.GetValueOrDefault(HomeKey.Status) as int? ?? 0)
    {
    }

    public bool CanBeClaimed => progress_now >= progress_max && !is_clear;

    public bool WasJustClaimed => status == JustClaimed;

    public PresentType GetPresentType() => reward_type;

    public int GetTableId() => reward_table_id;

    public int GetNum() => reward_num;

    public IReadOnlyList<IPresentIcon> GetItems() => [this];

    public void SetSprite(Sprite icon, Sprite? rareIcon) => PresentIconUtil.SetSprite(this, icon, rareIcon);

    public string GetName() => PresentIconUtil.GetName(this);
}
