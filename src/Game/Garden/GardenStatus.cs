using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Garden;

/// <summary>The questions about the garden's state, with their answers read into records.</summary>
public static class GardenStatus
{
    public static IEnumerator IEGetPlants(Node host, Action<List<TrainingManager.GoldfishParam>> found)
        => StaticAPI.IEGetGoldfishStatus(host, GardenStatusMode.OwnPlants, (data, _) => found(PlantsOf(data)));

    /// <summary>Whether a visit was left unfinished, and to which friend.</summary>
    public static IEnumerator IEGetOpenVisit(Node host, Action<GardenStatusCode, long> found)
        => StaticAPI.IEGetGoldfishStatus(host, GardenStatusMode.OpenVisit, (data, code) => found(code, data?.Long(GardenKey.Friend) ?? 0));

    /// <summary>Who came since the last time; none if nobody did. The server hands their gift over in this call.</summary>
    public static IEnumerator IEGetVisitors(Node host, Action<Visitors?> found) => StaticAPI.IEGetGoldfishStatus(
        host, GardenStatusMode.NewVisitors,
        (data, _) => found(data is null ? null : new Visitors(data.Long(GardenKey.Visitors), RewardsOf(data))));

    /// <summary>Fetches items and balances after the garden has given something.</summary>
    public static IEnumerator IERefreshPlayer(Node host)
    {
        yield return StaticAPI.IEGetItemList(host);
        yield return StaticAPI.IEGetUserData(host);
    }

    public static List<TrainingManager.GoldfishParam> PlantsOf(Dictionary<string, object?>? data) => PlantsOf(data?.List(ReplyKey.List));

    public static List<TrainingManager.GoldfishParam> PlantsOf(List<object?>? list)
        => [.. (list ?? []).OfType<Dictionary<string, object?>>().Select(row => new TrainingManager.GoldfishParam(row))];

    public static List<RewardItem> RewardsOf(Dictionary<string, object?> data) =>
    [
        .. data.RecordsOrNone(GardenKey.Items).Select(
            row => new RewardItem((PresentType)row.Int(ItemKey.PresentType), row.Int(ItemKey.TableId), (int)row.Long(ItemKey.Num))),
    ];

    public sealed record Visitors(long Count, List<RewardItem> Gifts);
}
