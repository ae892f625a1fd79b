/*
 * Runs the finishing movie as one coroutine, ItemGetAnim, that hides each change of scenery behind
 * a black fade. The screen goes black, the caller's callback runs, and the movie's template and a
 * host are loaded; IEPlay then uncovers the movie, waits for its end or a skip, and covers the
 * screen again. The last Uncover reveals what lies behind. The skip button talks to the waiting
 * coroutine only through movieSkip.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>Plays the movie of a finished mix over the whole screen, with a button that skips it.</summary>
public sealed class MixMovieLayer : Node
{
    private const int UncoverDelay = 10;

    private static readonly int[] hosts = [HostTalk.Churo, HostTalk.Yugera, HostTalk.Bonte, HostTalk.Nemuro];

    private readonly GameButton itemGetSkipButton;
    private bool movieSkip;

    public MixMovieLayer()
    {
        Fill();
        itemGetSkipButton = Add(new GameButton("スキップ", ButtonTone.Cream, OnClickMovieSkip)
        {
            Anchor = Corner.TopRight,
            Position = new(-104, -56),
            Size = new(168, 68),
            AnswersBack = true,
            IsActive = false,
        });
    }

    private static FadeUI Fade => SequenceManager.instance!.fadeUI;

    /// <param name="covered">Runs while the player can't see the screen behind the movie.</param>
    public IEnumerator ItemGetAnim(ShopItem product, Action covered)
    {
        ObjectTemplate? template = null;
        var host = new HostFigure(hosts[World!.Random.Next(hosts.Length)]);

        yield return Fade.IEFade(true, Color.Black);
        covered();
        yield return AssetBundleManager.instance!.IEGetAssetBundle<ObjectTemplate>(
            found => template = found, AB_Category.Main, "mv_gokuraku");
        yield return host.Load();

        // If the bundle gives no template, or it makes something other than a MotionPlayer, the
        // movie is left out and the screen is simply uncovered.
        if (template?.Make() is MotionPlayer animator)
            yield return IEPlay(new GokurakuItemGetMovie(animator, host, product));

        yield return Uncover();
    }

    private static Wait Uncover()
    {
        Fade.PlayReverse(UncoverDelay);
        return Wait.While(() => Fade.isPlay);
    }

    private IEnumerator IEPlay(GokurakuItemGetMovie movie)
    {
        // Goes in first among the children, so that the skip button stays on top.
        Children.Insert(0, movie);
        yield return Uncover();

        movie.StartItemGetMovie();
        itemGetSkipButton.IsActive = true;
        yield return Wait.Until(() => movieSkip || !movie.IsPlaying);
        yield return Fade.IEFade(true, Color.Black);

        movie.Destroy();
        // Cleared for the next mix, whose movie would otherwise end at once.
        movieSkip = itemGetSkipButton.IsActive = false;
    }

    private void OnClickMovieSkip()
    {
        movieSkip = true;
        SoundManager.SeStop();
    }
}
