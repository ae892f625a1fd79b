using Vivevu.Rules.Features;
using Vivevu.Server.Player;

namespace Vivevu.Server.Tables;

/// <summary>A gacha: its prices, and the odds of each draw and of the tenth of ten.</summary>
public sealed record GachaRow(
    int GachaId, int CategoryId, int NeedPrime, int NeedValue, int NeedValue10,
    string BundlePage, string BundleBanner, long TimeStart, long TimeEnd, bool Guided, OddsRow One, OddsRow Sure, DropRow[] Extra)
{
    public bool IsOpen(long now) => GachaRules.IsOpen(TimeStart, TimeEnd, now);

    /// <summary>The gacha of the tutorial's draw leaves the lists with that draw.</summary>
    public bool IsListedFor(Account account) => !Guided || !Tutorials.HasDrawn(account);

    /// <summary>The tutorial's draw takes no more than is left, or continues in the first stage would bar the way.</summary>
    public int PriceOfTen(Purse purse) => Guided ? Math.Min(NeedValue10, purse.Free + purse.Bought) : NeedValue10;
}

/// <summary>Percent for each unit of a rarity, and for single units.</summary>
public sealed record OddsRow(Dictionary<int, double> Rates, Dictionary<int, double> Pick);
