namespace Vivevu.Content.Tables;

/// <summary>
/// Checks that all stages of a map can be seen and tapped. A chapter's map has two resting places: its lower part shows stages 1 to 8,
/// its upper part the others.
/// </summary>
public static class MapPath
{
    private const int Window = 1168, Lower = 905, Edge = 70, Left = 90, Right = 660;
    private const int InLowerPart = 8;
    private const double Nearest = 150, Farthest = 260;

    public static void Check(Row row, (int X, int Y)[] points, int count)
    {
        row.Must(points.Length == count, $"{points.Length} places for {count} stages.");

        for (var i = 0; i < points.Length; i++)
        {
            var top = count > InLowerPart && i < InLowerPart ? Lower : 0;
            var (x, y) = points[i];
            row.Must(x is >= Left and <= Right && y >= top + Edge && y <= top + Window - Edge, $"place {i + 1} lies outside the window.");

            for (var other = i + 1; other < points.Length; other++)
            {
                var distance = Math.Sqrt(Math.Pow(points[other].X - x, 2) + Math.Pow(points[other].Y - y, 2));
                row.Must(distance >= Nearest, $"places {i + 1} and {other + 1} are only {distance:0} apart.");
                row.Must(other > i + 1 || distance <= Farthest, $"it is {distance:0} from place {i + 1} to the next.");
            }
        }
    }
}
