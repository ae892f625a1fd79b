using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Shop;
using Vivevu.Server.Units;

namespace Vivevu.Server.App;

/// <summary>Logs the player in, and sends all that the game needs before its first screen.</summary>
public sealed class LoginCall(PlayerReport player, UnitReport units, ShopMoneyListCall shop, ClockRepair clock) : ICall
{
    public string Name => CallNames.Login;

    // Its reply holds all units, and would be most of the database.
    public bool IsSafeToRepeat => true;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        clock.Mend(account, request.Time);

        if (request.Time.At(account.SeenAt).Day != request.Time.Day)
            account.SeenBefore = account.SeenAt;

        account.SeenAt = request.Now;

        return Reply.Done(new JsonObject
        {
            [StartKey.User] = PlayerReport.Join(PlayerReport.Caps(account), player.Full(account, request.Time)),
            [StartKey.Units] = units.Write(account, account.Units.List),
            [StartKey.HelpPage] = request.Root + "help.html",
            [StartKey.CoinPacks] = shop.Packs(),
        }) with
        {
            Extra = new JsonObject
            {
                [ReplyKey.RequestTime] = request.Time.Local.ToString("yyyy-MM-ddTHH:mm:sszzz", CultureInfo.InvariantCulture),
            },
        };
    }
}
