namespace Vivevu.Engine;

/// <summary>
/// How a picture's colours come onto the screen. A plain colour serves as a look too.
/// All colours are premultiplied: half transparent white is <c>Color.White * 0.5f</c>.
/// </summary>
/// <param name="Tint">What white becomes.</param>
/// <param name="Shade">What black becomes; an outline's colour for letters.</param>
/// <param name="Grey">From 0, in colour, to 1, all grey.</param>
public readonly record struct Look(Color Tint, Color Shade = default, float Grey = 0)
{
    public static implicit operator Look(Color tint) => new(tint);

    /// <summary>Bleached towards the tint: 1 leaves only the shape, as in a flash.</summary>
    public Look Bleached(float share) => this with { Shade = Tint * share };

    /// <summary>Added to what is behind it, as light is.</summary>
    public Look AsLight() => this with { Tint = Tint with { A = 0 } };
}
