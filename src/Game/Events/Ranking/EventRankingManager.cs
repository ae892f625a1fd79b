/*
 * Owns the ranking and mission pages and moves between them and the group reveal. Each change goes
 * through the scene's IESwitch, which swaps the two nodes behind a black cover; isTop is false for
 * the missions only, which hides the scene's bars there. The group list is made by the caller and
 * lives outside this node, and its Next leads to the ranking.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The ranking event: the reveal of the player's group, the ranking, and the missions.</summary>
public sealed class EventRankingManager : Singleton<EventRankingManager>
{
    private readonly EventRankingTop top;
    private readonly EventRankingMission mission;
    private readonly EventRankingGroupList grouplist;

    public EventRankingManager(EventRankingGroupList grouplist)
    {
        this.grouplist = grouplist;
        Fill();
        top = Add(new EventRankingTop(OpenEventMission));
        mission = Add(new EventRankingMission(ReturnTop) { IsActive = false });
        grouplist.Next = () => this.RunGuarded(IEOpenTop());
    }

    /// <summary>
    /// Searched upwards at each use, because this node has no parent yet while its constructor
    /// runs.
    /// </summary>
    private SceneInitializeEvent Scene => Above<SceneInitializeEvent>()!;

    /// <summary>
    /// Takes rows as they come from a parsed answer. Entries that are not dictionaries, null among
    /// them, are dropped, and the rest are sorted by user_rank, the lowest first.
    /// </summary>
    public void SetRankingList(List<object?> rows)
        => top.Show([.. rows.OfType<Dictionary<string, object?>>().Select(RankingUserData.Read).OrderBy(row => row.user_rank)]);

    public void OpenEventMission() => this.RunGuarded(Scene.IESwitch(top, mission, isTop: false));

    public void ReturnTop() => this.RunGuarded(Scene.IESwitch(mission, top, isTop: true));

    private IEnumerator IEOpenTop() => Scene.IESwitch(grouplist, top, isTop: true);
}
