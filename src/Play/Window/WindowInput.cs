/*
 * Feeds the game's Input from two sources: keys through MonoGame's window events, and mouse,
 * fingers, text and window changes through an SDL event watch. SDL calls the static Watch, which
 * finds the living object in active and hands the raw event to Take; Take reads its fields at the
 * byte offsets of SDL 2's event layouts. Mouse places are turned from window pixels into the
 * game's units through Screen, and PlaceChoices goes the other way for the text focus. Dispose
 * ends the watch.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>
/// Brings the window's events to the game as they happen. Asking for the mouse's state once a frame would miss
/// a click that is shorter than a frame, and would not know what an input method is working on.
/// </summary>
internal sealed unsafe class WindowInput : IDisposable
{
    private const uint WindowChanged = 0x200, TextComposed = 0x302, TextEntered = 0x303, LongTextComposed = 0x305;
    private const uint MouseMoved = 0x400, ButtonDown = 0x401, ButtonUp = 0x402, WheelTurned = 0x403;
    private const uint FingerDown = 0x700, FingerUp = 0x701, FingerMoved = 0x702;
    private const uint TouchScreenMouse = uint.MaxValue;
    private const byte LeftButton = 1, Minimized = 7, Restored = 9, FocusLost = 13;

    /// <summary>
    /// An unmanaged callback must be static and can't capture anything, so the object it serves is
    /// kept here; a newer one takes the place of an older.
    /// </summary>
    private static WindowInput? active;

    private readonly Input input;
    private readonly Screen screen;
    private readonly List<long> fingers = [];
    private Vector2 mouse;
    /// <summary>
    /// Whether the latest left press came from a touch screen; TakeFinger needs it to tell such
    /// fingers from those on a touch pad.
    /// </summary>
    private bool isTouchScreen;
    private long? secondFinger;

    public WindowInput(GameWindow window, Input input, Screen screen)
    {
        this.input = input;
        this.screen = screen;
        window.KeyDown += (_, key) => input.PressKey(key.Key);
        window.KeyUp += (_, key) => input.ReleaseKey(key.Key);
        input.FocusChanged += PlaceChoices;
        active = this;
        Sdl.AddEventWatch(&Watch, 0);
    }

    public bool IsMinimized { get; private set; }

    public void Dispose()
    {
        Sdl.RemoveEventWatch(&Watch, 0);
        active = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Watch(nint data, byte* happened)
    {
        active?.Take(happened);
        return 1;
    }

    private void Take(byte* happened)
    {
        switch (*(uint*)happened)
        {
            case WindowChanged when happened[12] is Minimized or Restored:
                IsMinimized = happened[12] == Minimized;
                break;

            case WindowChanged when happened[12] == FocusLost:
                LetGo();
                break;

            case MouseMoved:
                mouse = PlaceAt(happened);
                input.MovePointer(mouse);
                break;

            case ButtonDown when happened[16] == LeftButton:
                isTouchScreen = *(uint*)(happened + 12) == TouchScreenMouse;
                input.PressPointer(PlaceAt(happened));
                break;

            case ButtonUp when happened[16] == LeftButton:
                input.ReleasePointer(PlaceAt(happened));
                break;

            case FingerDown or FingerUp or FingerMoved:
                // SDL gives a finger's place as shares of the window counted from the top, while
                // the game counts upwards: 0.25 from the top becomes 0.75.
                TakeFinger(*(uint*)happened, *(long*)(happened + 16), new Vector2(*(float*)(happened + 24), 1 - *(float*)(happened + 28)));
                break;

            case WheelTurned:
                // The wheel's event is read only for its turn, so the place comes from the last
                // mouse move.
                input.TurnWheel(mouse, *(int*)(happened + 20));
                break;

            case TextEntered when Marshal.PtrToStringUTF8((nint)happened + 12) is { Length: > 0 } text:
                input.Type(text);
                break;

            case TextComposed:
                // Empty text passes here, unlike typed text, since it tells that nothing is being
                // composed any more.
                input.Compose(Marshal.PtrToStringUTF8((nint)happened + 12) ?? "");
                break;

            // Here the text lies elsewhere, and is ours to free.
            case LongTextComposed:
                var words = *(nint*)(happened + 16);
                input.Compose(Marshal.PtrToStringUTF8(words) ?? "");
                Sdl.Free(words);
                break;
        }
    }

    /// <summary>Whatever is released from here on is released in another window.</summary>
    private void LetGo()
    {
        input.CancelPress();
        input.LiftSecondFinger();
        fingers.Clear();
        secondFinger = null;
    }

    /// <summary>The first finger comes as the mouse. Fingers that rest on a touch pad are reported too, and don't count.</summary>
    private void TakeFinger(uint kind, long finger, Vector2 shareOfWindow)
    {
        if (kind == FingerDown)
        {
            fingers.Add(finger);

            // Only the finger that makes it two counts. If the first one lifts and another lands,
            // there are two again, but ??= keeps the finger already followed.
            if (isTouchScreen && fingers.Count == 2)
                secondFinger ??= finger;
        }
        else if (kind == FingerUp)
        {
            fingers.Remove(finger);
        }

        if (finger != secondFinger)
            return;

        if (kind == FingerUp)
        {
            secondFinger = null;
            input.LiftSecondFinger();
        }
        else
        {
            input.PlaceSecondFinger(screen.View.Min + (shareOfWindow * screen.View.Size));
        }
    }

    /// <summary>
    /// Move and button events keep x and y at the same offsets, so one reader serves both.
    /// </summary>
    private Vector2 PlaceAt(byte* happened) => screen.ToWorld(new Vector2(*(int*)(happened + 20), *(int*)(happened + 24)));

    /// <summary>Lets an input method show its choices beside the text.</summary>
    private void PlaceChoices(IKeyboardFocus? focus)
    {
        if (focus?.TextPlace is not { } box)
            return;

        // SDL wants the upper left corner in pixels, hence Top and not Bottom.
        var corner = screen.ToPixel(new Vector2(box.Left, box.Top));
        var size = box.Size * screen.PixelsPerUnit;
        Sdl.SetTextPlace(new((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y));
    }
}
