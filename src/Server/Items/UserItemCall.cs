/*
 * Answers with the player's whole stock, which ItemReport writes out without changing it.
 */
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Items;

public sealed class UserItemCall(ItemReport report) : ICall
{
    public string Name => CallNames.UserItem;

    public Reply Answer(Request request) => Reply.Done(report.Write(request.Account.Items));
}
