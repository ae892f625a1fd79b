/*
 * Fetches an image through a PageSource on a worker task, decodes it to four channels, multiplies
 * its colours by alpha and registers it as a picture set of its own, whose name then becomes the
 * sprite's Source. Open only stores the request; enabling the node starts the load, and disabling
 * it disposes of the set, so a node switched on again asks the source anew.
 */
using System.Collections;
using StbImageSharp;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>A picture from the server. It shows once it has come, and is forgotten when the node is switched off.</summary>
public sealed class WebPicture : Sprite
{
    private const int LargestSide = 4096;

    /// <summary>
    /// Shared by the instances, so that two web pictures don't register under the same name.
    /// </summary>
    private static int count;

    private PictureSet? pictures;
    private PageSource? source;
    private Uri? address;

    /// <summary>A wider picture is made smaller.</summary>
    public float MaxWidth { get; init; } = float.PositiveInfinity;

    /// <summary>
    /// Only shrinks, in proportion: 1120 wide with a MaxWidth of 560 gives a factor of 0.5. The
    /// inner Max keeps a width of 0 from dividing by zero.
    /// </summary>
    protected override Vector2 NaturalSize => base.NaturalSize * Math.Min(MaxWidth / Math.Max(base.NaturalSize.X, 1), 1);

    /// <summary>Shows another picture, or none.</summary>
    public void Open(PageSource? source, Uri? address)
    {
        (this.source, this.address) = (source, address);

        // While the node is off, the request just waits in the fields for OnEnabled.
        if (IsLive)
            OnEnabled();
    }

    protected override void OnEnabled()
    {
        // An earlier Load must not show its picture over the new one. Its task isn't cancelled,
        // but nobody picks up the result.
        StopRoutines();
        Forget();

        if (source is not null && address is not null)
            Run(Load(source, address));
    }

    protected override void OnDisabled() => Forget();

    private IEnumerator Load(PageSource source, Uri address)
    {
        var loading = Task.Run(async () =>
            ImageResult.FromMemory(await source.GetFile(address).ConfigureAwait(false), ColorComponents.RedGreenBlueAlpha)).Counted();

        while (!loading.IsCompleted)
            yield return null;

        // The size is known only after decoding; a side above 4096 ends in the same branch as a
        // failed download.
        if (loading.IsCompletedSuccessfully && loading.Result is { Width: <= LargestSide, Height: <= LargestSide } image)
            Show(image);
        else
            PageSource.LogFailure($"{address} can't be shown.", loading);
    }

    private void Show(ImageResult image)
    {
        var pixels = image.Data;

        // Steps over whole RGBA pixels and leaves alpha as it is: a red of 200 with alpha 128
        // becomes 200 * 128 / 255 = 100.
        for (var i = 0; i < pixels.Length; i += 4)
        {
            for (var j = i; j < i + 3; j++)
                pixels[j] = (byte)(pixels[j] * pixels[i + 3] / 255);
        }

        var sheet = new PictureSheet(image.Width, image.Height, target => pixels.CopyTo(target));
        var name = $"web {++count}";
        pictures = Pictures.Shared.Add([new Picture(name, sheet, 0, 0, image.Width, image.Height)]);
        Source = name;
    }

    private void Forget()
    {
        // The name goes before the set that holds its picture. Calling this with nothing loaded
        // does no harm.
        Source = null;
        pictures?.Dispose();
        pictures = null;
    }
}
