using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Home.Presents;

/// <summary>The server's answer to a request for presents.</summary>
/// <param name="Received">The ids of the presents that were handed out.</param>
/// <param name="IsAnyRefused">Something had no room, had expired or was received before.</param>
public sealed record PresentReceipt(IReadOnlySet<int> Received, bool IsAnyRefused)
{
    public static PresentReceipt Refused { get; } = new(new HashSet<int>(), IsAnyRefused: true);

    public bool IsAnyFull { get; private init; }

    /// <summary>The ids of the presents that had no room.</summary>
    public IReadOnlySet<int> Full { get; private init; } = new HashSet<int>();

    public bool IsAnyOver { get; private init; }

    public bool IsAnyUsed { get; private init; }

    /// <param name="reply">The reply's data.</param>
    /// <param name="asked">How many presents were asked for.</param>
    public static PresentReceipt Read(Dictionary<string, object?> reply, int asked)
    {
        var rows = reply.Records(ReplyKey.List).ToList();
        var isPartLeft = reply.Int(HomeKey.AnyFull) == 1;
        var received = IdsOf(row => !row.Bool(HomeKey.IsFull) && !row.Bool(HomeKey.IsOver) && !row.Bool(HomeKey.IsUsed));
        var full = IdsOf(row => row.Bool(HomeKey.IsFull));

        return new PresentReceipt(received, received.Count < asked || isPartLeft)
        {
            IsAnyFull = isPartLeft || full.Count > 0,
            Full = full,
            IsAnyOver = rows.Exists(row => row.Bool(HomeKey.IsOver)),
            IsAnyUsed = rows.Exists(row => row.Bool(HomeKey.IsUsed)),
        };

        HashSet<int> IdsOf(Func<Dictionary<string, object?>, bool> isSo)
            => [.. rows.Where(isSo).Select(row => row.Int(HomeKey.PresentId))];
    }
}
