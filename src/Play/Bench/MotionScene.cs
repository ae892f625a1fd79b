/*
 * Shows eight figures, each held in one state, below a sequence of effects read from text files.
 * The constructor lays out the page, OnStarted runs a loop that brings the figures back to their
 * states, and Update replaces the effect whenever its time is up. Taps on the page share that
 * timer: they only push the age to its limit, and Update does the change.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>
/// All that moves, on one page: figures in each of their states, scenery, and one effect after another.
/// Tap a figure to please it, and the night above to go on to the next effect.
/// </summary>
[Scene("Motion")]
public sealed class MotionScene : SceneInitializeBase
{
    private const float EffectTime = 2.5f;

    private static readonly string[] states =
    [
        "01_wait_common", "02_walk", "02_kamae_common", "03_hit_common",
        "04_clear_common", "05_clear_chara", "06_gameover_common", "damage",
    ];

    private readonly (string Name, string Text)[] effects = ReadEffects();
    private readonly List<(Figure Figure, string State)> figures = [];
    private readonly Label title;
    private MotionPlayer? effect;
    /// <summary>
    /// Starts at the limit, so the first effect appears as soon as the scene has finished starting,
    /// without a wait of 2.5 seconds.
    /// </summary>
    private float age = EffectTime;
    private int next;

    public MotionScene()
    {
        ShippedPictures.Use("background_title", "board", "draw", "skill", "items", "mixing_shop", "mission_tree");
        Children =
        [
            new Sprite("background_title") { FillsParent = true },
            new Panel { FillsParent = true, Tint = Palette.Night * 0.6f },
            new Motes(),
            title = new Label("", 26) { Anchor = Corner.Top, Position = new(0, -170), Outline = Palette.Ink },
        ];

        for (var i = 0; i < 5; i++)
            Add(new Lantern { Anchor = Corner.Top, Position = new((i - 2) * 150, 0), Scale = new(0.7f) });

        // Two rows of four: i = 5 gives column 1 of the lower row, at 95 + 187 = 282 across and 60
        // up, with character 6.
        for (var i = 0; i < states.Length; i++)
            Place(states[i], character: i + 1, new(95 + (i % 4 * 187), i < 4 ? 320 : 60));

        Touch.Clicked = _ => age = EffectTime;
    }

    public override void Update(float seconds)
    {
        age += seconds;

        // The check for no effects also keeps the remainder below from dividing by zero.
        if (!isFinished || age < EffectTime || effects.Length == 0)
            return;

        age = 0;
        effect?.Destroy();
        // The counter keeps rising and the remainder wraps it: three effects go 0, 1, 2, 0.
        var (name, text) = effects[next++ % effects.Length];
        title.Text = name;
        // An effect's picture goes by the effect's file name in lower case.
        ShippedPictures.Use(name.ToLowerInvariant());
        effect = Add(new MotionPlayer(MotionReader.Read(name, text)) { Position = new(0, 190), Scale = new(0.8f) });
    }

    protected override IEnumerator IEInitScene()
        => AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Gacha, "background_gacha");

    protected override void OnStarted() => Run(Repeat());

    private void Place(string state, int character, Vector2 place)
    {
        ShippedPictures.Use($"skin_sd_{character:0000}_0001", $"bubble_color_{character:0000}");
        var figure = Add(new Figure(character) { Anchor = Corner.BottomLeft, Position = place, Scale = new(0.5f) });
        figure.Touch.Clicked = _ => figure.Hop();
        figures.Add((figure, state));
        Add(new Label(state, 19) { Anchor = Corner.BottomLeft, Position = place - new Vector2(0, 24), Outline = Palette.Ink });
    }

    private IEnumerator Repeat()
    {
        while (true)
        {
            foreach (var (figure, state) in figures)
            {
                // A figure still in its state is left alone, so its motion isn't restarted every
                // three seconds; one that has left it fades back.
                if (figure.State != state)
                    figure.Play(state, fade: 0.2f);
            }

            yield return Wait.Seconds(3);
        }
    }

    /// <summary>From the sources, so that a change shows without a build of the content.</summary>
    private static (string Name, string Text)[] ReadEffects()
    {
        // Climbs from the program's folder towards the root and takes the nearest parent that has
        // content/effects. Finding none gives an empty list, and the page then shows figures only.
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place is not null; place = place.Parent)
        {
            if (Path.Combine(place.FullName, "content", "effects") is var folder && Directory.Exists(folder))
                return [.. Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories)
                    .Order()
                    .Select(file => (Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)))];
        }

        return [];
    }
}
