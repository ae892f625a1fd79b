/*
 * Splits the word at its first colon into a kind and an id, then lets the tables decide: a pair
 * without a name there is refused.
 */
using Vivevu.Engine;
using Vivevu.Rules;
using Vivevu.Server.Tables;

namespace Vivevu.Play;

/// <summary>Reads a reward as the tables write it: "prime", "nakama:50".</summary>
internal static class RewardWords
{
    public static Reward Read(string what, int count, GameTables tables)
    {
        var parts = what.Split(':', 2);

        if (!RewardKinds.ByWord.TryGetValue(parts[0], out var kind))
            throw new DriveException($"\"{parts[0]}\" is none of {string.Join(", ", RewardKinds.ByWord.Keys)}.");

        // "nakama:50" gives 50; "prime" alone, or a number that doesn't parse, gives 0.
        var id = parts is [_, var number] && int.TryParse(number, out var given) ? given : 0;
        return tables.NameOf(kind, id).Length > 0
            ? new Reward(kind, id, count)
            : throw new DriveException($"The tables have no \"{what}\".");
    }
}
