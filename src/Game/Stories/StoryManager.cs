using System.Collections;
using Vivevu.App;
using Vivevu.Rules.Tables;

namespace Vivevu.Stories;

/// <summary>Plays one story at a time. Callers wait while <see cref="isPlaying"/>.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    public StoryManager() => isDontDestroy = true;

    public static bool isPlaying => instance is { isPlay: true };

    public bool isPlay { get; private set; }

    public static void Play(StoryType type, int scenarioId, int storyId, bool isAdditiveToScene = false, bool isSimple = false)
        => instance?.Run(instance.IEPlay(type, scenarioId, storyId, isAdditiveToScene, isSimple));

    public static void Play(StoryTable.Param table, bool isAdditiveToScene = false, bool isSimple = false)
        => Play((StoryType)table.type, table.scenario_id, table.storyId, isAdditiveToScene, isSimple);

    /// <summary>Plays a story on the whole screen, to its end.</summary>
    public static IEnumerator IEPlayThrough(StoryTable.Param table)
    {
        Play(table);
        yield return Engine.Wait.While(() => isPlaying);
    }

    public IEnumerator IEPlay(StoryType type, int scenarioId, int storyId, bool isAdditiveToScene, bool isSimple)
    {
        _ = (type, scenarioId, storyId, isAdditiveToScene, isSimple);
        isPlay = true;
        yield return null;
        isPlay = false;
    }
}
