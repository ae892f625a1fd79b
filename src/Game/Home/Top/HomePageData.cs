using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Home;

/// <summary>What the server tells the home page: its banners and the numbers on its buttons.</summary>
public sealed record HomePageData(
    IReadOnlyList<HomeBanner> Banners, int Presents, bool IsPresentEndingSoon, int News, bool IsMixingDone, bool IsGardenWaiting)
{
    public static HomePageData None { get; } = new([], 0, false, 0, false, false);

    /// <summary>How many sets of cards can be exchanged.</summary>
    public int CardSets { get; private init; }

    /// <summary>How many missions are finished and not yet claimed.</summary>
    public int Missions { get; private init; }

    /// <summary>Whatever the reply lacks counts as nothing.</summary>
    public static HomePageData Read(Dictionary<string, object?>? page)
    {
        return page is null ? None : new HomePageData(
            [.. HomeBanner.Gachas(page.RecordsOrNone(MyPageKey.Gachas)), .. HomeBanner.Events()],
            Number(MyPageKey.Presents),
            Number(MyPageKey.PresentEndsSoon) == 1,
            Number(MyPageKey.News),
            Number(MyPageKey.MixingShop) != 0,
            Number(MyPageKey.Garden) != 0)
        {
            CardSets = Number(MyPageKey.CardSets),
            Missions = Number(MyPageKey.Missions),
        };

        int Number(string key) => page.GetValueOrDefault(key) is int number ? number : 0;
    }
}
