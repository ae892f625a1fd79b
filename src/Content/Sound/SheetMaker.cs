using System.Collections.Concurrent;
using Vivevu.Content.Sound.Effects;
using Vivevu.Content.Sound.Music;
using Vivevu.Content.Sound.Voices;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Sound;

/// <summary>Gathers cues into sheets. Each cue is kept, so that a changed note costs one piece and not an hour of music.</summary>
public sealed class SheetMaker
{
    public const string Folder = "content/sound";

    private const int MostVoices = 250;
    private const int Variants = 6;

    private readonly Project project;
    private readonly ScoreLibrary library;
    private readonly ILookup<string, Recipe> recipes;
    private readonly CueMaker maker;
    private readonly ConcurrentDictionary<string, Lazy<CueSheetFile>> cues = new();

    public SheetMaker(Project project)
    {
        this.project = project;
        library = new ScoreLibrary(project.FullPath(Folder));
        recipes = Recipe.Read(project.FullPath($"{Folder}/effects.txt")).ToLookup(recipe => recipe.Sheet);
        maker = new CueMaker(library);
    }

    public IEnumerable<string> Pieces => library.Scores.Keys;
    public IEnumerable<string> EffectSheets => recipes.Select(sheet => sheet.Key);

    public CueSheetFile Music(IEnumerable<string> pieces) => Gather(pieces.Select(name => library.Scores[name]), score =>
    {
        string[] scores = [score.Name, .. library.LendersOf(score)];
        return Keep(score.Name, $"{Folder}/scores/{score.Name}.txt",
            ["Music", "Output"], [$"{Folder}/patterns.txt", .. scores.Order().Select(name => $"{Folder}/scores/{name}.txt")], () =>
                maker.Play(score));
    });

    public CueSheetFile Effects(string sheet, string name = "")
        => Gather(recipes[sheet].Where(recipe => recipe.Name.Contains(name)), recipe =>
        Keep($"{sheet} {recipe}", $"{Folder}/effects.txt", ["Effects", "Music", "Output", "Voices"], [], () => maker.Mix(recipe)));

    /// <summary>A character's voice answers to every number that a story or screen may call; similar occasions share a sound.</summary>
    public CueSheetFile Voices(Speaker speaker)
    {
        var sounds = new Dictionary<(Mood, int), ReadOnlyMemory<byte>>();
        var entries = new Dictionary<(Mood, int), CueEntry>();

        return CueSheetFile.Of(Enumerable.Range(0, MostVoices).Select(number =>
        {
            var key = (Mood: Speaker.MoodOf(number), Variant: number % Variants);

            if (!sounds.ContainsKey(key))
            {
                var (entry, ogg) = CueMaker.Say(speaker, key.Mood, key.Variant);
                (entries[key], sounds[key]) = (entry, ogg);
            }

            return (entries[key] with { Name = $"{speaker.Sheet}_{number:D4}" }, sounds[key]);
        }));
    }

    // Large jobs come first where they stand first, and the small ones fill the gaps.
    private static CueSheetFile Gather<T>(IEnumerable<T> sources, Func<T, CueSheetFile> make)
    {
        try
        {
            return CueSheetFile.Of(sources.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.FullyBuffered)
                .Select(make).ToList().Select(one => (one.Cues[0], one.Sound(one.Cues[0]))));
        }
        catch (AggregateException exception) when (exception.InnerExceptions.All(inner => inner is FaultException))
        {
            throw new FaultException([.. exception.InnerExceptions.SelectMany(inner => ((FaultException)inner).Faults).Distinct()]);
        }
    }

    // Two sheets may hold the same piece; it is still played only once.
    private CueSheetFile Keep(string key, string source, string[] code, string[] texts, Func<FinishedCue> make)
        => cues.GetOrAdd(key, _ => new Lazy<CueSheetFile>(() => CueSheetFile.Read(project.Keep(
            key, ["src/Content/Sound/CueMaker.cs", .. code.Select(folder => $"src/Content/Sound/{folder}"), $"{Folder}/band.txt", .. texts],
            () =>
            {
                try
                {
                    var (entry, ogg) = make();
                    return CueSheetFile.Of([(entry, ogg)]).Write();
                }
                catch (FormatException exception)
                {
                    throw new FaultException(source, 0, exception.Message);
                }
            })))).Value;
}
