namespace Vivevu.Rules.Bundles;

/// <summary>
/// Where the asset server keeps the files of a kind, and under which name it lists them. What isn't public is read by
/// the game server alone, or ships inside the game.
/// </summary>
public sealed record ContentKind(string Folder, string? CheckList = null, bool IsMedia = false, string Extension = "", bool IsPublic = true)
{
    public static readonly ContentKind
        Main = new("main/android/", "_checklist.crs"),
        Chara = new("res_character/android/", "_checklist.crs"),
        Gacha = new("res_gacha/android/", "_checklist.crs"),
        Table = new("tables/android/", "_checklist.crs"),
        Movie = new("movies/android/", "_movieCheckList", IsMedia: true, Extension: ".movie"),
        Sound = new("sound/android/", "_soundCheckList", IsMedia: true),
        Voice = new("voice/android/", "_soundCheckList", IsMedia: true),
        Stage = new("stages/android/"),
        Story = new("adv/"),
        Banner = new("pages/", Extension: ".png"),
        Data = new("tables/", IsPublic: false),
        Page = new("pages/", IsPublic: false),
        App = new("app/", IsPublic: false);

    /// <summary>Whether its files are <see cref="BundleFile"/>s, which the game opens by name.</summary>
    public bool IsBundle => CheckList is not null && !IsMedia;

    public static readonly IReadOnlyList<ContentKind> All =
    [
        Main, Chara, Gacha, Table, Movie, Sound, Voice, Stage, Story, Banner, Data, Page, App,
    ];
}
