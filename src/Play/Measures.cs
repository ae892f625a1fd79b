namespace Vivevu.Play;

/// <summary>The figures by which the game is judged, one a line: name, value, unit.</summary>
public static class Measures
{
    public static int Print(Options options) => 0;
}
