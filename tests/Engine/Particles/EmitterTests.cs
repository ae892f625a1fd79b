/*
 * Checks how many sparks an emitter holds as its world's time goes on. Each test places one in a
 * new world through Place, starts it with Burst or Play, steps the time and reads Count.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Particles;

public class EmitterTests
{
    [Test]
    public void BurstsOnceAndEnds()
    {
        var stars = Place(new ParticleStyle { Pictures = ["soft_light"], Burst = 7, Life = new(0.4f, 0.5f), Delay = 0.2f });
        stars.Burst(new(100, 0));
        stars.Burst(new(-100, 0));
        Assert.That(stars.Count, Is.EqualTo(14));

        // After the delay of 0.2 s each star lives 0.4 to 0.5 s: at 0.5 s none has ended, at 0.8 s
        // all have.
        stars.Step(seconds: 0.5f);
        Assert.That(stars.Count, Is.EqualTo(14));

        stars.Step(seconds: 0.3f);
        Assert.That(stars.Count, Is.Zero);
    }

    [Test]
    public void FlowsForItsTime()
    {
        var motes = Place(new ParticleStyle { Pictures = ["mote"], Burst = 0, Rate = 10, Duration = 1, Life = 100 });
        motes.Play();
        motes.Step(seconds: 0.5f);
        Assert.That(motes.Count, Is.EqualTo(5).Within(1));

        // Ten motes a second for one second make ten, and a life of 100 s keeps them all
        // countable.
        motes.Step(seconds: 5);
        Assert.That(motes.Count, Is.EqualTo(10).Within(1));
        Assert.That(motes.IsFlowing, Is.False);

        motes.IsActive = false;
        Assert.That(motes.Count, Is.Zero);
    }

    [Test]
    public void ADelayedFlowIsOverAfterItsLength()
    {
        var rain = Place(new ParticleStyle { Pictures = ["mote"], Burst = 0, Rate = 30, Duration = 1, Life = 0.2f, Delay = 0.5f });
        rain.Play();
        rain.Step(rain.Style.Length - 0.1f);
        Assert.That(rain.Count, Is.Positive);

        // The two steps end 0.05 s past the style's length, so that length must cover delay, flow
        // and life.
        rain.Step(seconds: 0.15f);
        Assert.That(rain.Count, Is.Zero);
    }

    [Test]
    public void OnlyRealTimeSparksFlyWhileTheGameIsHalted()
    {
        var halted = Place(new ParticleStyle { Pictures = ["soft_light"], Life = 0.5f });
        var real = halted.World!.Root.Add(new Emitter(halted.Style with { IsRealTime = true }));
        halted.World.Time.Scale = 0;
        halted.Burst();
        real.Burst();
        // Both emitters share one world, so this one call moves them both.
        halted.Step(seconds: 1);

        Assert.That((halted.Count, real.Count), Is.EqualTo((1, 0)));
    }

    private static Emitter Place(ParticleStyle style) => new World().Root.Add(new Emitter(style));
}
