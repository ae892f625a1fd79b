using Vivevu.Rules.Puzzle;

namespace Vivevu.Server.Tables;

/// <summary>An event. It runs for so many days and then starts over, with all progress reset.</summary>
/// <param name="Units">The bonus units. This list and the next two have five places each; an empty one is 0.</param>
/// <param name="Rates">The rate of each bonus unit, in tenths.</param>
public sealed record EventRow(
    int Id, EventType Type, string Title, int Days, string Banner, string MainPic, int[] Units, int[] Rates, int[] Items);
