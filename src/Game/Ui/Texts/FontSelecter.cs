using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a view: sets all its texts, hidden ones too, in the bold font that long texts are read in.</summary>
public sealed class FontSelecter : Node
{
    protected override void OnCreated()
    {
        if (!Fonts.Has(FontWeight.Bold))
            return;

        foreach (var label in Parent!.All<Label>())
            label.Weight = FontWeight.Bold;
    }
}
