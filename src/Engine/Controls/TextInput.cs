/*
 * Joins an editor, which holds the text, caret and selection, to a label and three markers that
 * show them. Touches and keys only change the editor or the composed text; LateUpdate then
 * rebuilds label and markers from that state in each frame and shifts the line. Changes by the
 * player go through Edit, which raises Changed, while setting Text goes straight to the editor.
 * The editor counts places in UTF-16 units and the label counts letters, so PlaceAt and
 * LettersBefore translate between them.
 */
using Microsoft.Xna.Framework.Input;

namespace Vivevu.Engine;

/// <summary>
/// A line or more that the player writes into, with an input method too. Put it on a picture of a field; it shows the
/// text, the caret and the selection, and moves a long text along.
/// </summary>
public class TextInput : ClipFrame, IKeyboardFocus
{
    private const float BlinkTime = 0.5f;
    private const char Secret = '●';

    /// <summary>
    /// Owns the text, caret and selection; the nodes below only mirror it.
    /// </summary>
    private readonly TextEditor editor = new();
    private readonly Node line;
    private readonly Label shown;
    private readonly Marker caret;
    private readonly Marker selection;
    private readonly Marker composed;
    /// <summary>
    /// Shared by the calls of Mark and overwritten by each, so results must be copied out at once.
    /// </summary>
    private readonly List<Box> boxes = [];
    /// <summary>
    /// What the input method is still composing. It is shown at the caret but isn't part of Text.
    /// </summary>
    private string composing = "";
    /// <summary>
    /// Seconds since the last input; setting it to 0 makes the caret visible at once.
    /// </summary>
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
                    selection = new Marker { Tint = new(255, 200, 61) },
                    shown = new Label("", fontSize) { Pivot = Corner.Left, HasMarks = false },
                    composed = new Marker { Tint = new(240, 112, 46) },
                    caret = new Marker { Tint = new(240, 112, 46) },
                ],
            },
        ];
        // The first touch only gives focus, when it ends as a click; the caret moves only if the
        // field had focus already.
        Touch.Down = pointer => BeginSelecting(pointer);
        Touch.Dragged = pointer => editor.MoveTo(PlaceAt(pointer.Place), selects: true);
        // Only a sideways stroke in a focused field selects; others are left to whatever else
        // takes them.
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

    /// <summary>The text breaks at the field's width, and Enter begins a new line.</summary>
    public bool HasLines
    {
        get => editor.HasLines;
        init
        {
            // An initializer runs after the constructor, so the hint, line and label exist by now.
            editor.HasLines = value;
            Hint.Anchor = Hint.Pivot = line.Anchor = line.Pivot = shown.Pivot = value ? Corner.TopLeft : Corner.Left;
            shown.Align = value ? Corner.TopLeft : Corner.Left;
        }
    }

    /// <summary>Shows dots for letters, as for a password.</summary>
    public bool IsSecret { get; init; }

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

    public override string? Words => IsSecret ? new string(Secret, Text.Length) : Text;

    /// <summary>
    /// Before the first ShowText the caret has no box, so an empty one at the field's own place
    /// stands in.
    /// </summary>
    Box IKeyboardFocus.TextPlace
        => caret.Boxes is [var box, ..] ? box with { Min = caret.ToWorld(box.Min) } : new Box(WorldPosition, Vector2.Zero);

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

        // A touch on a child of this field still counts as inside, since the search goes up to the
        // TextInput around it. Hitting nothing gives null, which also ends the focus.
        if (input.Pointer.WentDown && input.FindAt(input.Pointer.Place)?.Above<TextInput>() != this)
            input.Focus = null;
    }

    public override void LateUpdate(float seconds) => ShowText();

    void IKeyboardFocus.Type(string text) => Edit(() => editor.Insert(text));

    void IKeyboardFocus.Compose(string text)
    {
        // The editor isn't touched, so Changed isn't raised for unfinished text.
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

            // Must come before the next two cases: without lines, Up and Down fall through to them
            // and act as Home and End.
            case Keys.Up or Keys.Down when HasLines:
                StepLine(key == Keys.Up ? 1 : -1, withShift);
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
                // Finished isn't raised here but in LoseFocus, so that each way of losing focus
                // reports alike.
                World!.Input.Focus = null;
                break;
        }

        age = 0;
    }

    void IKeyboardFocus.LoseFocus()
    {
        // Unfinished composition is dropped and doesn't reach Finished.
        composing = "";
        Finished?.Invoke(Text);
    }

    private void PressWithControl(Keys key)
    {
        var clipboard = World!.Input.Clipboard;

        switch (key)
        {
            case Keys.A:
                editor.SelectAll();
                break;

            // A secret text is never copied or cut, as the clipboard would reveal it.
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
        age = 0;

        // An edit that leaves the text as it was, such as one that the editor refuses, raises
        // nothing.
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
        shown.MaxWidth = HasLines ? Size.X - 6 : 0;
        // One dot for each UTF-16 unit keeps the caret's index valid in the dotted text too.
        shown.Text = (IsSecret ? new string(Secret, Text.Length) : Text).Insert(editor.Caret, composing);
        // Tests the shown text, not Text, so the hint also gives way to a composition in an empty
        // field.
        Hint.IsActive = shown.Text.Length == 0;

        // With "ab", the caret at 1 and "xyz" being composed, the label shows "axyzb": start is 1
        // and end is 4, so the bar lies under "xyz" and the caret stands behind it.
        var start = LettersBefore(editor.Caret);
        var end = start + Count(composing);
        Mark(caret, end, end, FontSize * 1.2f);
        Mark(composed, start, end, 3, FontSize * 0.6f);
        Mark(selection, LettersBefore(editor.SelectionStart),
            LettersBefore(editor.SelectionStart + editor.SelectionLength), FontSize * 1.3f);

        // Needs a box even for the empty range that was marked for the caret.
        var place = caret.Boxes[0];
        caret.Boxes[0] = place with { Size = new(3, place.Size.Y) };
        // Visible for the first half of each second.
        caret.IsActive = HasFocus && age % (BlinkTime * 2) < BlinkTime;
        composed.IsActive = composing.Length > 0;
        selection.IsActive = HasFocus && editor.SelectionLength > 0;
        KeepInSight(place);
    }

    /// <summary>A long text moves along so that the caret stays in sight, and no further.</summary>
    private void KeepInSight(Box place)
    {
        if (HasLines)
        {
            var height = FontSize * shown.LineSpacing;
            var top = -place.Centre.Y - (height / 2);
            line.Position = new Vector2(0, Math.Max(Math.Max(Math.Min(line.Position.Y, top), top + height - Size.Y), 0));
            return;
        }

        var room = Size.X - 6;
        // The range puts the caret between the left edge and room. The inner Max keeps the upper
        // limit from falling below the lower one in a very narrow field, where Clamp would throw.
        var left = Math.Clamp(line.Position.X, -place.Left, Math.Max(room - place.Left, -place.Left));
        // Prevents a gap behind the text: with room 200, a text of 300 and the caret at its end,
        // the line stands at -100. Without focus it returns to its beginning.
        var least = Math.Min(room - shown.TextSize.X, 0);
        line.Position = new Vector2(HasFocus ? Math.Clamp(left, least, 0) : 0, 0);
    }

    /// <summary>Lays bars of some height over letters, or below their middle.</summary>
    private void Mark(Marker marker, int start, int end, float height, float below = 0)
    {
        shown.FindBoxes(start, end, boxes);
        marker.Boxes.Clear();

        foreach (var box in boxes)
        {
            // An empty text has no height of its own.
            var middle = HasLines && shown.Text.Length == 0 ? FontSize * -0.7f : box.Centre.Y;
            marker.Boxes.Add(new Box(new(box.Left, middle - below - (height / 2)), new(box.Size.X, height)));
        }
    }

    private void StepLine(int up, bool selects)
    {
        // Y grows upwards, so 1 aims at the line above; the letter gap nearest that point becomes
        // the new place.
        var place = caret.Boxes[0].Centre + new Vector2(0, up * FontSize * shown.LineSpacing);
        editor.MoveTo(PlaceAt(shown.ToWorld(place)), selects);
    }

    /// <summary>
    /// Turns a point into an index for the editor. In "a😀b", two letters before the gap give 1 + 2
    /// = 3. The length check keeps a gap past the end within the text.
    /// </summary>
    private int PlaceAt(Vector2 worldPlace)
    {
        var place = 0;

        // Characters of two units are one letter.
        for (var letters = shown.FindGap(shown.ToLocal(worldPlace)); letters > 0 && place < Text.Length; letters--)
            place += char.IsHighSurrogate(Text[place]) ? 2 : 1;

        return place;
    }

    private int LettersBefore(int place) => Count(Text.AsSpan(0, place));

    /// <summary>
    /// Counts runes, so a surrogate pair is one letter, matching the steps in PlaceAt.
    /// </summary>
    private static int Count(ReadOnlySpan<char> text)
    {
        var letters = 0;

        foreach (var _ in text.EnumerateRunes())
            letters++;

        return letters;
    }

    /// <summary>Bars behind or below letters.</summary>
    private sealed class Marker : Node
    {
        public List<Box> Boxes { get; } = [];

        public override void Draw(Canvas canvas)
        {
            foreach (var box in Boxes)
                canvas.Fill(box, Tint);
        }
    }
}
