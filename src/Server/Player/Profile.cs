using Vivevu.Rules.Features;

namespace Vivevu.Server.Player;

/// <summary>What other players see of this one.</summary>
public sealed class Profile
{
    public string Name { get; set; } = ProfileRules.DefaultName;

    public string Message { get; set; } = ProfileRules.DefaultMessage;

    public int Background { get; set; }
}
