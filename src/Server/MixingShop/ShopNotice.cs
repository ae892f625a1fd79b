using Vivevu.Server.Player;

namespace Vivevu.Server.MixingShop;

/// <summary>Whether the mixing shop has something to collect.</summary>
public sealed class ShopNotice
{
    public bool HasRipePeach(Account account, long now) => account.Peaches.Peaches.Exists(peach => peach.StepAt(now) == Peach.Ripe);

    public bool HasFinishedMix(Account account, long now) => account.Mixing.Pots.Any(pot => pot.Recipe != 0 && pot.End <= now);
}
