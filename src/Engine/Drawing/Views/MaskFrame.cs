namespace Vivevu.Engine;

/// <summary>A node whose children show only as far as a picture, laid over its rectangle, is opaque.</summary>
public class MaskFrame(string source) : Node
{
    protected override Vector2 NaturalSize => Pictures.Shared.Find(source)?.Size ?? Vector2.Zero;

    protected override void DrawAll(Canvas canvas)
    {
        if (Pictures.Shared.Find(source) is not { } mask)
        {
            base.DrawAll(canvas);
            return;
        }

        // Beyond the picture's edge lie its neighbours on the sheet.
        var old = canvas.BeginClip(Rect);
        canvas.BeginMask(mask, Rect);
        base.DrawAll(canvas);
        canvas.EndMask();
        canvas.EndClip(old);
    }

    protected override bool ShowsChildrenAt(Vector2 place) => Rect.Contains(place);

    private protected override string? MissingPicture() => Pictures.Shared.Find(source) is null ? source : null;
}
