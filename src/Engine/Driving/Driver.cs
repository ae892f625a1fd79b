using System.Collections;
using System.Globalization;

namespace Vivevu.Engine;

/// <summary>
/// Plays the game as a player would: <c>new Driver(world).Tap("あそぶ").Until("ステージ 1")</c>.
/// Each command moves the world on until it is done, as fast as the machine can, and throws a
/// <see cref="DriveException"/> if it can't be done.
/// </summary>
/// <remarks>
/// The same commands as steps, which somebody else moves on frame by frame, are in <see cref="DriverSteps"/>.
/// </remarks>
public sealed class Driver(World world)
{
    public World World => world;

    public Sight Sight { get; } = new(world);

    /// <summary>Moves the game on by one frame, where more than its world has to move.</summary>
    public Action MoveOn { get; init; } = world.Step;

    private DriverSteps Steps => field ??= new DriverSteps(this);

    /// <summary>Presses and releases: a text, the name of a node, or a place such as "375,300".</summary>
    public Driver Tap(string what) => Play(Steps.Tap(what));

    public Driver Tap(float x, float y) => Play(Steps.Tap(FormattableString.Invariant($"{x},{y}")));

    public Driver Hold(string what, float seconds) => Play(Steps.Hold(what, seconds));

    public Driver Drag(string from, string to, float seconds = 0.3f) => Play(Steps.Drag(from, to, seconds));

    /// <summary>Turns the wheel over something by so many notches; up is positive.</summary>
    public Driver Wheel(string what, float notches) => Play(Steps.Wheel(what, notches));

    public Driver Type(string text) => Play(Steps.Type(text));

    /// <summary>Presses the back key.</summary>
    public Driver Back() => Play(Steps.Back());

    public Driver Wait(float seconds) => Play(Steps.Wait(seconds));

    /// <summary>Goes on as soon as a text or a node shows.</summary>
    public Driver Until(string what, float seconds = 10) => Play(Steps.Until(what, seconds));

    /// <summary>Whether a text or a node shows right now.</summary>
    public bool Sees(string what) => Sight.Find(what).Count > 0;

    /// <summary>Whether a tap would reach a text or a node right now.</summary>
    public bool CanTouch(string what) => Sees(what) && Locate(what, out _) is null;

    /// <summary>Moves the world on until the steps of a command are done.</summary>
    public Driver Play(IEnumerable steps)
    {
        foreach (var _ in steps)
            Step();

        return this;
    }

    /// <summary>One frame, as soon as all pending work is done.</summary>
    public void Step()
    {
        PendingWork.WaitForAll();
        MoveOn();
    }

    /// <summary>Finds the place that somebody means, if a finger can reach it. If not, it says why.</summary>
    internal string? Locate(string what, out Vector2 place)
    {
        if (ReadPlace(what) is { } given)
        {
            place = given;
            return null;
        }

        place = default;
        var found = Sight.Find(what);
        Node? inTheWay = null;

        foreach (var node in found)
        {
            place = node.ToWorld(node.Rect.Centre);
            var touched = world.Input.FindAt(place);

            if (touched is not null && (touched.IsAtOrAbove(node) || node.IsAtOrAbove(touched)))
            {
                return touched.Above<Button>() switch
                {
                    { IsEnabled: false } => $"\"{what}\" is switched off.",
                    null when node.Above<Button>() is { IsTouchable: false } => $"\"{what}\" takes no taps.",
                    _ when world.Input.LastTap.Blocks(place) => $"\"{what}\" has only just come under the finger.",
                    _ => null,
                };
            }

            inTheWay ??= touched;
        }

        return found.Count == 0 ? $"\"{what}\" doesn't show. There is {Sight.Tell()}."
            : inTheWay is null ? $"\"{what}\" shows, but can't be touched."
            : $"\"{what}\" is behind {inTheWay.Name}.";
    }

    private static Vector2? ReadPlace(string text)
    {
        if (text.Split(',') is not [var x, var y])
            return null;

        const NumberStyles Style = NumberStyles.Float;
        return float.TryParse(x, Style, CultureInfo.InvariantCulture, out var left)
            && float.TryParse(y, Style, CultureInfo.InvariantCulture, out var bottom) ? new Vector2(left, bottom) : null;
    }
}
