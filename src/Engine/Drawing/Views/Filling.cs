namespace Vivevu.Engine;

/// <summary>Where a partly filled picture begins: bars grow from an edge, round gauges from the top.</summary>
public enum Filling
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Clockwise,
    CounterClockwise,
}
