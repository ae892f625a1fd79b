using System.Collections;
using Vivevu.Api;
using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>
/// The top of every scene. It refreshes the player's data, prepares what the scene needs and tells when it has finished;
/// only then does the screen open.
/// </summary>
public abstract class SceneInitializeBase : Singleton<SceneInitializeBase>
{
    private Routine? preparation;

    /// <summary>The scene's music by name, for cues outside of the common list.</summary>
    public string bundleBgm { get; init; } = "";

    /// <summary>The scene's music; 0 for none.</summary>
    public BGM_PACK00.Cue bgmCue { get; init; }

    public BGM_PACK00.Cue bgmCurId => bgmCue;

    public bool isFinished { get; private set; }

    /// <summary>Why the scene will never finish.</summary>
    public Exception? Failure => preparation?.Failure;

    /// <summary>How far the scene and its pictures have come, from 0 to 1.</summary>
    public float progressAll => (Math.Clamp(progressAsset, 0, 1) + Math.Clamp(progressScene, 0, 1)) / 2;

    /// <summary>A voice that is playing stops when the player leaves.</summary>
    public virtual bool StopsVoiceOnLeaving => false;

    protected float progressScene { get; set; }

    protected float progressAsset { get; set; }

    /// <summary>Off where no player is known yet.</summary>
    protected bool isGetUserDataToAPI { get; init; } = true;

    /// <summary>A second finger counts in this scene.</summary>
    protected bool isMultiTapEnable { get; init; }

    public void PlayBGM()
    {
        if (bgmCue != 0)
            SoundManager.PlayBgm(bgmCue);
        else if (bundleBgm.Length > 0)
            SoundManager.PlayBgm(bundleBgm);
    }

    /// <summary>Runs once, when the screen is about to open on the finished scene.</summary>
    public virtual void OnOpenScene()
    {
    }

    /// <summary>Runs when a change to another scene begins; this one lives on until the screen is covered.</summary>
    public virtual void OnLeaveScene()
    {
    }

    protected override void OnCreated()
    {
        World!.Input.IsMultiTouch = isMultiTapEnable;
        isFinished = false;
        base.OnCreated();

        if (!IsDying)
            preparation = Run(IEInitialize());
    }

    /// <summary>Everything that has to be there before the player sees the scene.</summary>
    protected virtual IEnumerator IEInitScene()
    {
        yield return null;
    }

    private IEnumerator IEInitialize()
    {
        // The scene's children are enabled after it, and only then can send a call.
        yield return null;

        if (isGetUserDataToAPI)
            yield return Run(StaticAPI.IEMypageMaster(this, null));

        yield return IEInitScene();
        isFinished = true;
    }
}
