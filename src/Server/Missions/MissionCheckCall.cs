/*
 * Shows mission progress and pays out finished missions, depending on the mode in the request.
 * Progress and claims aren't kept here: both live in the account's MissionCounters, in one tally
 * for each tab, and TallyOf picks the right one. Both ways of claiming go through the public
 * Claim, which checks, marks and pays. The reply is then written from the updated tallies.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Missions;

/// <summary>Lists the missions, and hands out the reward of one or of a whole tab.</summary>
public sealed class MissionCheckCall(GameTables tables, Rewards rewards) : ICall
{
    private const int List = 0;
    private const int ClaimOne = 1;
    private const int ClaimTab = 2;

    /// <summary>
    /// A finished but unclaimed mission is still sent as open; its count and goal show that it is
    /// done.
    /// </summary>
    private const int Open = 0;
    private const int Claimed = 2;
    private const int JustClaimed = 3;

    private const string Endless = "2099/12/31 23:59:59";

    /// <summary>
    /// A mission's tab number is an index into this array, so the order must match the mission
    /// table. TallyOf and EndOf fail on a number outside it.
    /// </summary>
    private static readonly string[] tabs = [HomeKey.Daily, HomeKey.Weekly, HomeKey.Unique, HomeKey.Timed];

    public string Name => CallNames.MissionCheck;

    /// <summary>
    /// When a tab is claimed, ClaimAll runs before WriteAll, as its result is an argument, so the
    /// lists already show the new state.
    /// </summary>
    public Reply Answer(Request request) => request.Int(HomeKey.Mode) switch
    {
        List => Reply.Done(WriteAll(request, [])),
        ClaimOne => Claim(request),
        ClaimTab => Reply.Done(WriteAll(request, ClaimAll(request.Account, request.Int(HomeKey.Tab), request.Time))),
        _ => throw new BadRequestException("Missions know no such mode."),
    };

    /// <summary>
    /// Makes the same two checks as Claim, but marks and pays nothing.
    /// </summary>
    public static bool CanClaim(Account account, MissionRow mission)
        => !TallyOf(account, mission.Tab).Claimed.Contains(mission.Id) && CountOf(account, mission) >= mission.MissionValue;

    public MissionClaimCode Claim(Account account, int id, ServerTime time)
    {
        if (!tables.Missions.TryGetValue(id, out var mission))
            return MissionClaimCode.IsOver;

        var tally = TallyOf(account, mission.Tab);

        if (tally.Claimed.Contains(id))
            return MissionClaimCode.ClaimedBefore;

        if (CountOf(account, mission) < mission.MissionValue)
            return MissionClaimCode.NotFinished;

        // The mark belongs to the tally of the tab's period. A daily mission can therefore be
        // claimed again once StartNewPeriods has replaced that tally, while a unique one stays
        // claimed.
        tally.Claimed.Add(id);
        rewards.Give(account, mission.Reward, time, mission.Paid);

        // Each claimed daily mission is itself progress towards the goal of finishing daily
        // missions.
        if (mission.Tab == Array.IndexOf(tabs, HomeKey.Daily))
            account.Counters.Add(MissionGoal.FinishDailyMission);

        return MissionClaimCode.Done;
    }

    /// <summary>
    /// The filter does the claiming, so it must run just once for each mission. Claims happen in
    /// table order: a daily mission that counts finished daily ones can succeed in this same pass
    /// if it comes after them, but if it comes first it needs another call.
    /// </summary>
    public HashSet<int> ClaimAll(Account account, int tab, ServerTime time)
        => [.. tables.Missions.Values
            .Where(mission => mission.Tab == tab && Claim(account, mission.Id, time) == MissionClaimCode.Done)
            .Select(mission => mission.Id)];

    private Reply Claim(Request request)
    {
        var id = request.Int(HomeKey.MissionId);
        var code = Claim(request.Account, id, request.Time);

        // An unknown id is refused before the table is read by that id. The other codes, also
        // those for a failed claim, carry the mission's current state.
        return code == MissionClaimCode.IsOver
            ? Reply.Refuse(MissionClaimCode.IsOver)
            : Reply.With(code, new JsonObject { [HomeKey.Claimed] = Write(tables.Missions[id], request, []) });
    }

    private JsonObject WriteAll(Request request, HashSet<int> justClaimed)
    {
        var lists = new JsonObject();

        for (var tab = 0; tab < tabs.Length; tab++)
            lists[tabs[tab]] = new JsonArray([.. tables.Missions.Values
                .Where(mission => mission.Tab == tab)
                .Select(mission => Write(mission, request, justClaimed))]);

        return lists;
    }

    /// <summary>
    /// The fresh status wins over the claimed one, since a mission just claimed is in both sets.
    /// Counts are long and are capped to fit the int in the reply.
    /// </summary>
    private static JsonObject Write(MissionRow mission, Request request, HashSet<int> justClaimed)
    {
        var isClaimed = TallyOf(request.Account, mission.Tab).Claimed.Contains(mission.Id);

        return new JsonObject
        {
            [HomeKey.Id] = mission.Id,
            [HomeKey.Target] = mission.MissionTableId,
            [HomeKey.Kind] = mission.MissionType,
            [ItemKey.Type] = (int)mission.ItemType,
            [ItemKey.Id] = mission.ItemId,
            [ItemKey.Count] = mission.ItemNum,
            [HomeKey.Count] = (int)Math.Min(int.MaxValue, CountOf(request.Account, mission)),
            [HomeKey.Goal] = mission.MissionValue,
            [HomeKey.Status] = justClaimed.Contains(mission.Id) ? JustClaimed : isClaimed ? Claimed : Open,
            [HomeKey.End] = EndOf(mission.Tab, request.Time),
        };
    }

    /// <summary>
    /// Goals for ranks and levels start at 1 instead of 0, as the tally supplies that first value.
    /// </summary>
    private static long CountOf(Account account, MissionRow mission)
        => TallyOf(account, mission.Tab).Count((MissionGoal)mission.MissionType, mission.MissionTableId);

    private static MissionCounters.Tally TallyOf(Account account, int tab) => tabs[tab] switch
    {
        HomeKey.Daily => account.Counters.Today,
        HomeKey.Weekly => account.Counters.ThisWeek,
        HomeKey.Timed => account.Counters.ThisSeason,
        _ => account.Counters.Ever,
    };

    /// <summary>
    /// The argument shrinks by one each day until the period's last day, where it is 0. On day 16
    /// the weekly tab passes 6 - 2 = 4, and the two-week tab passes 14 - 1 - 2 = 11.
    /// </summary>
    private static string EndOf(int tab, ServerTime time) => tabs[tab] switch
    {
        HomeKey.Daily => time.EndOfDay(),
        HomeKey.Weekly => time.EndOfDay(6 - (time.Day % 7)),
        HomeKey.Timed => time.EndOfDay((7 * MissionCounters.WeeksASeason) - 1 - (time.Day % (7 * MissionCounters.WeeksASeason))),
        _ => Endless,
    };
}
