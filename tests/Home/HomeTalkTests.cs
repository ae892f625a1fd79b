using Vivevu.Home;

namespace Vivevu.Tests.Home;

public class HomeTalkTests
{
    [TestCase(4, null)]
    [TestCase(5, "morning_")]
    [TestCase(10, "morning_")]
    [TestCase(11, "noon_")]
    [TestCase(17, "noon_")]
    [TestCase(18, "night_")]
    [TestCase(23, "night_")]
    public void ThePartnerKnowsTheHour(int hour, string? greeting)
    {
        var parts = HomeTalk.Candidates(hour, false, false, false, rarity: 4).Select(line => line.Part).ToArray();
        Assert.That(parts.Where(part => part.Length > 2), Is.EqualTo(greeting is null ? [] : new[] { greeting }));
    }

    [Test]
    public void TheRarestSpeakOfEverythingInItsOwnVoice()
    {
        var lines = HomeTalk.Candidates(20, hasPresents: true, hasNews: true, isStaminaFull: true, rarity: 5);
        Assert.That(lines.Select(line => line.Voice), Is.EqualTo(new[] { 7, 8, 9, 10, 11, 12, 13, 14, 15, 17, 18, 19 }));
    }
}
