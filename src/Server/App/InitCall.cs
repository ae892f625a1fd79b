using Vivevu.Rules;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.App;

/// <summary>Creates a new player. A device that asks again gets the player it already has.</summary>
public sealed class InitCall(GameTables tables, Rewards rewards) : ICall
{
    public string Name => CallNames.Init;

    public bool IsOpen => true;

    public Reply Answer(Request request)
    {
        var device = request.Text(StartKey.DeviceId);

        if (!Credentials.IsDeviceId(device))
            throw new BadRequestException("The device's id is empty or too long.");

        request.Account = request.Accounts.FindByDevice(device) ?? Begin(FreeId(request.Accounts), device, request.Time);
        return Identity.Tell(request.Account, device);
    }

    /// <summary>The next id that neither a real nor a simulated player has.</summary>
    public long FreeId(Transaction accounts)
    {
        var id = accounts.NextId();

        while (tables.SimulatedPlayers.ContainsKey(id))
            id++;

        return id;
    }

    public Account Begin(long id, string device, ServerTime time)
    {
        var account = new Account { Id = id, CreatedAt = time.Seconds };
        account.Credentials.MoveTo(device);
        account.Counters.StartNewPeriods(time);

        foreach (var reward in tables.Start)
            rewards.Give(account, reward, time);

        foreach (var unit in account.Units.List)
            unit.IsNew = false;

        var units = account.Units.List;
        account.Units.Party = new Party(units[0].Id, units[1].Id, units[2].Id);
        account.Garden.AddFrame();
        account.Garden.Plants[0].Sow(time.Seconds);
        account.Stamina.Fill(tables.Ranks.StaminaAt(account.RankExp));
        return account;
    }
}
