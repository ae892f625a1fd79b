namespace Vivevu.Engine;

/// <summary>The clips of a movie file, each found by its content id. A clip is a motion; it lasts as long as its first state.</summary>
public sealed class MovieArchive(IReadOnlyDictionary<int, MotionSheet> clips)
{
    public MotionSheet? Find(int id) => clips.GetValueOrDefault(id);
}
