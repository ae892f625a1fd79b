using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A map that is dragged with the finger, and drawn near or away with the wheel. The place under the pointer stays there.</summary>
public sealed class PinchScrollView : ScrollView
{
    private const float Notch = 0.12f;

    private float shownOffset = -1;
    private Vector2? centre;

    public PinchScrollView()
    {
        IsHorizontal = true;
        Touch.Wheeled = notches =>
        {
            if (!isEnablePinch)
                return;

            centre = World!.Input.Pointer.Place;
            offset += notches * Notch;
        };
    }

    public bool isEnablePinch { get; set; } = true;

    public float minScale { get; set; } = 0.5f;

    public float maxScale { get; set; } = 1;

    /// <summary>From 0, the whole map, to 1, as near as it gets.</summary>
    public float offset
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    }

    public override void LateUpdate(float seconds)
    {
        if (shownOffset != offset)
        {
            // The first time there is nothing to glide from.
            shownOffset = shownOffset < 0 || Math.Abs(offset - shownOffset) < 0.002f ? offset : MathHelper.Lerp(shownOffset, offset, 0.25f);
            Zoom(MathHelper.Lerp(minScale, maxScale, shownOffset));
        }

        base.LateUpdate(seconds);
    }

    /// <summary>Brings a place of the content, seen from its pivot, into the middle.</summary>
    public void ConditionPivot(float tx, float ty)
    {
        Stop();
        Content.LocalPosition = Rect.Centre - (new Vector2(tx, ty) * Content.Scale);
    }

    private void Zoom(float scale)
    {
        var held = centre ?? ToWorld(Rect.Centre);
        var place = Content.ToLocal(held);
        Content.Scale = new Vector2(scale);
        Content.LocalPosition += ToLocal(held) - ToLocal(Content.ToWorld(place));
    }
}
