using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;

namespace Vivevu.Home;

/// <summary>Something that home advertises: a gacha, or an event by its type.</summary>
public sealed record HomeBanner(string Picture, int GachaId = 0, int CategoryId = 0, EventType Event = EventType.None)
{
    /// <summary>The scene to which the banner leads.</summary>
    public string Scene => Event == EventType.None ? SceneName.Gacha : EventResources.SceneOf(Event);

    /// <summary>The gachas of a reply, the most important kind first.</summary>
    public static IEnumerable<HomeBanner> Gachas(IEnumerable<Dictionary<string, object?>> rows) => rows
        .Select(row => new HomeBanner(row.Text(MyPageKey.GachaBanner), row.Int(MyPageKey.GachaId), row.Int(MyPageKey.GachaCategory)))
        .OrderByDescending(banner => banner.CategoryId)
        .ThenBy(banner => banner.GachaId);

    /// <summary>The running events that have a banner.</summary>
    public static IEnumerable<HomeBanner> Events() => (EventResources.instance?.Running ?? [])
        .Where(data => data.banner.Length > 0)
        .Select(data => new HomeBanner(data.banner, Event: data.type));
}
