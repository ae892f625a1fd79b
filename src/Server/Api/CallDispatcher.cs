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
        if (!calls.TryGetValue(name, out var call))
            throw new BadRequestException($"There is no call {name}.", 404);

        var body = envelope.Open(seal);
        using var transaction = store.Begin();

        if (transaction.FindReply(envelope.UserId, envelope.RequestId) is { } earlier)
            return earlier;

        var request = new Request(body, new CallContext(transaction, new ServerTime(clock.GetLocalNow()), random, root));

        if (!call.IsOpen)
        {
            var account = transaction.Find(envelope.UserId);

            // A device whose account was transferred away is told so at its next login.
            if (call is LoginCall && account?.Transfer.HasLeft(envelope.UserKey) == true)
                return Reply.Refuse(LoginCode.MovedAway).ToJson();

            if (account is null || account.Key != envelope.UserKey)
                throw new BadRequestException("Nobody has this id and key.", 401);

            account.Counters.StartNewPeriods(request.Time);
            request.Account = account;
        }

        var answer = call.Answer(request).ToJson();

        // A call that changed nothing is safe to repeat, so only the replies of the others are stored.
        if (request.HasAccount && transaction.Save(request.Account))
            transaction.KeepReply(envelope.UserId, envelope.RequestId, answer, request.Now);

        transaction.Commit();
        return answer;
    }
}
