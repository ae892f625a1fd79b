namespace Vivevu.Engine;

/// <summary>
/// Remembers a tap for as long as a second one may belong to it. If the first has closed a popup, opened another page or begun a call,
/// the second wasn't meant for what lies under the finger then. Anywhere else a tap counts at once.
/// </summary>
internal sealed class LastTap(Func<Vector2, Node?> find)
{
    // Longer than between the two taps of the slowest double tap.
    private const float DoubleTapTime = 0.5f;

    // About the width of a fingertip on a phone.
    private const float Reach = 100;

    private Node? met;
    private Vector2 place;
    private Vector2 spot;
    private float age;
    private bool hasChanged;

    // Who taps on a neighbour in a carousel turns it, and may go on at the same place.
    private bool IsStillOpen => met is { IsLive: true } && find(met.ToWorld(spot)) == met;

    public void Note(Node node, Vector2 at) => (met, place, spot, age, hasChanged) = (node, at, node.ToLocal(at), 0, false);

    /// <summary>Whether a press here would be the second of a double tap whose first one has changed what lies here.</summary>
    public bool Blocks(Vector2 at)
        => met is not null && Vector2.Distance(at, place) < Reach && (hasChanged || !IsStillOpen);

    public void Advance(float seconds)
    {
        age += seconds;

        if (age >= DoubleTapTime)
            met = null;

        // A popup that has closed may come back as another question, with the same button at the same place.
        hasChanged |= met is not null && !IsStillOpen;
    }
}
