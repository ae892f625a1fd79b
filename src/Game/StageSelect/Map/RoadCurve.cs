using Vivevu.Rules.Tables;

namespace Vivevu.StageSelect;

/// <summary>A smooth curve through a chapter's stages, which follows the road drawn on the map.</summary>
public sealed class RoadCurve(IEnumerable<StageTable.StagePosition> stages)
{
    // A stage's place is the upper left corner of its button.
    private static readonly Vector2 middle = new(85, -70);

    private readonly Vector2[] places = [.. stages.Select(PlaceOf)];

    /// <summary>The place of the last stage.</summary>
    public int End => places.Length - 1;

    /// <summary>The middle of a stage's disc, seen from the map's upper left corner.</summary>
    public static Vector2 PlaceOf(StageTable.StagePosition stage) => new Vector2(stage.position_x, -stage.position_y) + middle;

    /// <summary>A place on the road: 0 is the first stage, 1.5 lies between the second and the third.</summary>
    public Vector2 At(float index)
    {
        if (places.Length == 0)
            return Vector2.Zero;

        var from = Math.Clamp((int)index, 0, places.Length - 1);
        return Vector2.CatmullRom(Stage(from - 1), Stage(from), Stage(from + 1), Stage(from + 2), index - from);
    }

    private Vector2 Stage(int number) => places[Math.Clamp(number, 0, places.Length - 1)];
}
