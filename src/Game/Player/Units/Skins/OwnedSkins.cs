using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The skins that the server lists as the player's, by character.</summary>
public static class OwnedSkins
{
    private static Dictionary<int, List<SkinEntry>> get_skins = [];

    public static IReadOnlyList<SkinEntry> Of(int character) => get_skins.GetValueOrDefault(character) ?? [];

    /// <summary>Replaces all. A list that can't be read, or names a character twice, throws and changes nothing.</summary>
    public static void SetUserSkinToAPI(IEnumerable<Dictionary<string, object?>> list)
        => get_skins = list.ToDictionary(row => row.Int(GrowthKey.Character), row => row.Records(GrowthKey.Skins).Select(Read).ToList());

    private static SkinEntry Read(Dictionary<string, object?> skin)
        => new(skin.Int(GrowthKey.Skin), skin.Long(GrowthKey.GetDate)) { IsNew = skin.Int(GrowthKey.IsNew) == 1 };
}

/// <summary>One skin of a character. The lists of all parts share the entry, so its mark goes in all of them at once.</summary>
public sealed record SkinEntry(int Id, long GetDate)
{
    public bool IsNew { get; set; }
}
