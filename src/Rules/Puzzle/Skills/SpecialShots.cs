using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>What the bubbles of skills and items do where they land.</summary>
internal static class SpecialShots
{
    public static IEnumerator IEFire(PazzleManager stage, PazzleBubble shot, PazzleBubble? struck) => PlayClock.Nothing;
}
