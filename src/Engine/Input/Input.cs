using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

/// <summary>
/// All that the player does. The window and the test driver report to the same queue, which is worked off
/// at the start of each frame, so no input gets lost between two frames.
/// </summary>
public sealed class Input
{
    private readonly World world;
    private readonly TouchDispatcher touches;
    private readonly Queue<InputEvent> queue = new();
    private readonly HashSet<Keys> held = [];
    private IKeyboardFocus? focus;

    internal Input(World world)
    {
        this.world = world;
        touches = new TouchDispatcher(world, Pointer);
    }

    /// <summary>Raised when typing gets another goal, or none.</summary>
    public event Action<IKeyboardFocus?>? FocusChanged;

    public Pointer Pointer { get; } = new();

    /// <summary>Where another finger lies beside the <see cref="Pointer"/>, if one does. It presses nothing by itself.</summary>
    public Vector2? SecondFinger { get; private set; }

    /// <summary>Off, a second finger isn't noticed, and the first goes on as if it were alone.</summary>
    public bool IsMultiTouch { get; set; } = true;

    /// <summary>True in the one frame in which the second finger came down.</summary>
    public bool SecondWentDown { get; private set; }

    public int TouchCount => (Pointer.IsDown ? 1 : 0) + (SecondFinger is null ? 0 : 1);

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>Keeps the second tap of a double tap from what the first one has brought.</summary>
    internal LastTap LastTap => touches.LastTap;

    /// <summary>True in the frame in which the back key, Escape on a desktop, was released.</summary>
    public bool WentBack { get; private set; }

    /// <summary>What the player types into. The back key then only ends the typing.</summary>
    public IKeyboardFocus? Focus
    {
        get => focus;
        set
        {
            if (focus == value)
                return;

            var old = focus;
            focus = value;
            old?.LoseFocus();
            FocusChanged?.Invoke(value);
        }
    }

    /// <summary>The node that a touch at this place would meet, if any.</summary>
    public Node? FindAt(Vector2 place) => world.Root.FindTouched(place);

    public bool IsHeld(Keys key) => held.Contains(key);

    public void PressPointer(Vector2 place) => queue.Enqueue(new(InputKind.Press, place));

    public void MovePointer(Vector2 place) => queue.Enqueue(new(InputKind.Move, place));

    public void ReleasePointer(Vector2 place) => queue.Enqueue(new(InputKind.Release, place));

    /// <summary>Takes a press back, since its release may go to another window: it clicks nothing and never shows as <see cref="Pointer.WentUp"/>.</summary>
    public void CancelPress() => queue.Enqueue(new(InputKind.Cancel));

    /// <summary>Puts the second finger down, or moves it.</summary>
    public void PlaceSecondFinger(Vector2 place) => queue.Enqueue(new(InputKind.SecondFingerAt, place));

    public void LiftSecondFinger() => queue.Enqueue(new(InputKind.SecondFingerUp));

    public void TurnWheel(Vector2 place, float notches) => queue.Enqueue(new(InputKind.Wheel, place, notches));

    public void PressKey(Keys key) => queue.Enqueue(new(InputKind.KeyDown, Key: key));

    public void ReleaseKey(Keys key) => queue.Enqueue(new(InputKind.KeyUp, Key: key));

    public void Type(string text) => queue.Enqueue(new(InputKind.Text, Text: text));

    /// <inheritdoc cref="IKeyboardFocus.Compose"/>
    public void Compose(string text) => queue.Enqueue(new(InputKind.Compose, Text: text));

    internal void Advance()
    {
        WentBack = SecondWentDown = Pointer.WentDown = Pointer.WentUp = false;

        if (focus is Node { IsLive: false })
            Focus = null;

        // One change of the finger a frame: a click that is shorter than a frame still shows as a press and a release.
        while (queue.TryPeek(out var next) && !(IsFingerChange(next) && (Pointer.WentDown || Pointer.WentUp)))
        {
            queue.Dequeue();
            Try(next);
        }

        Try(null);
    }

    private static bool IsFingerChange(InputEvent next) => next.Kind is InputKind.Press or InputKind.Release or InputKind.Cancel;

    /// <summary>Handles one thing, or lets the time of a press go on; an error in a listener is the world's to report.</summary>
    private void Try(InputEvent? next)
    {
        try
        {
            if (next is { } given)
                Handle(given);
            else
                touches.Advance(GameTime.Step);
        }
        catch (Exception error)
        {
            if (!world.Report(error))
                throw;
        }
    }

    private void Handle(InputEvent next)
    {
        switch (next.Kind)
        {
            case InputKind.Press when !Pointer.IsDown:
                touches.Press(next.Place);
                break;

            // Of many moves in a frame only the last one counts.
            case InputKind.Move when !(queue.TryPeek(out var later) && later.Kind == InputKind.Move):
                touches.Move(next.Place);
                break;

            case InputKind.Release when Pointer.IsDown:
                touches.Release(next.Place);
                break;

            case InputKind.Cancel when Pointer.IsDown:
                touches.Cancel();
                break;

            case InputKind.SecondFingerAt when IsMultiTouch:
                SecondWentDown |= SecondFinger is null;
                SecondFinger = next.Place;
                break;

            case InputKind.SecondFingerAt or InputKind.SecondFingerUp:
                SecondFinger = null;
                break;

            case InputKind.Wheel:
                touches.Turn(next.Place, next.Notches);
                break;

            case InputKind.KeyDown:
                HandleKeyDown(next.Key);
                break;

            case InputKind.KeyUp:
                HandleKeyUp(next.Key);
                break;

            case InputKind.Text:
                focus?.Type(next.Text);
                break;

            case InputKind.Compose:
                focus?.Compose(next.Text);
                break;
        }
    }

    private void HandleKeyDown(Keys key)
    {
        held.Add(key);
        focus?.Press(
            key,
            IsHeld(Keys.LeftShift) || IsHeld(Keys.RightShift),
            IsHeld(Keys.LeftControl) || IsHeld(Keys.RightControl) || IsHeld(Keys.LeftWindows) || IsHeld(Keys.RightWindows));
    }

    private void HandleKeyUp(Keys key)
    {
        if (!held.Remove(key) || key != Keys.Escape)
            return;

        if (focus is not null)
            Focus = null;
        else
            WentBack = true;
    }
}
