namespace Vivevu.Assets.Tables;

/// <summary>The word filter as screens ask it.</summary>
public static class NGWord
{
    /// <summary>True for a text that isn't allowed.</summary>
    public static bool NGWordCheck(string? text) => NGTableManager.CheckNGWord(text);

    public static string NGWordHide(string text) => NGTableManager.Filtering(text);
}
