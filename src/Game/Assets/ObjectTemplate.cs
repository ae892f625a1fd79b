using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Something that comes out of a bundle and can be placed again and again: a motion, or a picture alone.</summary>
public sealed record ObjectTemplate(string Name)
{
    /// <summary>A new node of this kind.</summary>
    public Node Make() => Motions.Shared.Find(Name) is null ? new Sprite(Name) { Name = Name } : Motions.Shared.Make(Name);
}
