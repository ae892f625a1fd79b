using Vivevu.Api;
using Vivevu.App;
using Vivevu.Server.Player;
using Vivevu.Server.Units;
using Vivevu.Tests.Play;
using Vivevu.Ui;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

/// <summary>Steps that the tests of the unit screens share. A new player has kind 1 as the partner, 6 and 11 as subs, and kind 2.</summary>
internal static class UnitScene
{
    /// <summary>Opens the scene for a player who has some more units, got one after the other.</summary>
    public static TestGame With(params int[] kinds) => new(SceneName.Unit, account => Give(account, kinds));

    public static void Give(Account account, IEnumerable<int> kinds)
    {
        foreach (var (at, kind) in kinds.Index())
            account.Units.Add(kind, levelMax: 5, skillLevelMax: 10, account.CreatedAt + at + 1);
    }

    public static OwnedUnit Owned(this TestGame game, int kind) => game.Account.Units.List.Single(unit => unit.Kind == kind);

    /// <summary>Taps the cell of a kind of unit.</summary>
    public static TestGame TapUnit(this TestGame game, int kind) => game.Tap($"unit_{kind}");

    /// <summary>Plays on until no fade, call or guarded routine runs.</summary>
    public static TestGame Settle(this TestGame game)
        => game.Wait(0.1f).Until(() => !API.isConnection && !PopupManager.instance!.IsGuarded);

    public static int[] Listed() => [.. UnitListControl.instance!.getUserActiveBubbleList().Select(unit => unit.getUnitID())];

    /// <summary>The kinds of the partner and the subs on the server; 0 for an empty place.</summary>
    public static int[] PartyKinds(this TestGame game)
    {
        var units = game.Account.Units;
        return [.. new[] { units.Party.Partner, units.Party.FirstSub, units.Party.SecondSub }.Select(id => units.Find(id)?.Kind ?? 0)];
    }
}
