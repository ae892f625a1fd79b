using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Shifts what is below it while it is drawn. Touches and all that is reckoned with places know nothing of it.</summary>
public sealed class CameraDrawShift : Node
{
    public CameraDrawShift() => Fill();

    /// <summary>How far everything seems to have moved; the eye goes the other way.</summary>
    public Vector2 distance { get; set; }

    public void SetDistance(float x, float y) => distance = new Vector2(x, y);

    protected override void DrawAll(Canvas canvas)
    {
        canvas.Place = System.Numerics.Matrix3x2.CreateTranslation(distance.X, distance.Y) * canvas.Place;
        base.DrawAll(canvas);
    }
}
