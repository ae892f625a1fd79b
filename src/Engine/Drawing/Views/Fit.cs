namespace Vivevu.Engine;

/// <summary>How a picture lies in a rectangle that has another shape than its own.</summary>
public enum Fit
{
    /// <summary>It takes on the shape of the rectangle.</summary>
    Stretch,

    /// <summary>It keeps its shape and shows as a whole.</summary>
    Inside,

    /// <summary>It keeps its shape and leaves nothing free, as backgrounds do; its edges may reach beyond.</summary>
    Cover,
}
