using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Home.Presents;

/// <summary>The server's answer to a request for presents.</summary>
/// <param name="Received">The ids of the presents that were handed out.</param>
/// <param name="IsAnyRefused">Something had no room, had expired or was received before.</param>
public sealed record PresentReceipt(IReadOnlySet<int> Received, bool IsAnyRefused)
{
    public static PresentReceipt Refused { get; } = new(new HashSet<int>(), IsAnyRefused: true);

    /// <param name="reply">The reply's data.</param>
    /// <param name="asked">How many presents were asked for.</param>
    public static PresentReceipt Read(Dictionary<string, object?> reply, int asked)
    {
        var received = reply.Records(ReplyKey.List)
            .Where(row => !row.Bool(HomeKey.IsFull) && !row.Bool(HomeKey.IsOver) && !row.Bool(HomeKey.IsUsed))
            .Select(row => row.Int(HomeKey.PresentId))
            .ToHashSet();

        return new PresentReceipt(received, received.Count < asked || reply.Int(HomeKey.AnyFull) == 1);
    }
}
