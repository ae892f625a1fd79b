using System.Collections;

namespace Vivevu.Stories;

public enum StoryFileType { Text, Texture, Sound, Object }

/// <summary>A file that a story asks for.</summary>
/// <param name="IsFigure">It is a character that moves, rather than a plain picture.</param>
/// <param name="CueSheet">The sheet that holds a sound, if it must be loaded first.</param>
public sealed record StoryFileInfo(string FileName, StoryFileType Type, bool IsFigure = false, string? CueSheet = null)
{
    /// <summary>The name without its folders and its last extension.</summary>
    public string BareName => Path.GetFileNameWithoutExtension(FileName);
}

/// <summary>Loads one file for a story. It never fails: what is missing is left out of the story.</summary>
public abstract class StoryFile
{
    public bool IsLoadEnd { get; protected set; }

    public abstract IEnumerator LoadAsync();

    public virtual void Unload() => IsLoadEnd = false;
}
