/*
 * Checks the items by the rules alone, without screens. Begin reads a stage, adds the items and
 * steps on to the player's first move; Use clicks a slot and gives the effect time to finish;
 * Turns passes turns that change nothing on the board. A slot keeps its number of items in
 * itemNum, and a click that is refused must leave both that and listUseItems as they were.
 */
using Vivevu.Rules.Puzzle;
using static Vivevu.Rules.Puzzle.PazzleItemManage;
using static Vivevu.Rules.Puzzle.PazzleItemManage.ItemId;

namespace Vivevu.Tests.Puzzle.Items;

public class ItemTests
{
    private const string Board = "board:\nR B Y G R B Y G\nY G R B Y G R\n";
    private const string Shots = "shots: 30\n" + Board, Seconds = "seconds: 60\n" + Board;

    [TestCase(ItemAddBubble_Mini, 1, 0)]
    [TestCase(ItemAddBubble_Middle, 3, 0)]
    [TestCase(ItemAddBubble, 5, 0)]
    [TestCase(ItemAddTime_Mini, 0, 5)]
    [TestCase(ItemAddTime_Middle, 0, 10)]
    [TestCase(ItemAddTime, 0, 20)]
    public void StartBuffRaisesOnlyItsOwnLimit(ItemId id, int shots, int seconds)
    {
        Assert.That(Begin(Shots, id).rule.bubbleRest, Is.EqualTo(30 + shots));
        // The time is exact because Begin stops as soon as the player is to move, before the clock
        // has taken anything.
        Assert.That(Begin(Seconds, id).rule.timeLimit, Is.EqualTo(60 + seconds));
    }

    [Test]
    public void ScoreUpDoublesTheBonus()
    {
        var play = Begin(Shots, ItemScoreUp);
        // One reflection is worth addScoreBubble, so the doubled bonus is twice that.
        play.player.reflectCount = 1;
        play.player.AddBonusScore(isShot: true);
        Assert.That(play.player.score, Is.EqualTo(2 * Const.addScoreBubble));
    }

    /// <summary>
    /// With three shots left the bubbles go round, and the current one becomes the third. With two
    /// the third could never be thrown, so only the first two change places.
    /// </summary>
    [TestCase(3, true)]
    [TestCase(2, false)]
    public void ASwapMovesTheThirdBubbleOnlyWhileThereIsAShotForIt(int shots, bool moves)
    {
        var play = Begin(Shots, ItemChangeUp);
        var (current, next, third) = (play.player.bubbleCurrent, play.player.bubbleNext, play.player.bubbleChangeUp);
        Assert.That(third, Is.Not.Null);

        play.rule.bubbleRest = shots;
        play.player.OnTrade();
        Assert.That(
            (play.player.bubbleCurrent, play.player.bubbleNext, play.player.bubbleChangeUp),
            Is.EqualTo(moves ? (next, third, current) : (next, current, third)));
    }

    [Test]
    public void ThirdBubbleGoesWithTheLastOfItsColour()
    {
        var play = Begin(Shots, ItemChangeUp);
        var colour = play.player.bubbleChangeUp!.color;

        // The list is made first, since emptying cells would change the board while it is being
        // read.
        foreach (var piece in play.pazzle.FromAbove().Where(piece => piece.color == colour).ToList())
            play.pazzle.Empty(piece);

        play.player.Reload();
        Assert.That(play.player.bubbleChangeUp.color, Is.Not.EqualTo(colour));
    }

    [TestCase(ItemSearch)]
    [TestCase(ItemReplay)]
    [TestCase(ItemHerbicide)]
    public void ItemWithNothingToWorkOnIsKept(ItemId id)
    {
        var play = Begin(Shots, id);
        Assert.That((Use(play, 0), play.item.listItems[0].itemNum, play.item.listUseItems.Count), Is.EqualTo((false, 1, 0)));
    }

    [Test]
    public void OnlyTheButtonThatLoadedTheBubbleTakesItBack()
    {
        var play = Begin(Shots, ItemBomb, ItemBomb, ItemFire);
        var colour = play.player.bubble!.Type;

        // The tuple is worked out from left to right, so both refused clicks come while the first
        // bomb is loaded. The second slot is refused even though it holds the same kind of item.
        Assert.That(
            (Use(play, 0), Use(play, 1), Use(play, 2), play.player.bubble.Type), Is.EqualTo((true, false, false, BubbleType.Skill_Bomb)));
        Assert.That((Use(play, 0), play.player.bubble.Type), Is.EqualTo((true, colour)));
        Assert.That(play.item.listItems.Select(item => item.itemNum), Is.All.EqualTo(1));
    }

    [Test]
    public void CloudsStayAwayForTheTurnsOfBothVacuums()
    {
        var play = Begin(Shots + "clouds:\n. o .", ItemVacuum_Mini, ItemVacuum_Mini);
        var (first, second) = (play.item.listItems[0], play.item.listItems[1]);
        Use(play, 0);
        Turns(play, 1);
        // One vacuum lasts five turns, so four are left after the first.
        Assert.That((first.EffectRest, second.EffectRest, second.ItemCanUse), Is.EqualTo((4, 0, true)));

        Use(play, 1);
        Turns(play, 8);
        // The second adds its five to the four, and eight of the nine are used up. Both slots then
        // show the shared rest of one.
        Assert.That((first.EffectRest, second.EffectRest, play.sky.isCloud), Is.EqualTo((1, 1, false)));

        Turns(play, 1);
        Assert.That((first.EffectRest, play.sky.isCloud), Is.EqualTo((0, true)));
    }

    [Test]
    public void TimeStopPutsABombOffByItsTurns()
    {
        Assert.That(TurnsUntilTheBlast(isStopped: true) - TurnsUntilTheBlast(isStopped: false), Is.EqualTo(5));

        static int TurnsUntilTheBlast(bool isStopped)
        {
            var play = Begin("shots: 30\nboard:\nR B Y G R B Y @t\nY G R B Y G R", ItemTimeStop_Mini);
            var turns = 0;

            if (isStopped)
                Use(play, 0);

            // The limit of 30 ends the loop if the bomb never goes off; the difference would then
            // not be five, and the test fails.
            for (; !play.rule.TrapFlag && turns < 30; turns++)
                Turns(play, 1);

            return turns;
        }
    }

    /// <summary>
    /// Complaint gives null when it finds nothing wrong. The same item can pass or fail by its
    /// stage: 8 is refused where seconds count, and accepted in the last case, where shots do.
    /// </summary>
    [TestCase("shots: 9\nitems: 4", false)]
    [TestCase("seconds: 9\nitems: 11 1", false)]
    [TestCase("seconds: 9\nitems: 8", false)]
    [TestCase("shots: 9\nitems: 7", false)]
    [TestCase("shots: 9\nitems: 19", false)]
    [TestCase("shots: 9\nitems: 20", false)]
    [TestCase("shots: 9\nitems: 21", false)]
    [TestCase("shots: 9\nitems: 24", false)]
    [TestCase("shots: 9\nitems: 31", false)]
    [TestCase("shots: 9\nivy: 0 1\nitems: 28", false)]
    [TestCase("shots: 9\nivy: 0 1\nitems: 27 1 8 30", true)]
    public void StageMayOfferOnlyWhatActsInIt(string head, bool isFine)
        => Assert.That(ItemOffers.Complaint(StageText.Read($"{head}\n{Board}")) is null, Is.EqualTo(isFine));

    private static PazzleManager Begin(string stage, params ItemId[] items)
    {
        var play = Plays.Read(stage);

        // The items go in before the play begins, so that start buffs are already in the limits
        // the tests read.
        foreach (var id in items)
            play.item.Add(id);

        play.Begin();

        while (!play.IsPlayersMove)
            play.Step();

        return play;
    }

    private static bool Use(PazzleManager play, int slot)
    {
        // The result tells only whether the click was taken; the effect itself needs the steps
        // that follow.
        var isTaken = play.item.listItems[slot].OnClick();
        play.Run(5);
        return isTaken;
    }

    // Each shot matches nothing, and is taken off the board again.
    private static void Turns(PazzleManager play, int count)
    {
        for (var turn = 0; turn < count; turn++)
        {
            // A red here touches only the yellow at the start of the second row, so it hangs
            // without a match.
            play.Land(color: 1, 0, 2);
            play.pazzle.SetBubble(null, 0, 2);
        }
    }
}
