/*
 * Draws an option's face and label from two states, chosen and pressed. A tap plays the sound and
 * runs the callback but leaves IsChosen alone; the owner sets that, and the setter redraws at
 * once.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>One of several options. The chosen one is golden.</summary>
public sealed class OptionButton : SoundButton
{
    private readonly Sprite face;
    private readonly Label label;

    public OptionButton(string text, Action clicked)
        : base(clicked)
    {
        Size = new(160, 76);
        face = Add(new Sprite("button_plain") { FillsParent = true });
        label = Add(new Label(text, TextStyles.Body)
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.TopRight,
            SizeDelta = new(-26, -12),
            Position = new(0, 3),
        });
    }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    protected override void ShowState()
    {
        // Two states make four pictures: chosen and pressed, for example, gives
        // "button_gold_down".
        face.Source = (IsChosen ? "button_gold" : "button_plain") + (IsPressed ? "_down" : "");
        label.Position = new Vector2(0, IsPressed ? -3 : 3);
        label.Alpha = IsChosen ? 1 : 0.75f;
    }
}
