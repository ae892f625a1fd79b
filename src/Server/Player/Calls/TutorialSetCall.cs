using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Player;

/// <summary>Records a finished step of the main tutorial.</summary>
public sealed class TutorialSetCall : ICall
{
    public string Name => CallNames.TutorialSet;

    public Reply Answer(Request request)
    {
        Tutorials.Advance(request.Account);
        return Reply.Done();
    }
}
