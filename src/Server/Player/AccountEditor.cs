using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.App;
using Vivevu.Server.Home;
using Vivevu.Server.Items;
using Vivevu.Server.Puzzle;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Player;

/// <summary>Reads and changes accounts without a call, so that drives and tests can begin with the player they need.</summary>
public sealed class AccountEditor(Store store, CallFactory calls, TimeProvider clock)
{
    private const int AllSeen = -1;

    public GameTables Tables => calls.Get<GameTables>();

    private ServerTime Now => ServerTime.Now(clock);

    /// <summary>Makes a player who has seen every tutorial and has had today's login bonus, which lies in the present box.</summary>
    public Account CreateExperienced(string device)
    {
        using var transaction = store.Begin();
        var init = calls.Get<InitCall>();
        var account = init.Begin(init.FreeId(transaction), device, Now);

        account.Tutorials.Step = Tutorials.LastStep;
        account.Tutorials.Menu = AllSeen;
        Array.Fill(account.Tutorials.Items, AllSeen);
        Array.Fill(account.Tutorials.Gimmicks, AllSeen);
        calls.Get<LoginBonusCall>().GiveBonuses(account, Now);

        transaction.Save(account);
        transaction.Commit();
        return account;
    }

    /// <summary>A copy of the account as it is now.</summary>
    public Account Read(long id)
    {
        using var transaction = store.Begin();
        return Find(transaction, id);
    }

    public void Change(long id, Action<Account> change)
    {
        using var transaction = store.Begin();
        var account = Find(transaction, id);
        change(account);
        transaction.Save(account);
        transaction.Commit();
    }

    public void Give(long id, Reward reward) => Change(id, account => calls.Get<Rewards>().Give(account, reward, Now));

    public void Befriend(long id, long simulatedPlayer) => Change(id, account => account.Friends.Befriend(simulatedPlayer, Now.Seconds));

    /// <summary>Clears all stages before this one with all their stars, and opens the gates between them.</summary>
    public void Reach(long id, int stage) => Change(id, account =>
    {
        for (var cleared = 1; cleared < stage; cleared++)
        {
            account.Stages.Record(cleared, StageRules.MostStars, score: 0);
            if (Tables.Stage.GateBefore(cleared + 1) is { } gate)
                account.Stages.OpenBarriers.Add(gate.id_data);
        }
    });

    /// <summary>Lets the player start a main stage now: it is reached, and its start costs no stamina.</summary>
    public void Admit(long id, int stage)
    {
        if (Tables.Stage.dataStage.ContainsKey(stage) && !calls.Get<OpenStages>().IsReached(Read(id).Stages, stage))
            Reach(id, stage);

        Change(id, account => account.Play.PaidStarts++);
    }

    private static Account Find(Transaction transaction, long id)
        => transaction.FindOwn(id) ?? throw new InvalidOperationException($"There is no player {id}.");
}
