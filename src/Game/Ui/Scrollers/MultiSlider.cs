namespace Vivevu.Ui;

/// <summary>Moves several strips at once. The wider ones seem nearer.</summary>
public sealed class MultiSlider(params IReadOnlyList<SimpleSlider?> sliders)
{
    public float offset
    {
        get;
        set
        {
            field = value;

            foreach (var slider in sliders)
                slider?.offset = value;
        }
    }
}
