namespace Vivevu.Engine;

/// <summary>Chooses a number from 0 up by a handle that slides from left to right.</summary>
public class Slider : Node
{
    private float value;

    public Slider()
    {
        Touch.TakesDrag = static way => Math.Abs(way.X) > Math.Abs(way.Y);
        Touch.Clicked = Follow;
        Touch.DragBegan = Follow;
        Touch.Dragged = Follow;
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Value = this.value;
        }
    }

    = 1;

    /// <summary>Only whole numbers can be chosen.</summary>
    public bool IsWhole { get; init; }

    public float Value
    {
        get => value;
        set
        {
            var allowed = Math.Clamp(IsWhole ? MathF.Round(value) : value, 0, Math.Max(0, Max));

            if (allowed == this.value)
                return;

            this.value = allowed;
            Changed?.Invoke(allowed);
        }
    }

    public Action<float>? Changed { get; set; }

    /// <summary>Reaches from the left end to the place of the value.</summary>
    public Node? Bar
    {
        get;
        init
        {
            field = value;

            if (value is not null)
                Add(value).Anchor = value.Pivot = Corner.Left;
        }
    }

    /// <summary>Stands at the place of the value, within the slider's width.</summary>
    public Node? Handle
    {
        get;
        init
        {
            field = value;

            if (value is not null)
                Add(value);
        }
    }

    /// <summary>The value as a share from 0 to 1.</summary>
    public float Share => Max > 0 ? value / Max : 0;

    private float HandleWidth => Handle?.Size.X ?? 0;

    public override void LateUpdate(float seconds) => ShowValue();

    protected override void OnEnabled() => ShowValue();

    private void ShowValue()
    {
        var place = Rect.Left + (HandleWidth / 2) + (Share * (Size.X - HandleWidth));

        if (Handle is { } handle)
            handle.LocalPosition = new Vector2(place, handle.LocalPosition.Y);

        if (Bar is { } bar)
            bar.Size = new Vector2(place - Rect.Left, bar.Size.Y);
    }

    private void Follow(Pointer pointer)
    {
        var room = Math.Max(Size.X - HandleWidth, 1);
        var share = (ToLocal(pointer.Place).X - Rect.Left - (HandleWidth / 2)) / room;
        Value = Max * Math.Clamp(share, 0, 1);
    }
}
