using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Player;

/// <summary>Notes which small tutorials were seen. What was seen once stays seen, whatever an older game sends.</summary>
public sealed class TutorialSubSetCall : ICall
{
    private static readonly string[] items = [TutorialKey.Item1, TutorialKey.Item2, TutorialKey.Item3, TutorialKey.Item4];
    private static readonly string[] gimmicks = [TutorialKey.Gimmick1, TutorialKey.Gimmick2, TutorialKey.Gimmick3, TutorialKey.Gimmick4];

    public string Name => CallNames.TutorialSubSet;

    public Reply Answer(Request request)
    {
        var seen = request.Account.Tutorials;

        if (request.Has(TutorialKey.Menu))
            seen.Menu |= request.Int(TutorialKey.Menu);

        for (var word = 0; word < Tutorials.Words; word++)
        {
            if (request.Has(items[word]))
                seen.Items[word] |= request.Int(items[word]);

            if (request.Has(gimmicks[word]))
                seen.Gimmicks[word] |= request.Int(gimmicks[word]);
        }

        return Reply.Done();
    }
}
