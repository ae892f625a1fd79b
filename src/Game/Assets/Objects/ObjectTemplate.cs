using Vivevu.Engine;
using Vivevu.Rules.Dialogs;

namespace Vivevu.Assets;

/// <summary>Something that comes out of a bundle and can be placed again and again: a motion, a picture alone, or a dialog.</summary>
public sealed record ObjectTemplate(string Name)
{
    /// <summary>What a dialog shows and does; none for all other templates.</summary>
    public DialogBody? Dialog { get; init; }

    /// <summary>A new node of this kind.</summary>
    public Node Make() => Motions.Shared.Find(Name) is null ? new Sprite(Name) { Name = Name } : Motions.Shared.Make(Name);
}
