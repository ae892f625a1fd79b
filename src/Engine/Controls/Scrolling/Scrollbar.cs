namespace Vivevu.Engine;

/// <summary>Shows which part of something is seen, and moves on by its handle.</summary>
public class Scrollbar : Node
{
    private float value;

    public Scrollbar()
    {
        Touch.Clicked = Follow;
        Touch.DragBegan = Follow;
        Touch.Dragged = Follow;
    }

    public bool IsVertical { get; init; }

    /// <summary>The seen part of the whole, from 0 to 1: the handle's share of the bar.</summary>
    public float Part { get; set; } = 0.2f;

    /// <summary>With two or more, the handle only stands at so many places.</summary>
    public int Steps { get; set; }

    /// <summary>From 0, at the left or the bottom, to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            var old = this.value;
            SetQuietly(value);

            if (this.value != old)
                Changed?.Invoke(this.value);
        }
    }

    /// <summary>Raised when code or the player changes the value, not by <see cref="SetQuietly"/>.</summary>
    public Action<float>? Changed { get; set; }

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

    /// <summary>A view that follows the bar, and the bar it.</summary>
    public ScrollView? View { get; set; }

    public bool IsDragged { get; private set; }

    private float Length => IsVertical ? Size.Y : Size.X;

    public void SetQuietly(float value)
    {
        value = Math.Clamp(value, 0, 1);
        this.value = Steps > 1 ? MathF.Round(value * (Steps - 1)) / (Steps - 1) : value;
    }

    public override void LateUpdate(float seconds)
    {
        IsDragged &= World!.Input.Pointer.IsDown;

        if (View is { } view)
        {
            var seen = IsVertical ? view.Size.Y / view.Content.Size.Y : view.Size.X / view.Content.Size.X;
            Part = Math.Clamp(seen, 0.1f, 1);

            if (!IsDragged)
                SetQuietly(IsVertical ? view.VerticalPosition : view.HorizontalPosition);
        }

        if (Handle is not { } handle)
            return;

        var length = Length * Part;
        var place = (length / 2) + (value * (Length - length));
        handle.Size = IsVertical ? new Vector2(handle.Size.X, length) : new Vector2(length, handle.Size.Y);
        handle.LocalPosition = IsVertical ? new Vector2(Rect.Centre.X, Rect.Bottom + place) : new Vector2(Rect.Left + place, Rect.Centre.Y);
    }

    private void Follow(Pointer pointer)
    {
        IsDragged = true;
        var place = ToLocal(pointer.Place) - Rect.Min;
        var length = Length * Part;
        Value = ((IsVertical ? place.Y : place.X) - (length / 2)) / Math.Max(Length - length, 1);

        if (View is not { } view)
            return;

        view.Stop();

        if (IsVertical)
            view.VerticalPosition = value;
        else
            view.HorizontalPosition = value;
    }
}
