using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>A picture over the whole screen that melts into the next one.</summary>
public sealed class PictureLayer : Node
{
    public const float FadeTime = 0.5f;

    private const float ZoomTime = 9;

    private Sprite? shown;

    public PictureLayer() => Fill();

    /// <summary>How far the view slowly moves in on a new picture.</summary>
    public float Zoom { get; init; } = 1;

    /// <summary>Shows a picture; none clears the layer.</summary>
    public void Show(string? picture)
    {
        var old = shown;
        shown = picture is null ? null : Add(new Sprite(picture) { Name = picture, FillsParent = true, Fit = Fit.Cover, Alpha = 0 });
        shown?.FadeTo(1, FadeTime);
        shown?.ScaleTo(Zoom, ZoomTime, Ease.OutSine);

        // The old picture stays until the new one covers it.
        old?.FadeTo(shown is null ? 0 : 1, FadeTime).Then(old.Destroy);
    }
}
