using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>The two switches that shape the viewer for a play.</summary>
/// <param name="camBack">The plain colour behind the story.</param>
public sealed class StoryUISelecter(IReadOnlyList<Node> normalUIs, Node camBack)
{
    /// <summary>Takes the viewer's buttons away.</summary>
    public void SetSimple()
    {
        foreach (var control in normalUIs)
            control.IsActive = false;
    }

    /// <summary>Lets the screen below show round the story's pictures.</summary>
    public void SetTransparentBG(bool value) => camBack.IsActive = !value;
}
