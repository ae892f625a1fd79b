namespace Vivevu.Library;

/// <summary>The entry that one of the library's menus hands to the next.</summary>
public interface ILibraryMenuListItemData;
