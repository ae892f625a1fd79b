using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>Tells the story that a first clear has earned, and leads back to the map.</summary>
[Scene(SceneName.Story)]
public sealed class SceneInitializeStory : SceneInitializeBase
{
    /// <summary>Seconds between the story's loading and the scene's opening.</summary>
    public const float OpeningPause = 0.25f;

    private int scenarioId;
    private int storyId;
    private int storyType;

    public SceneInitializeStory() => Children = [new Panel { FillsParent = true, Tint = Palette.Night }, new Motes()];

    public override void OnOpenScene() => Run(IEStoryWait());

    protected override IEnumerator IEInitScene()
    {
        DeliveryDataManager.instance?.GetStoryId(out scenarioId, out storyId, out storyType);

        if (StoryManager.instance is { } stories)
            yield return Run(stories.IELoading((StoryType)storyType, scenarioId, storyId, isAdditiveToScene: true));

        yield return Wait.Seconds(OpeningPause);
    }

    private IEnumerator IEStoryWait()
    {
        yield return Wait.Seconds(0.5f);

        // The first line isn't written behind the loading view.
        yield return SequenceManager.SceneShown;
        StoryManager.Play((StoryType)storyType, scenarioId, storyId, isAdditiveToScene: true);
        yield return Wait.While(() => StoryManager.isPlaying);
        SequenceManager.instance?.NextSceneAndAbLoad(Tutorial.GetFlag(Tutorial.MainID.Gacha) ? SceneName.Quest : SceneName.Home);
    }
}
