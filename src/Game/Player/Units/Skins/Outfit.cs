using Vivevu.App;

namespace Vivevu.Player;

/// <summary>A skin for each of a character's four pictures. With 0, each unit shows its own.</summary>
public readonly record struct Outfit(int Main, int Bubble, int Cutin, int SD)
{
    public int this[Skin_Parts part] => part switch
    {
        Skin_Parts.Main => Main,
        Skin_Parts.Bubble => Bubble,
        Skin_Parts.Cutin => Cutin,
        _ => SD,
    };

    public static Outfit From(Func<Skin_Parts, int> skin)
        => new(skin(Skin_Parts.Main), skin(Skin_Parts.Bubble), skin(Skin_Parts.Cutin), skin(Skin_Parts.SD));

    /// <summary>What a unit wears while nothing is chosen.</summary>
    public static Outfit DefaultOf(UnitBubbleData unit)
        => new(unit.getUnitMainImageNumber(), unit.getUnitBubbleImageNumber(), unit.getUnitCutinImageNumber(), unit.getUnitSDImageNumber());

    public static Outfit WornBy(UnitBubbleData unit) => new(
        unit.getSelectUnitMainImageNumber(), unit.getSelectUnitBubbleImageNumber(),
        unit.getSelectUnitCutinImageNumber(), unit.getSelectUnitSDImageNumber());

    /// <summary>A preset of a character; none if it was never saved or can't be read.</summary>
    public static Outfit? Load(int character, int preset)
    {
        var file = FileOf(character, preset);
        return file.Load() ? From(part => file.GetData((SystemFileSkinPreset.Keys)part)) : null;
    }

    public void Save(int character, int preset)
    {
        var file = FileOf(character, preset);

        foreach (var part in Enum.GetValues<Skin_Parts>())
            file.SetData((SystemFileSkinPreset.Keys)part, this[part]);

        file.Save();
    }

    public Outfit With(Skin_Parts part, int skin)
    {
        var before = this;
        return From(each => each == part ? skin : before[each]);
    }

    private static SystemFileSkinPreset FileOf(int character, int preset)
    {
        var file = SystemFileSkinPreset.instance;
        file.SelectCharacterId(character);
        file.SelectPresetId(preset);
        return file;
    }
}

/// <summary>The standing picture, the face in the bubble, the skill's cut-in, and the figure that shoots.</summary>
public enum Skin_Parts
{
    Main,
    Bubble,
    Cutin,
    SD,
}
