using Vivevu.Engine;
using Vivevu.Rules.Features;

namespace Vivevu.Garden;

/// <summary>The goldfish on top of a stem, or the bud that it is as a fry. It wags, paddles and pulls faces.</summary>
public sealed class GoldFishPatternManager : Node
{
    private readonly Sprite tail;
    private readonly Sprite colorFish;
    private readonly Sprite[] pattern;
    private readonly Sprite marks;
    private readonly Sprite fin;
    private readonly Sprite face;

    public GoldFishPatternManager()
    {
        tail = Add(new Sprite());
        colorFish = Add(new Sprite());
        pattern = [.. Enumerable.Range(0, GardenRules.PatternLayers).Select(_ => Add(new Sprite()))];
        marks = Add(new Sprite());
        fin = Add(new Sprite { Position = new(44, -26) });
        face = Add(new Sprite());
    }

    /// <summary>The name of a face's picture.</summary>
    public string Face
    {
        set => face.Source = value;
    }

    public void Show(TrainingManager.GoldfishParam plant)
    {
        var kind = plant.IsGrown ? GoldFishResourceManager.GetBodyColor(plant.improvement, plant.mutation_color) : null;

        (tail.Source, colorFish.Source, marks.Source, fin.Source) = kind is null
            ? ("goldfish_child_tail", "goldfish_child", null, null)
            : ($"{kind}_tail", $"{kind}_head", $"{kind}_marks", (string?)$"{kind}_fin");

        tail.Position = kind is null ? new(62, -10) : new(74, 0);

        for (var layer = 0; layer < pattern.Length; layer++)
        {
            var colour = plant.IsGrown ? plant.PatternColours[layer] : 0;
            pattern[layer].Source = GoldFishResourceManager.GetPatternColor(plant.improvement, layer, colour);
        }
    }

    /// <param name="beat">The phase of the wag.</param>
    /// <param name="droop">From 0, lively, to 1, where the tail hangs and the colours fade.</param>
    public void Move(float beat, float droop)
    {
        var swing = 1 - (0.7f * droop);
        tail.Rotation = (MathF.Sin(beat) * 9 * swing) - (30 * droop);
        tail.Scale = new(1 + (MathF.Cos(beat) * 0.07f * swing), 1);
        fin.Rotation = MathF.Sin(beat * 1.4f) * 16 * swing;
        colorFish.Grey = tail.Grey = marks.Grey = fin.Grey = 0.4f * droop;
    }
}
