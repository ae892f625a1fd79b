using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Moves the camera over what is below it, but only while that is drawn. Touches and places know nothing of it.</summary>
public sealed class CameraDrawShift : Node
{
    public CameraDrawShift() => Fill();

    /// <summary>How far the camera moves; the picture goes the other way. Setting it alone doesn't switch the shift on.</summary>
    public Vector2 distance { get; set; }

    public bool IsShifting { get; private set; }

    public void SetDistance(float x, float y) => SetDistance(new Vector2(x, y));

    public void SetDistance(Vector2 distance)
    {
        this.distance = distance;
        IsShifting = distance != Vector2.Zero;
    }

    protected override void DrawAll(Canvas canvas)
    {
        if (IsShifting)
            canvas.Place = System.Numerics.Matrix3x2.CreateTranslation(-distance.X, -distance.Y) * canvas.Place;

        base.DrawAll(canvas);
    }
}
