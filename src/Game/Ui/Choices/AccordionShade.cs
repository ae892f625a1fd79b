using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Dims all behind an unfolded list. A tap on it closes the list, and so does the back key while its centre lies free.</summary>
public sealed class AccordionShade : Button
{
    public AccordionShade(Action close)
        : base(close)
    {
        (Size, IsActive) = (new(4000), false);
        Children = [new Panel { FillsParent = true, Tint = Palette.Night * 0.35f }, new AndroidBackTarget()];
    }
}
