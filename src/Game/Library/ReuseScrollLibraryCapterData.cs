using Vivevu.Rules.Tables;

namespace Vivevu.Library;

/// <summary>A group of stories: those of a chapter, of an event, or of one unit.</summary>
public sealed record ReuseScrollLibraryCapterData(StoryType mode, int chapter_id, bool is_dimmer) : ILibraryMenuListItemData
{
    /// <summary>The owned unit whose tales these are; 0 for other stories.</summary>
    public long unit_unique_id { get; init; }

    public static ReuseScrollLibraryCapterData OfUnit(long uniqueId) => new(StoryType.Chara, 0, is_dimmer: true) { unit_unique_id = uniqueId };
}
