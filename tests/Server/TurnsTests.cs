/*
 * Checks that Turns runs the work of one sender in order, lets other senders pass, and goes on
 * after a request that throws.
 */
using Vivevu.Server.Api;

namespace Vivevu.Tests.Server;

public class TurnsTests
{
    [Test]
    public async Task OnlyTheSameSenderWaitsAndAlsoBehindARequestThatFails()
    {
        var turns = new Turns();
        using var begun = new ManualResetEventSlim();
        using var goOn = new ManualResetEventSlim();

        var first = Task.Run(() => turns.Take("a", () =>
        {
            begun.Set();
            goOn.Wait();
            throw new InvalidDataException();
        }));
        // Without this wait the second request could take its turn before the first and finish at
        // once.
        begun.Wait();
        var second = turns.Take("a", () => "second");
        var third = turns.Take("a", () => "third");

        Assert.That(turns.Take("b", () => "other").IsCompleted);
        Assert.That(second.IsCompleted || third.IsCompleted, Is.False);

        goOn.Set();
        Assert.That(async () => await first, Throws.InstanceOf<InvalidDataException>());
        Assert.That((await second, await third), Is.EqualTo(("second", "third")));
        // The sender is free again once the queue has drained.
        Assert.That(turns.Take("a", () => "later").IsCompleted);
    }
}
