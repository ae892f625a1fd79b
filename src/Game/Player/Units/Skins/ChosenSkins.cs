using Vivevu.App;

namespace Vivevu.Player;

/// <summary>The skins that the player chose for each character. The choice outlasts unit list refreshes and restarts.</summary>
public static class ChosenSkins
{
    /// <summary>The preset that is worn; the player's own sets count from 1.</summary>
    private const int Worn = 0;

    /// <summary>Gives a unit the skins last chosen for its character.</summary>
    public static void Dress(UnitBubbleData unit)
    {
        if (!unit.myData.ContainsKey(UnitResources.UNIT_INFO.SKIN_ID_MAIN) || !LoadedTables.Unit.dataMaster.ContainsKey(unit.getUnitID()))
            return;

        if (Wardrobe.Current.Find(unit.getUnitCharacterID()) is var (main, bubble, cutin, sd))
            unit.SetSkins(main, bubble, cutin, sd);
    }

    /// <summary>Saves a character's choice, and dresses all its units.</summary>
    public static void Keep(int character, Outfit outfit)
    {
        outfit.Save(character, Worn);
        Wardrobe.Current.Put(character, outfit);

        foreach (var unit in UnitResources.getUserUnitData().Values.Where(unit => unit.getUnitCharacterID() == character))
            Dress(unit);
    }

    public static void Forget() => SystemFiles.Forget<Wardrobe>();

    /// <summary>Caches the files' contents, since skins are applied at every change of scene.</summary>
    private sealed class Wardrobe
    {
        private readonly Dictionary<int, Outfit?> outfits = [];

        public static Wardrobe Current => SystemFiles.Get(() => new Wardrobe());

        public void Put(int character, Outfit outfit) => outfits[character] = outfit;

        public Outfit? Find(int character)
            => outfits.TryGetValue(character, out var outfit) ? outfit : outfits[character] = Outfit.Load(character, Worn);
    }
}
