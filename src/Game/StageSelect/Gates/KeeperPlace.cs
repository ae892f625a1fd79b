namespace Vivevu.StageSelect;

/// <summary>Finds a free place beside a gate for its keeper, wherever the road turns.</summary>
public static class KeeperPlace
{
    private const float Near = 112;
    private const float Far = 160;
    private const float Farthest = 236;
    private const float Edge = 80;
    private const float EnoughRoom = 130;

    // From a figure's feet to its middle, and to the star count below the keeper.
    private static readonly Vector2 body = new(0, 62);
    private static readonly Vector2 plate = new(0, -26);

    /// <param name="gate">The gate's middle on the map, y upwards.</param>
    /// <param name="waiting">The stage before the gate, where the player waits.</param>
    /// <param name="width">The map's width.</param>
    /// <returns>The ground under the keeper's feet, seen from the gate.</returns>
    public static Vector2 Find(Vector2 gate, Vector2 waiting, IEnumerable<Vector2> stages, float width)
    {
        Vector2[] taken = [waiting + MapMarker.StepAside(waiting, gate) + body, .. stages];

        return Candidates()
            .Where(spot => gate.X + spot.X >= Edge && gate.X + spot.X <= width - Edge)
            .MaxBy(spot => Math.Min(EnoughRoom, taken.Min(place => Distance(place - gate - spot))) - (spot.Length() / 4));

        static float Distance(Vector2 place) => Math.Min(Vector2.Distance(place, body), Vector2.Distance(place, plate));
    }

    private static IEnumerable<Vector2> Candidates()
        => from x in (float[])[Near, -Near, Far, -Far, Farthest, -Farthest]
           from y in (float[])[-100, -70, -40, -10, 20, 50]
           select new Vector2(x, y);
}
