using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class AccordionTests : WorldTests
{
    [Test]
    public void ItStartsClosedAndTellsWhenItHasClosedAgain()
    {
        var log = new List<string>();
        var accordion = Open(log);
        Assert.That((accordion.viewport.IsActive, accordion.moveDelta), Is.EqualTo((false, 80)));

        accordion.Click();
        accordion.Click();
        Driver.Wait(0.5f);
        Assert.That((accordion.viewport.IsActive, accordion.moveDelta), Is.EqualTo((true, 0)), "a click while it slides doesn't count");

        accordion.Close();
        accordion.Close();
        Assert.That(string.Join(' ', log), Is.EqualTo("False True False"));
        Driver.Wait(0.5f);
        Assert.That((log[^1], accordion.viewport.IsActive), Is.EqualTo(("closed", false)));
    }

    [Test]
    public void WhatFollowsAndWhatSharesItsRoomGoWithTheSlide()
    {
        var accordion = Open([]);
        var neighbour = World.Root.Add(new Node { Size = new(100, 50), Children = [new AccordionSizeFitter(accordion, null)] });
        World.Step();
        Assert.That((accordion.following!.Position.Y, neighbour.Size.Y), Is.EqualTo((80, 130)));

        accordion.Open();
        Driver.Wait(0.1f);
        World.Time.Scale = 0;
        Driver.Wait(1);
        Assert.That(new[] { accordion.following.Position.Y, neighbour.Size.Y }, Is.EqualTo(new[] { 40, 90 }).Within(0.1));

        accordion.IsActive = false;
        Assert.That((accordion.isOpen, accordion.following.Position.Y), Is.EqualTo((false, 80)), "hidden, it closes at once");
    }

    private Accordion Open(List<string> log)
    {
        var contents = new Node();
        return World.Root.Add(new Accordion
        {
            contents = contents,
            viewport = World.Root.Add(new ClipFrame { Size = new(100, 80), Children = [contents] }),
            following = World.Root.Add(new Node()),
            onChangeOpen = open => log.Add($"{open}"),
            onClosed = () => log.Add("closed"),
        });
    }
}
