using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Holds one movie archive open, so that players can take its clips.</summary>
public sealed class BinderControle
{
    private MovieArchive? _binder;
    private int _bindId;

    /// <summary>The bound archive. Without one a <see cref="MoviePlayer"/> ends in its error state, so nobody waits for ever.</summary>
    public MovieArchive? GetBinder() => _binder;

    public bool IsBinded() => _binder is not null;

    /// <summary>Binds a file in place of the one before. A missing or damaged file leaves nothing bound.</summary>
    public IEnumerator BindPack(string path, Node host)
    {
        UnbindPack();
        var id = _bindId;
        var reading = Task.Run(() => MovieFile.Open(DiskFile.Read(path))).Counted();
        yield return Wait.Until(() => reading.IsCompleted);

        // Whoever has let go in the meantime wants it no more.
        if (id != _bindId || !host.IsAlive())
            yield break;

        _binder = reading.GetAwaiter().GetResult();

        if (_binder is null)
            Faults.Warn($"The movie {path} is missing or damaged.");
    }

    public void UnbindPack()
    {
        _binder = null;
        _bindId++;
    }

    public void DestroyBinder() => UnbindPack();
}
