using Vivevu.App;

namespace Vivevu.Player;

/// <summary>The skin that the player chose for each character. The choice outlasts unit list refreshes and restarts.</summary>
public static class ChosenSkins
{
    /// <summary>The preset that is worn; the player's own sets count from 1.</summary>
    private const int Worn = 0;

    /// <summary>Gives a unit the skin last chosen for its character.</summary>
    public static void Dress(UnitBubbleData unit)
    {
        if (!unit.myData.ContainsKey(UnitResources.UNIT_INFO.SKIN_ID_MAIN) || !LoadedTables.Unit.dataMaster.ContainsKey(unit.getUnitID()))
            return;

        if (Wardrobe.Current.Find(unit.getUnitCharacterID()) is var (main, bubble, cutin, sd))
            unit.SetSkins(main, bubble, cutin, sd);
    }

    /// <summary>Saves a unit's current skin as the choice for its character.</summary>
    public static void Keep(UnitBubbleData unit)
    {
        var file = Open(unit.getUnitCharacterID());
        var outfit = new Outfit(
            unit.getSelectUnitMainImageNumber(), unit.getSelectUnitBubbleImageNumber(),
            unit.getSelectUnitCutinImageNumber(), unit.getSelectUnitSDImageNumber());

        file.SetData(SystemFileSkinPreset.Keys.Main, outfit.Main);
        file.SetData(SystemFileSkinPreset.Keys.Bubble, outfit.Bubble);
        file.SetData(SystemFileSkinPreset.Keys.Cutin, outfit.Cutin);
        file.SetData(SystemFileSkinPreset.Keys.SD, outfit.SD);
        file.Save();
        Wardrobe.Current.Put(unit.getUnitCharacterID(), outfit);
    }

    private static SystemFileSkinPreset Open(int character)
    {
        var file = SystemFileSkinPreset.instance;
        file.SelectCharacterId(character);
        file.SelectPresetId(Worn);
        return file;
    }

    private sealed record Outfit(int Main, int Bubble, int Cutin, int SD);

    /// <summary>Caches the files' contents, since skins are applied at every change of scene.</summary>
    private sealed class Wardrobe
    {
        private readonly Dictionary<int, Outfit?> outfits = [];

        public static Wardrobe Current => SystemFiles.Get(() => new Wardrobe());

        public void Put(int character, Outfit outfit) => outfits[character] = outfit;

        public Outfit? Find(int character)
        {
            if (outfits.TryGetValue(character, out var outfit))
                return outfit;

            var file = Open(character);
            return outfits[character] = file.Load()
                ? new Outfit(
                    file.GetData(SystemFileSkinPreset.Keys.Main), file.GetData(SystemFileSkinPreset.Keys.Bubble),
                    file.GetData(SystemFileSkinPreset.Keys.Cutin), file.GetData(SystemFileSkinPreset.Keys.SD))
                : null;
        }
    }
}
