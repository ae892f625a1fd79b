/*
 * Plays movies put together from small motion clips and follows their status, time and pictures. A
 * movie gets its content first, may be prepared ahead, and then moves on as the world steps. Clips
 * stand in an archive by number, and those appended play one after another as a single movie.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Movies;

public class MoviePlayerTests
{
    /// <summary>
    /// Shared by all tests here. Clip 0 leads a from 0 to 100 in 1 s, clip 1 leads b from 100 to
    /// 200 in 0.5 s.
    /// </summary>
    private static readonly MovieArchive archive = new(new Dictionary<int, MotionSheet>
    {
        [0] = Clip("part a\nstate play 1\n  a.x 0:0 1:100 linear"),
        [1] = Clip("part b\nstate play 0.5\n  b.x 0:100 0.5:200 linear\n  at 0.1 sound BELL"),
    });

    [Test]
    public void ASecondClipFollowsWithoutAGap()
    {
        var movie = Place(0);
        movie.AppendContent(archive, 1);
        movie.Prepare();
        Assert.That(movie.Status, Is.EqualTo(MovieStatus.Prep));

        // Preparing isn't done at once: Ready comes only with a step.
        movie.Step(seconds: 0.1f);
        Assert.That(movie.Status, Is.EqualTo(MovieStatus.Ready));
        Assert.That(movie.Duration, Is.EqualTo(1.5f));

        movie.Start();
        movie.Step(seconds: 1.25f);
        // 1.25 s is 0.25 s into the second clip, half of its way from 100 to 200.
        Assert.That(movie.Find("b")!.Position.X, Is.EqualTo(150).Within(3));

        movie.Step(seconds: 0.3f);
        Assert.That(movie.Status, Is.EqualTo(MovieStatus.PlayEnd));
        // After 1.55 of 1.5 s the movie is over, but its last picture stays.
        Assert.That(movie.Find("b")!.Position.X, Is.EqualTo(200).Within(4));
    }

    [Test]
    public void WaitsOnItsFirstPictureWhilePaused()
    {
        var movie = Place(0);
        // Started without Prepare. While paused it counts as Playing, though its time stays at 0.
        movie.Start();
        movie.IsPaused = true;
        movie.Step(seconds: 5);
        Assert.That((movie.Status, movie.Time), Is.EqualTo((MovieStatus.Playing, 0f)));

        movie.IsPaused = false;
        movie.Step(seconds: 0.5f);
        Assert.That(movie.Time, Is.EqualTo(0.5f).Within(0.02f));

        movie.Stop();
        Assert.That(movie.Status, Is.EqualTo(MovieStatus.Stop));
    }

    [Test]
    public void ALoopGoesOnForEver()
    {
        var movie = Place(1);
        movie.IsLoop = true;
        movie.Start();
        // Twenty rounds of the 0.5 s clip.
        movie.Step(seconds: 10);

        Assert.That(movie.IsPlaying, Is.True);
    }

    [Test]
    public void AMissingClipEndsTheWait()
    {
        LoggedErrors.Expect("movie clip \"7\"");
        var movie = Place(7);
        movie.Prepare();
        movie.Step(seconds: 0.1f);

        // Ending in Error matters to callers who wait for Ready and would otherwise wait for ever.
        Assert.That(movie.Status, Is.EqualTo(MovieStatus.Error));
    }

    private static MotionSheet Clip(string text) => MotionReader.Read("clip", text);

    private static MoviePlayer Place(int id)
    {
        var movie = new World().Root.Add(new MoviePlayer());
        movie.SetContent(archive, id);
        return movie;
    }
}
