using Vivevu.MixingShop;
using static Vivevu.App.DeliveryDataManager;

namespace Vivevu.Tests.MixingShop;

public class MixingRuleTests
{
    [TestCase(0, "latenight", 47)]
    [TestCase(4, "latenight", 47)]
    [TestCase(5, "morning", 44)]
    [TestCase(10, "morning", 44)]
    [TestCase(11, "noon", 45)]
    [TestCase(17, "noon", 45)]
    [TestCase(18, "night", 46)]
    public void HostGreetsByTheHour(int hour, string part, int voice)
        => Assert.That(HostTalk.OfHour(7, hour), Is.EqualTo(new HostLine(7, $"7_{part}_gokuraku_talk", voice)));

    [TestCase(26, 2, 58, "body05_face02", 54, "body02_face06")]
    [TestCase(14, 1, 61, "body05_face07", 53, "body02_face04")]
    [TestCase(14, 4, 64, null, 56, null)]
    public void EachLineOfAPairHasItsVoiceAndFace(int partner, int dialogue, int voice, string? face, int answer, string? answerFace)
        => Assert.That(
            HostTalk.GetRandomTalkKeys(13, partner, dialogue)
                .Select(line => (line.Voice, HostTalk.GetFaceAnim(line.Character, line.Voice))),
            Is.EqualTo(new[] { (voice, face), (answer, answerFace) }));

    [Test]
    public void SlotHostMostlySpeaksOfWhatIsDone()
    {
        var random = new Random(1);
        var shares = Enumerable.Range(0, 10000).CountBy(_ => SlotHost.SetTalkText(hasDone: true, hasMixing: true, hasLocked: true, random))
            .ToDictionary(line => line.Key, line => line.Value / 10000.0);

        Assert.That(
            new[] { shares[("finish", 0)], shares[("finish", 1)], shares[("expand", 0)], shares[("expand", 1)] },
            Is.EqualTo(new[] { 0.49, 0.21, 0.15, 0.15 }).Within(0.025));
    }

    [Test]
    public void EmptySlotKeepsItsNumberAndAMissingRowIsEmpty()
    {
        Dictionary<string, object?> row = new() { ["list_id"] = 7, ["recipe_id"] = 0, ["item_type"] = 3, ["item_id"] = 1 };

        Assert.That(MixSlots.Read([row, "nonsense"], now: 0), Is.EqualTo(new MixData[] { new(listId: 7), new(), new() }));
    }

    [Test]
    public void PeachWithoutKindAndYieldIsAnOrdinaryOne()
        => Assert.That(
            ItemPickupManager.PeachParam.Read(new() { ["id"] = "5", ["now"] = 3, ["peach_type"] = "?" }),
            Is.EqualTo(new ItemPickupManager.PeachParam(5, 3, completePeach: 1, num: 1)));
}
