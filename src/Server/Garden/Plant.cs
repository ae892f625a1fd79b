using Vivevu.Rules.Features;

namespace Vivevu.Server.Garden;

/// <summary>One of the garden's frames, with the goldfish plant in it if there is one.</summary>
public sealed class Plant
{
    public long Id { get; set; }

    public bool IsEmpty { get; set; }

    public long PlantedAt { get; set; }

    public long CaredAt { get; set; }

    /// <summary>When it can be cared for again.</summary>
    public long RestsUntil { get; set; }

    /// <summary>The day of the last care, and how often it was cared for on that day.</summary>
    public int CareDay { get; set; }

    public int CaresToday { get; set; }

    public int Size { get; set; }

    public int Gloss { get; set; }

    public int Color { get; set; }

    public int Voice { get; set; }

    public int Eye { get; set; }

    /// <summary>How often it was given each care item.</summary>
    public Dictionary<CareItem, int> Diet { get; set; } = [];

    /// <summary>1 to 4 are the fancy breeds, 0 is the plain one.</summary>
    public int Breed { get; set; }

    public int BodyColor { get; set; }

    public int[] Pattern { get; set; } = new int[GardenRules.PatternLayers];

    public int[] OrnamentIds { get; set; } = new int[GardenRules.OrnamentSlots];

    public long[] OrnamentDates { get; set; } = new long[GardenRules.OrnamentSlots];

    public bool IsGrown => Size >= GardenRules.GrownSize;

    public int Worth => Size + Gloss + Color + Voice + Eye;

    /// <summary>Plants a new seedling; the frame's decorations stay.</summary>
    public void Sow(long now)
    {
        IsEmpty = false;
        PlantedAt = CaredAt = now;
        RestsUntil = 0;
        Diet = [];
        CaresToday = Size = Gloss = Color = Voice = Eye = Breed = BodyColor = 0;
        Pattern = new int[GardenRules.PatternLayers];
    }
}
