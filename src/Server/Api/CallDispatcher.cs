using System.Net;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.App;
using Vivevu.Server.Player;

namespace Vivevu.Server.Api;

/// <summary>
/// Dispatches all calls. Each is one transaction on one account: load, change, save and reply, or roll back.
/// </summary>
public sealed class CallDispatcher(IEnumerable<ICall> calls, Store store, RequestSeal seal, TimeProvider clock, Random random)
{
    private readonly Dictionary<string, ICall> calls = calls.ToDictionary(call => call.Name);

    public string Answer(string name, Envelope envelope, string root)
    {
        if (RefusedCalls.Names.Contains(name))
            throw new BadRequestException("A game doesn't write its own state.", 403);

        if (!calls.TryGetValue(name, out var call))
            throw new BadRequestException("There is no such call.", 404);

        var body = envelope.Open(seal);
        using var transaction = store.Begin();
        var request = new Request(body, new CallContext(transaction, ServerTime.Now(clock), random, root));

        if (!call.IsOpen)
        {
            var account = transaction.FindOwn(envelope.UserId);

            if (account?.Credentials.Fits(envelope.UserKey) != true)
                return TurnAway(call, account, envelope).ToJson();

            if (transaction.FindReply(account.Id, name, envelope.RequestId) is { } earlier)
                return earlier;

            account.Counters.StartNewPeriods(request.Time);
            request.Account = account;
        }

        var answer = call.Answer(request).ToJson();

        // A call that changed nothing is safe to repeat. So are the open ones, whose replies hold a key and are never stored.
        if (request.HasAccount && transaction.Save(request.Account) && !call.IsSafeToRepeat)
            transaction.KeepReply(request.Account.Id, name, envelope.RequestId, answer, request.Now);

        transaction.Commit();
        return answer;
    }

    // The game asks the player what to do, at the title or wherever they are.
    private static Reply TurnAway(ICall call, Account? account, Envelope envelope)
    {
        var hasMoved = account?.Credentials.HasLeft(envelope.UserKey) == true;

        if (call is LoginCall)
            return Reply.Refuse(hasMoved ? LoginCode.MovedAway : LoginCode.UnknownPlayer);

        throw hasMoved
            ? new BadRequestException("The player went on with another device.", (int)HttpStatusCode.Gone)
            : new BadRequestException("Nobody has this id and key.", (int)HttpStatusCode.Unauthorized);
    }
}
