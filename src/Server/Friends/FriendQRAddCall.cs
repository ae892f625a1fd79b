using System.Globalization;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Asks the owner of an invite code to be a friend.</summary>
public sealed class FriendQRAddCall(Acquaintances acquaintances) : ICall
{
    private const int UnknownCode = 5;

    public string Name => CallNames.FriendQRAdd;

    public Reply Answer(Request request)
    {
        var code = request.Text(FriendKey.Code);

        if (!code.StartsWith(FriendQRMakeCall.Mark, StringComparison.Ordinal)
            || !long.TryParse(code.AsSpan(FriendQRMakeCall.Mark.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            || acquaintances.Find(id, request) is null)
            return Reply.Refuse(UnknownCode);

        var answer = (int)acquaintances.Ask(request.Account, id, request);
        return answer == 0 ? Reply.Done() : Reply.Refuse(answer);
    }
}
