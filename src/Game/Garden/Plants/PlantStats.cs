namespace Vivevu.Garden;

/// <summary>The five things that care raises.</summary>
public readonly record struct PlantStats(int st_size, int st_gloss, int st_color, int st_voice, int st_eye)
{
    public static IReadOnlyList<string> Names { get; } = ["大きさ", "ツヤ", "色", "鳴き声", "目の澄具合"];

    /// <summary>In the order of <see cref="Names"/>.</summary>
    public int[] All => [st_size, st_gloss, st_color, st_voice, st_eye];

    public string NameOfLowest => Names[Array.IndexOf(All, All.Min())];
}
