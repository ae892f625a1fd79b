using Vivevu.Engine;
using Vivevu.Rules.Features;

namespace Vivevu.Garden;

/// <summary>A plant in its pot. It sways, blinks, droops when it was left alone, and grows before the player's eyes.</summary>
public sealed class PlantFigure : Node
{
    private const float Soil = 118;
    private const float StemHeight = 150;
    private const float HeadRadius = 82;

    // How fast and how far each breed sways.
    private static readonly (float Pace, float Degrees)[] manners = [(1.5f, 4), (1.9f, 4.5f), (2.4f, 3), (1.1f, 3), (1.2f, 6)];

    private readonly Node stalk;
    private readonly Node stem;
    private readonly (Sprite Leaf, float Turn)[] leaves;
    private readonly Node neck;
    private readonly GoldFishPatternManager head;
    private readonly Sprite dead;
    private TrainingManager.GoldfishParam? plant;
    private float shownSize;
    private float phase;
    private float droop;
    private float bounce;
    private float blinkIn = 2;
    private (string Face, float Seconds) mood;

    public PlantFigure()
    {
        stem = new Node { Children = [new Sprite("goldfish_stem")] };
        leaves = [Leaf(-6, 30, 34, 1), Leaf(8, 40, -52, 0.94f), Leaf(2, 90, 66, 0.66f)];
        neck = new Node { Children = [head = new GoldFishPatternManager()] };

        Children =
        [
            stalk = new Node { Name = "Goldfish", Position = new(0, Soil), Children = [stem, neck] },
            dead = new Sprite("goldfish_dead") { Name = "Dead", Position = new(-10, Soil) },
            new Sprite("goldfish_pot") { Scale = new(1.1f) },
        ];

        stalk.IsActive = dead.IsActive = false;
    }

    /// <summary>How far above the pot's foot the middle of the head is.</summary>
    public float HeadHeight => Soil + (StemHeight * StemScale) + (HeadScale * HeadRadius * 0.85f);

    public float Height => HeadHeight + (HeadScale * HeadRadius * 1.15f);

    // Even the smallest looks over the rim of its pot.
    private float StemScale => 0.3f + (ScaleOf(shownSize) * 2.4f);

    // The head grows more slowly than the stem: a young plant is mostly face.
    private float HeadScale => plant is { IsGrown: true } ? 0.62f + (StemScale * 0.54f) : 0.22f + (StemScale * 0.96f);

    /// <param name="shown">The frame's record.</param>
    /// <param name="grows">It stretches to its new size, instead of having it at once.</param>
    public void Show(TrainingManager.GoldfishParam shown, bool grows = false)
    {
        var (from, to) = (grows ? shownSize : shown.Stats.st_size, shown.Stats.st_size);
        plant = shown;
        stalk.IsActive = shown.IsAlive;
        dead.IsActive = shown.IsWithered;
        dead.Scale = new(0.8f + ScaleOf(to));
        head.Show(shown);
        shownSize = from;

        if (grows)
            this.Change(0.9f, share => shownSize = MathHelper.Lerp(from, to, share), Ease.OutBack).Delayed(0.25f);
        else
            droop = shown.IsDrooping ? 1 : 0;
    }

    public void Cheer(float seconds) => React("goldfish_face_joy", seconds);

    public void Sing() => React(plant is { IsDrooping: true } ? "goldfish_face_sad" : "goldfish_face_sing", 0.9f);

    public override void Update(float seconds)
    {
        if (plant is not { IsAlive: true })
            return;

        var (pace, degrees) = manners[plant.IsGrown ? GoldFishResourceManager.BreedOf(plant.improvement) : 1];
        var isHappy = mood is { Seconds: > 0, Face: "goldfish_face_joy" };
        mood.Seconds -= seconds;
        droop += ((plant.IsDrooping && !isHappy ? 1 : 0) - droop) * (1 - MathF.Exp(-4 * seconds));
        phase += seconds * (isHappy ? 5 : pace * (1 - (0.5f * droop)));

        stalk.Rotation = (MathF.Sin(phase) * degrees) + (13 * droop);
        stalk.Scale = new(1 + (0.16f * bounce), 1 - (0.2f * bounce) - (0.08f * droop));
        stem.Scale = new(0.45f + (StemScale * 0.5f), StemScale);
        neck.Position = new(4 * stem.Scale.X, StemHeight * StemScale);
        neck.Rotation = (MathF.Sin(phase - 0.9f) * degrees) + (24 * droop);
        neck.Scale = new(HeadScale * (1 + (MathF.Sin(phase * 1.7f) * 0.012f)));
        head.Position = new(0, HeadRadius * 0.85f);
        head.Move(phase * 2.3f, droop);
        head.Face = FaceNow(seconds);

        foreach (var (leaf, turn) in leaves)
            leaf.Rotation = (turn * (1 + (0.8f * droop))) + (MathF.Sin(phase + turn) * 6);
    }

    protected override void OnCreated() => phase = World!.LookRandom.NextSingle() * MathF.Tau;

    private static float ScaleOf(float size) => MathHelper.Lerp(0.1f, 0.75f, Math.Clamp(size / GardenRules.StatMax, 0, 1));

    private string FaceNow(float seconds)
    {
        if ((blinkIn -= seconds) < -0.13f)
            blinkIn = 2 + (World!.LookRandom.NextSingle() * 3);

        return mood.Seconds > 0 ? mood.Face
            : blinkIn < 0 ? "goldfish_face_blink"
            : droop > 0.5f ? "goldfish_face_sad" : "goldfish_face_calm";
    }

    private void React(string face, float seconds)
    {
        mood = (face, seconds);
        this.Change(0.8f, share => bounce = share, Ease.Punch);
    }

    private (Sprite, float) Leaf(float x, float y, float turn, float size)
        => (stem.Add(new Sprite("goldfish_leaf") { Position = new(x, y), Scale = new(size) }), turn);
}
