using Vivevu.Rules.Tables;
using Vivevu.StageSelect;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.StageSelect;

/// <summary>Two chapters of fifteen stages. A gate stands behind the eighth stage of each.</summary>
public class MapVisitTests
{
    private const int Stages = 30;

    private static readonly StageTable table = new()
    {
        listStage = [.. Enumerable.Range(1, Stages).Select(id => new StageTable.StagePosition(id, id <= 15 ? 1 : 2, id, 0, 0))],
    };

    // Chosen chapter, next stage, stage chosen last, newest stage of the last map; how many stages are won.
    // Then: chapter, marker, highest stage that can be chosen, place in sight.
    [TestCase(0, -1, 0, 0, 0, 1, 1, 1, 1, TestName = "A new player begins at the first stage")]
    [TestCase(0, -1, 0, 4, 4, 1, 5, 5, 5, TestName = "From home the marker stands on the newest stage")]
    [TestCase(0, -1, 0, 0, 19, 2, 20, 20, 5, TestName = "A new start of the game shows the newest chapter")]
    [TestCase(0, 3, 3, 5, 4, 1, 3, 5, 3, TestName = "A lost stage keeps the player there")]
    [TestCase(0, 3, 3, 20, 19, 1, 3, 20, 3, TestName = "A lost stage of an old chapter shows that chapter")]
    [TestCase(0, 0, 3, 20, 19, 1, 3, 20, 3, TestName = "An old stage that was won again keeps the player there")]
    [TestCase(0, 0, 15, 15, 15, 1, 15, 16, 16, TestName = "Whoever wins the last stage of a chapter stays on its map")]
    [TestCase(0, 0, 30, 30, 30, 2, 30, 30, 15, TestName = "Whoever has won everything stays on the last stage")]
    [TestCase(0, -1, 3, 3, 19, 2, 20, 20, 5, TestName = "A choice in another chapter leads on to the stage that waits")]
    [TestCase(1, -1, 0, 20, 19, 1, 15, 15, 14, TestName = "A finished chapter from the list shows its end")]
    [TestCase(2, 7, 7, 7, 19, 2, 20, 20, 4, TestName = "The list goes before everything else")]
    public void PlayerComesBackToWhereTheyWere(
        int chosen, int next, int stage, int latest, int won, int chapter, int marker, int highest, int scroll)
    {
        var visit = Find(new(chosen, next, stage, latest), won);
        Assert.That((visit.Chapter, visit.Marker, visit.Latest, visit.Scroll), Is.EqualTo((chapter, marker, highest, scroll)));
        Assert.That((visit.Walks, visit.MeetsGate), Is.EqualTo((false, false)));
    }

    [Test]
    public void MarkerWalksToANewStage()
        => Assert.That(
            Find(new(0, 0, 5, 5), won: 5), Is.EqualTo(new MapVisit(1, Marker: 5, Latest: 6, Scroll: 6, Walks: true, LightsStars: true)));

    [Test]
    public void MapFollowsTheMarkerIntoItsUpperHalf()
    {
        // The eighth stage of the second chapter, and one that only the upper half shows.
        const int LastBelow = 23;
        const int FarAbove = 27;
        using var game = new TestGame();

        game.Reach(LastBelow).Stage(LastBelow).Do("win").Do($"onward stage_{FarAbove} つぎへ back");
    }

    // However the player comes, nothing behind the gate can be chosen.
    [TestCase(0, -1, 0, 8, 8)]
    [TestCase(0, 0, 8, 8, 8)]
    [TestCase(0, 3, 3, 8, 3)]
    [TestCase(0, 0, 3, 8, 3)]
    [TestCase(1, -1, 0, 8, 8)]
    public void ClosedGateHoldsThePlayer(int chosen, int next, int stage, int latest, int marker)
    {
        var visit = Find(new(chosen, next, stage, latest), won: 8, shut: 9);
        Assert.That((visit.Marker, visit.Latest, visit.Walks), Is.EqualTo((marker, 8, false)));
        Assert.That(visit.MeetsGate, Is.EqualTo(marker == 8));
    }

    private static MapVisit Find(MapReturn from, int won, int shut = 0)
        => MapVisit.Find(from, table, won + 1, stage => stage <= won ? 2 : -1, stage => stage == shut);
}
