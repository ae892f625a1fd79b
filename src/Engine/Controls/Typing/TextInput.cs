using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

/// <summary>
/// A line or more that the player writes into, with an input method too. Put it on a picture of a field; it shows the
/// text, the caret and the selection, and moves a long text along.
/// </summary>
public class TextInput : ClipFrame, IKeyboardFocus
{
    private readonly TextEditor editor = new();
    private readonly EditedText shown;
    private string composing = "";

    public TextInput(float fontSize = 27)
    {
        Children =
        [
            Hint = new Label("", fontSize) { Anchor = Corner.Left, Pivot = Corner.Left, Alpha = 0.5f },
            shown = new EditedText(editor, fontSize),
        ];

        Touch.Down = BeginSelecting;
        Touch.Dragged = pointer => editor.MoveTo(shown.PlaceAt(pointer.Place), selects: true);
        Touch.TakesDrag = way => HasFocus && Math.Abs(way.X) > Math.Abs(way.Y);
        Touch.Clicked = _ => Focus();
    }

    /// <summary>Shown while there is no text.</summary>
    public Label Hint { get; }

    public string Text
    {
        get => editor.Text;
        set => editor.SetText(value);
    }

    /// <summary>The most UTF-16 units that the text can have.</summary>
    public int MaxLength
    {
        get => editor.MaxLength;
        set => editor.MaxLength = value;
    }

    /// <summary>The text breaks at the field's width, and Enter begins a new line.</summary>
    public bool HasLines
    {
        get => editor.HasLines;
        init
        {
            editor.HasLines = value;
            Hint.Anchor = Hint.Pivot = value ? Corner.TopLeft : Corner.Left;
            shown.HangOn(Hint.Anchor);
        }
    }

    /// <summary>Shows dots for letters, as for a password.</summary>
    public bool IsSecret
    {
        get => shown.IsSecret;
        init => shown.IsSecret = value;
    }

    /// <inheritdoc cref="TextEditor.Validate"/>
    public Func<string, int, char, char>? Validate
    {
        get => editor.Validate;
        set => editor.Validate = value;
    }

    public Color TextColour
    {
        get => shown.Letters.Tint;
        set => shown.Letters.Tint = Hint.Tint = value;
    }

    /// <summary>Raised after each change that the player makes.</summary>
    public Action<string>? Changed { get; set; }

    public bool HasFocus => World?.Input.Focus == this;

    public override string? Words => shown.Seen;

    Box IKeyboardFocus.TextPlace => shown.CaretInWorld;

    public void Focus()
    {
        if (World is { } world)
            world.Input.Focus = this;
    }

    public override void Update(float seconds)
    {
        if (!HasFocus)
            return;

        var input = World!.Input;
        var place = input.Pointer.Place;

        // The popup that a double tap has opened begins with its field.
        if (input.Pointer.WentDown && !input.LastTap.Blocks(place) && input.FindAt(place)?.Above<TextInput>() != this)
            input.Focus = null;
    }

    public override void LateUpdate(float seconds)
    {
        shown.Show(composing, HasFocus, Size);
        Hint.IsActive = shown.Letters.Text.Length == 0;
    }

    void IKeyboardFocus.Type(string text) => Edit(() => editor.Insert(text));

    void IKeyboardFocus.Compose(string text)
    {
        composing = text;
        shown.RestartBlink();
    }

    void IKeyboardFocus.Press(Keys key, bool withShift, bool withControl)
    {
        // The input method uses the keys for itself.
        if (composing.Length > 0)
            return;

        if (withControl)
        {
            PressWithControl(key);
            return;
        }

        switch (key)
        {
            case Keys.Left or Keys.Right:
                editor.Step(key == Keys.Left ? -1 : 1, withShift);
                break;

            case Keys.Up or Keys.Down when HasLines:
                editor.MoveTo(shown.PlaceInNextLine(up: key == Keys.Up ? 1 : -1), withShift);
                break;

            case Keys.Home or Keys.Up:
                editor.MoveTo(0, withShift);
                break;

            case Keys.End or Keys.Down:
                editor.MoveTo(Text.Length, withShift);
                break;

            case Keys.Back or Keys.Delete:
                Edit(() => editor.Delete(forward: key == Keys.Delete));
                break;

            case Keys.Enter when HasLines:
                Edit(() => editor.Insert("\n"));
                break;

            case Keys.Enter:
                World!.Input.Focus = null;
                break;
        }

        shown.RestartBlink();
    }

    void IKeyboardFocus.LoseFocus() => composing = "";

    private void PressWithControl(Keys key)
    {
        var clipboard = World!.Input.Clipboard;

        switch (key)
        {
            case Keys.A:
                editor.SelectAll();
                break;

            case Keys.C or Keys.X when editor.SelectionLength > 0 && !IsSecret:
                clipboard.Text = editor.Selected;

                if (key == Keys.X)
                    Edit(() => editor.Delete(forward: true));

                break;

            case Keys.V:
                Edit(() => editor.Insert(clipboard.Text));
                break;
        }
    }

    private void Edit(Action change)
    {
        var before = Text;
        change();
        composing = "";
        shown.RestartBlink();

        if (Text != before)
            Changed?.Invoke(Text);
    }

    private void BeginSelecting(Pointer pointer)
    {
        if (HasFocus)
            editor.MoveTo(shown.PlaceAt(pointer.Place), selects: false);

        shown.RestartBlink();
    }
}
