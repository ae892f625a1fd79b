using System.Collections;
using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

/// <summary>The driver's commands, told frame by frame: whoever plays them moves the world on after each step.</summary>
public sealed class DriverSteps(Driver driver)
{
    // Long enough for a press to be seen, and for an answer to begin.
    private const int PressFrames = 4;

    // A player waits for a moment until what they want to touch is there.
    private const float Patience = 2;

    private Vector2 reached;

    private Input Input => driver.World.Input;

    public IEnumerable Tap(string what) => Press(what, PressFrames);

    public IEnumerable Hold(string what, float seconds) => Press(what, Frames(seconds));

    public IEnumerable Drag(string from, string to, float seconds)
    {
        foreach (var frame in Reach(from))
            yield return frame;

        var start = reached;

        foreach (var frame in Reach(to))
            yield return frame;

        var end = reached;
        var frames = Math.Max(Frames(seconds), 2);
        Input.PressPointer(start);
        yield return null;

        for (var frame = 1; frame <= frames; frame++)
        {
            Input.MovePointer(Vector2.Lerp(start, end, (float)frame / frames));
            yield return null;
        }

        Input.ReleasePointer(end);
        yield return null;
    }

    public IEnumerable Wheel(string what, float notches)
    {
        foreach (var frame in Reach(what))
            yield return frame;

        Input.TurnWheel(reached, notches);
        yield return null;
    }

    public IEnumerable Type(string text)
    {
        if (Input.Focus is null)
            throw new DriveException("There is nothing to type into. Tap a text field first.");

        Input.Type(text);
        yield return null;
    }

    public IEnumerable Back()
    {
        Input.PressKey(Keys.Escape);
        yield return null;
        Input.ReleaseKey(Keys.Escape);
        yield return null;
        yield return null;
    }

    public IEnumerable Wait(float seconds)
    {
        for (var frame = Frames(seconds); frame > 0; frame--)
            yield return null;
    }

    public IEnumerable Until(string what, float seconds)
    {
        for (var frame = Frames(seconds); !driver.Sees(what); frame--)
        {
            if (frame <= 0)
                throw new DriveException($"\"{what}\" didn't show within {seconds} s. There is {driver.Sight.Tell()}.");

            yield return null;
        }
    }

    public IEnumerable Expect(string what)
    {
        if (!driver.Sees(what))
            throw new DriveException($"\"{what}\" doesn't show. There is {driver.Sight.Tell()}.");

        yield break;
    }

    /// <summary>Plays on while something holds, and fails if it doesn't end.</summary>
    /// <param name="trouble">What to tell then: "The scene didn't open".</param>
    public static IEnumerable While(Func<bool> holds, string trouble, float seconds = 60)
    {
        for (var frame = Frames(seconds); holds(); frame--)
        {
            if (frame <= 0)
                throw new DriveException($"{trouble} within {seconds} s.");

            yield return null;
        }
    }

    private static int Frames(float seconds) => (int)MathF.Round(seconds / GameTime.Step);

    /// <summary>Finds what somebody wants to touch, and notes its place.</summary>
    private IEnumerable Reach(string what)
    {
        for (var frame = Frames(Patience); driver.Locate(what, out reached) is { } trouble; frame--)
        {
            if (frame <= 0)
                throw new DriveException(trouble);

            yield return null;
        }
    }

    private IEnumerable Press(string what, int frames)
    {
        foreach (var frame in Reach(what))
            yield return frame;

        var place = reached;
        Input.MovePointer(place);
        Input.PressPointer(place);

        for (var frame = 0; frame < frames; frame++)
            yield return null;

        Input.ReleasePointer(place);
        yield return null;
        yield return null;
    }
}
