namespace Vivevu.Content.Pictures.Figures;

/// <summary>What makes a figure: each word names a part that the painters of this folder can draw.</summary>
public sealed record Look
{
    // The main colour, the second one, and the one of collars and seams.
    private static readonly Dictionary<string, (string Main, string Accent, string Trim)> Cloths = new()
    {
        ["lacquer"] = ("#e8463c", "#ffd45c", "#fff3dc"),
        ["indigo"] = ("#3f51b8", "#ffcf57", "#f4f6ff"),
        ["jade"] = ("#22a287", "#ffe38a", "#fff6e0"),
        ["plum"] = ("#8f45b0", "#ffb0cf", "#fff0f6"),
        ["sky"] = ("#3a9be2", "#fff07a", "#ffffff"),
        ["gold"] = ("#f3ac28", "#d8402f", "#fff4d6"),
        ["dusk"] = ("#4c3d72", "#ff8159", "#ffe9d0"),
        ["rose"] = ("#ef6792", "#fff0a8", "#fffaf0"),
        ["paper"] = ("#f6efe6", "#e8463c", "#ffcf57"),
        ["leaf"] = ("#77b843", "#fff2a6", "#fffbe8"),
    };

    /// <summary>imp, fox, cat, rabbit, bear, bat, mouse, frog, owl, wisp, lantern, parasol, bone, sprout, fin or moth.</summary>
    public required string Kind { get; init; }

    public required string Skin { get; init; }

    /// <summary>The pale part of a fur. Who has none has no fur.</summary>
    public string? Belly { get; init; }

    public string Hair { get; init; } = "#53306f";

    public string Eye { get; init; } = "#ff9d3c";

    public string Cloth { get; init; } = "lacquer";

    public string Cut { get; init; } = "part";

    public string Back { get; init; } = "bob";

    public string Horn { get; init; } = "stub";

    public string Gaze { get; init; } = "big";

    public string Mouth { get; init; } = "smile";

    public string Outfit { get; init; } = "yukata";

    public string Motif { get; init; } = "dots";

    public string Hat { get; init; } = "none";

    public string Halo { get; init; } = "none";

    public string Item { get; init; } = "none";

    public string Pose { get; init; } = "down";

    public string Tail { get; init; } = "none";

    internal bool HasFur => Belly is not null;

    internal bool IsHuman => Kind is "imp" or "bone" or "sprout" or "fin" or "moth";

    internal (string Main, string Accent, string Trim) Colours
        => Cloths.TryGetValue(Cloth, out var colours) ? colours : throw Unknown("cloth", Cloth);

    internal string Main => Colours.Main;

    internal string Accent => Colours.Accent;

    internal string Trim => Colours.Trim;

    /// <summary>The fault of a word that nobody can draw.</summary>
    internal static InvalidDataException Unknown(string part, string name) => new($"No figure can have the {part} \"{name}\".");
}
