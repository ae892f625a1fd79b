using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;

namespace Vivevu.Puzzle.Play;

/// <summary>The opening of a play: a look over the whole board, the rules, and the start caption.</summary>
public sealed partial class PazzleView
{
    private const float CameraShare = 1.1f;
    private const float BackgroundShare = 0.35f;

    /// <summary>What comes between the look over the board and the start caption: the rules.</summary>
    public Func<IEnumerator>? Opening { get; set; }

    /// <summary>What is explained when the player may aim for the first time.</summary>
    public Action? Tutorials { get; set; }

    public void PlayTurorial() => Tutorials?.Invoke();

    public IEnumerator IEGameStart()
    {
        yield return IEStart();
        yield return 0.2f;

        if (Opening is { } opening)
            yield return opening();
    }

    public IEnumerator IECallStart()
    {
        Play.Sound("ST_GO");
        sound.PlayStartVoice();
        yield return IEShowGameStatus();
        sound.PlayBGM();
    }

    // Begins at the board's top and comes down to the launcher, slower towards the end.
    private IEnumerator IEStart()
    {
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM58_ST_INGAME_INTRO);
        var step = 0.1f;
        frame.LowerGround();

        for (var height = Play.pazzle.Position.Y; height > 0; height -= step)
        {
            if (height <= 5 && step > 0.025f)
                step *= 0.99f;

            if (height <= 3)
                frame.MoveBgBottom();

            LookFrom(height);
            yield return null;
        }

        frame.MoveBgBottom();
        LookFrom(0);
    }

    private void LookFrom(float height)
    {
        var rise = height * FieldUnits.Pixels;
        Raise(rise * CameraShare);
        background.Position = new Vector2(0, -rise * BackgroundShare);
    }

    // The higher the eye, the lower the field.
    private void Raise(float camera) => field.Position = new Vector2(0, FieldHeight - camera);

    private IEnumerator IEShowGameStatus()
    {
        var caption = Add(new StageCaption("はじめ！"));
        caption.Wipe();
        yield return StageCaption.WipeTime + 1;
        caption.FadeTo(0, StageCaption.WipeTime).Then(caption.Destroy);
        yield return StageCaption.WipeTime + 0.5f;
    }
}
