using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

/// <summary>
/// A line that the player writes into, with an input method too. Put it on a picture of a field; it shows the text,
/// the caret and the selection, and moves a long text along.
/// </summary>
public class TextInput : ClipFrame, IKeyboardFocus
{
    private const float BlinkTime = 0.5f;

    private readonly TextEditor editor = new();
    private readonly Node line;
    private readonly Label shown;
    private readonly Panel caret;
    private readonly Panel selection;
    private readonly Panel composed;
    private string composing = "";
    private float age;

    public TextInput(float fontSize = 27)
    {
        FontSize = fontSize;
        Children =
        [
            Hint = new Label("", fontSize) { Anchor = Corner.Left, Pivot = Corner.Left, Alpha = 0.5f },
            line = new Node
            {
                Anchor = Corner.Left,
                Pivot = Corner.Left,
                Children =
                [
                    selection = Bar(new(255, 200, 61), fontSize * 1.3f),
                    shown = new Label("", fontSize) { Anchor = Corner.Left, Pivot = Corner.Left, HasMarks = false },
                    composed = Bar(new(240, 112, 46), 3),
                    caret = Bar(new(240, 112, 46), fontSize * 1.2f),
                ],
            },
        ];
        composed.Position = new(0, fontSize * -0.6f);
        Touch.Down = pointer => BeginSelecting(pointer);
        Touch.Dragged = pointer => editor.MoveTo(PlaceAt(pointer.Place), selects: true);
        Touch.TakesDrag = way => HasFocus && Math.Abs(way.X) > Math.Abs(way.Y);
        Touch.Clicked = _ => Focus();
    }

    public float FontSize { get; }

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

    /// <inheritdoc cref="TextEditor.Validate"/>
    public Func<string, int, char, char>? Validate
    {
        get => editor.Validate;
        set => editor.Validate = value;
    }

    public Color TextColour
    {
        get => shown.Tint;
        set => shown.Tint = Hint.Tint = value;
    }

    /// <summary>Raised after each change that the player makes.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Raised when the player is done: with Enter, the back key, or by touching something else.</summary>
    public Action<string>? Finished { get; set; }

    public bool HasFocus => World?.Input.Focus == this;

    public override string? Words => Text;

    Box IKeyboardFocus.TextPlace
    {
        get
        {
            var place = caret.ToWorld(caret.Rect.Min);
            return new Box(place, caret.Size);
        }
    }

    public void Focus()
    {
        if (World is { } world)
            world.Input.Focus = this;
    }

    public override void Update(float seconds)
    {
        age += GameTime.Step;

        if (!HasFocus)
            return;

        var input = World!.Input;

        if (input.Pointer.WentDown && input.FindAt(input.Pointer.Place)?.Above<TextInput>() != this)
            input.Focus = null;
    }

    public override void LateUpdate(float seconds) => ShowText();

    void IKeyboardFocus.Type(string text) => Edit(() => editor.Insert(text));

    void IKeyboardFocus.Compose(string text)
    {
        composing = text;
        age = 0;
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

            case Keys.Home or Keys.Up:
                editor.MoveTo(0, withShift);
                break;

            case Keys.End or Keys.Down:
                editor.MoveTo(Text.Length, withShift);
                break;

            case Keys.Back or Keys.Delete:
                Edit(() => editor.Delete(forward: key == Keys.Delete));
                break;

            case Keys.Enter:
                World!.Input.Focus = null;
                break;
        }

        age = 0;
    }

    void IKeyboardFocus.LoseFocus()
    {
        composing = "";
        Finished?.Invoke(Text);
    }

    private static Panel Bar(Color colour, float height) => new()
    {
        Anchor = Corner.Left,
        Pivot = Corner.Left,
        Tint = colour,
        Size = new(3, height),
        IsActive = false,
    };

    private void PressWithControl(Keys key)
    {
        var clipboard = World!.Input.Clipboard;

        switch (key)
        {
            case Keys.A:
                editor.SelectAll();
                break;

            case Keys.C or Keys.X when editor.SelectionLength > 0:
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
        age = 0;

        if (Text != before)
            Changed?.Invoke(Text);
    }

    private void BeginSelecting(Pointer pointer)
    {
        if (HasFocus)
            editor.MoveTo(PlaceAt(pointer.Place), selects: false);

        age = 0;
    }

    private void ShowText()
    {
        shown.Text = Text.Insert(editor.Caret, composing);
        Hint.IsActive = shown.Text.Length == 0;

        var start = WidthOf(Text.AsSpan(0, editor.Caret));
        var end = start + WidthOf(composing);
        caret.IsActive = HasFocus && age % (BlinkTime * 2) < BlinkTime;
        Stretch(caret, end, 3);
        composed.IsActive = composing.Length > 0;
        Stretch(composed, start, end - start);
        selection.IsActive = HasFocus && editor.SelectionLength > 0;
        Stretch(selection, WidthOf(Text.AsSpan(0, editor.SelectionStart)), WidthOf(editor.Selected));

        // A long text moves along so that the caret stays in sight, and no further.
        var room = Size.X - 6;
        var left = Math.Clamp(line.Position.X, -end, Math.Max(room - end, -end));
        var least = Math.Min(room - shown.TextSize.X, 0);
        line.Position = new Vector2(HasFocus ? Math.Clamp(left, least, 0) : 0, 0);
    }

    private static void Stretch(Node bar, float start, float width)
    {
        bar.Position = new Vector2(start, bar.Position.Y);
        bar.Size = new Vector2(width, bar.Size.Y);
    }

    private int PlaceAt(Vector2 worldPlace)
    {
        var x = line.ToLocal(worldPlace).X;
        var place = 0;

        while (place < Text.Length && WidthOf(Text.AsSpan(0, place)) + (WidthOf(Text.AsSpan(place, 1)) / 2) < x)
            place++;

        return place;
    }

    private float WidthOf(ReadOnlySpan<char> text)
    {
        var width = 0f;

        foreach (var letter in text.EnumerateRunes())
            width += Fonts.Of(shown.Weight).Advance(letter.Value) * FontSize;

        return width;
    }
}
