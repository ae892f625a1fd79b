namespace Vivevu.Library;

/// <summary>One still of a story.</summary>
/// <param name="Story">The story that shows it.</param>
/// <param name="event_stil">The bundle with its picture.</param>
public sealed record ReuseScrollLibraryAlbumDataOnce(ReuseScrollLibraryStoryData Story, string event_stil) : ILibraryMenuListItemData;
