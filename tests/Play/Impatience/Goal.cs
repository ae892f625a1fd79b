using Vivevu.Server.Player;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>Something deep in the game that random taps would seldom reach.</summary>
/// <param name="Scene">Where it happens.</param>
/// <param name="Way">The texts or names of the controls that lead there from the home page, with " > " between them.</param>
/// <param name="Count">A number of the server's that changes when it has happened.</param>
/// <param name="Prepare">Gives the account what it needs, at the time given.</param>
public sealed record Goal(string Name, string Scene, string Way, Func<Account, long>? Count = null, Action<Account, long>? Prepare = null)
{
    /// <summary>Begins a step that is a line of a drive.</summary>
    public const char Command = '!';

    /// <summary>Begins a step that is typed.</summary>
    public const char Text = '=';

    /// <summary>The step that plays a stage until it is cleared.</summary>
    public const string Win = "(win)";

    public string[] Steps => Way.Split(" > ");

    public override string ToString() => Name;
}
