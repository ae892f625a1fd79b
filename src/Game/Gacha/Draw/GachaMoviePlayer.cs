/*
 * Plays the movie of a draw with two players, one that loops until the tap and one that waits
 * behind it, paused and transparent. Initialize binds the pack, fills and starts both, and lifts
 * the black cover once they are ready; the tap then swaps them without a load in between. Status
 * carries the progress from Play to PlayLatterHalf and on to End, which Update notices, or to
 * Finish, which stops both players. Callers follow it through IsPlaying, so a movie that failed
 * looks to them like one that is over.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using PlayerStatus = Vivevu.Engine.MovieStatus;

namespace Vivevu.Gacha;

/// <summary>The movie of a draw: a loop before the closed door, and after the tap the lantern, whose colour hints at the rarity.</summary>
public sealed class GachaMoviePlayer : Node
{
    public const float FadeTime = 0.3f;
    public const string PackFileName = "gacha";

    private readonly MoviePlayer startLoop;
    private readonly MoviePlayer latterHalf;
    private readonly Panel fadeImage;
    private readonly BinderControle bindCont = new();

    public GachaMoviePlayer()
    {
        Fill();
        startLoop = Add(new MoviePlayer { IsLoop = true });
        latterHalf = Add(new MoviePlayer());
        fadeImage = Add(new Panel { FillsParent = true });
    }

    public enum MovieStatus
    {
        None,
        Init,
        Play,
        PlayLatterHalf,
        End,
        ReplayInit,
        Finish,
    }

    /// <summary>The clips of the archive.</summary>
    public enum MovieBindId
    {
        /// <summary>
        /// The values are passed to the players as clip numbers, from 0 for StartLoop to 7 for
        /// Bg_10_C, so the order here must match the pack's.
        /// </summary>
        StartLoop,
        Bg,
        Bg_1_A,
        Bg_1_B,
        Bg_1_C,
        Bg_10_A,
        Bg_10_B,
        Bg_10_C,
    }

    /// <summary>What the lantern's colour promises.</summary>
    public enum ExpectationType
    {
        Star_5,
        Star_4,
        Star_3,
    }

    public MovieStatus Status { get; private set; }

    /// <summary>
    /// False while the movie is being readied, and again after End or Finish.
    /// </summary>
    public bool IsPlaying => Status is MovieStatus.Play or MovieStatus.PlayLatterHalf;

    /// <summary>
    /// The letters rise with the stars: Star_4 gives Bg_1_B for a single draw and Bg_10_B
    /// otherwise.
    /// </summary>
    public static MovieBindId GetBinderId(bool isSingle, ExpectationType expectation) => expectation switch
    {
        ExpectationType.Star_5 => isSingle ? MovieBindId.Bg_1_C : MovieBindId.Bg_10_C,
        ExpectationType.Star_4 => isSingle ? MovieBindId.Bg_1_B : MovieBindId.Bg_10_B,
        _ => isSingle ? MovieBindId.Bg_1_A : MovieBindId.Bg_10_A,
    };

    /// <summary>Ends with the loop on the screen and the latter half ready, or finished if the movie can't be played.</summary>
    public IEnumerator Initialize(bool isSingle, int rarity)
    {
        Status = Status == MovieStatus.None ? MovieStatus.Init : MovieStatus.ReplayInit;
        Cover();

        // The pack stays bound for later draws, until the node is destroyed.
        if (!bindCont.IsBinded())
            yield return bindCont.BindPack(MediaPackManager.MoviePath(PackFileName), this);

        MovieInit();
        LatterHalfMovieInit(GetBinderId(isSingle, ExpectationOf(rarity)));
        // Gives up after Patience's limit; a player still in Prep then fails the check below.
        yield return Patience.Until(() => startLoop.Status != PlayerStatus.Prep && latterHalf.Status != PlayerStatus.Prep);

        // Both halves are needed, so if either isn't playing the whole movie is given up. The
        // paused one has to report Playing too.
        if (startLoop.Status != PlayerStatus.Playing || latterHalf.Status != PlayerStatus.Playing)
        {
            Finish();
            yield break;
        }

        Status = MovieStatus.Play;
        yield return fadeImage.FadeTo(0, FadeTime, Ease.Linear);
    }

    public void OnStartMovieTap()
    {
        // Without a loop that is ready there is nothing to swap, and a second tap finds the status
        // changed already.
        if (Status != MovieStatus.Play)
            return;

        startLoop.Stop();
        (latterHalf.IsPaused, latterHalf.Alpha) = (false, 1);
        Status = MovieStatus.PlayLatterHalf;
    }

    public void Finish()
    {
        startLoop.Stop();
        latterHalf.Stop();
        Status = MovieStatus.Finish;
    }

    /// <summary>Notes that the latter half has ended, also by an error.</summary>
    public void PlayProc()
    {
        // Asks for anything but Playing, so a player that stopped on an error can't keep the
        // caller waiting.
        if (Status == MovieStatus.PlayLatterHalf && latterHalf.Status != PlayerStatus.Playing)
            Status = MovieStatus.End;
    }

    public override void Update(float seconds) => PlayProc();

    /// <summary>
    /// Black hides the players until Initialize fades it out.
    /// </summary>
    protected override void OnEnabled() => Cover();

    protected override void OnDestroyed() => bindCont.DestroyBinder();

    /// <summary>
    /// The lantern's lowest rarity is 1, which falls to Star_3 like every value but 4 and 5.
    /// </summary>
    private static ExpectationType ExpectationOf(int rarity)
        => rarity switch { 5 => ExpectationType.Star_5, 4 => ExpectationType.Star_4, _ => ExpectationType.Star_3 };

    private void MovieInit()
    {
        startLoop.SetContent(bindCont.GetBinder(), (int)MovieBindId.StartLoop);
        RectFitMovie(startLoop);
        startLoop.Start();
    }

    /// <summary>
    /// Queues the common clip and then the ending that fits the promise, so that they run on as
    /// one. Pause and transparency are set before the start, so that it gets ready unseen.
    /// </summary>
    private void LatterHalfMovieInit(MovieBindId ending)
    {
        latterHalf.SetContent(bindCont.GetBinder(), (int)MovieBindId.Bg);
        latterHalf.AppendContent(bindCont.GetBinder(), (int)ending);
        RectFitMovie(latterHalf);
        (latterHalf.IsPaused, latterHalf.Alpha) = (true, 0);
        latterHalf.Start();
    }

    /// <summary>The movie covers the whole screen. One that can't be read has no size.</summary>
    private void RectFitMovie(MoviePlayer movie)
    {
        // The larger ratio leaves no gap, but may cut off edges: a 1080 by 1920 movie on 1200 by
        // 1920 is scaled by about 1.11 and overflows in height.
        if (movie.Size is { X: > 0, Y: > 0 } own)
            movie.Scale = new(Math.Max(Size.X / own.X, Size.Y / own.Y));
    }

    private void Cover() => (fadeImage.Tint, fadeImage.Alpha) = (Color.Black, 1);
}
