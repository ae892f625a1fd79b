/*
 * Plays thousands of randomly drawn stages with an AutoPlayer to find hangs and boards that break
 * their own rules. The seed drives the stage, the play and the player's slips, so the number in a
 * failure message is enough to repeat a case. One test plays plain stages to their end; the other
 * adds skills, items and sudden events, and checks the state before each shot. Both first let
 * loose pieces of the drawn board fall, and only then begin the play. Adding, removing or moving a
 * random draw changes what the seeds after it stand for.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class AutoPlayerTests
{
    /// <summary>
    /// The four plain colours are listed four times each, 16 of 48 entries, so about a third of the
    /// cells are ordinary bubbles.
    /// </summary>
    private static readonly string[] symbols =
    [
        "R", "B", "Y", "G", "R", "B", "Y", "G", "R", "B", "Y", "G", "R", "B", "Y", "G", ".",
        "*", "[]", "%", "#", "J", "Z", "@", "?", "??", "T", "+5", "$", "R+", "Y-", "B!", "%!", "[!]", "Rk", "Bt", "@t", "G~",
        "(+)", "(-)", "bee", "in", "o?", "<o", "o>", "<<o", "o>>", "Ro",
    ];

    /// <summary>
    /// Clearing the board is listed twice and is drawn half of the time.
    /// </summary>
    private static readonly string[] goals = ["empty", "empty", "rescue", "4000"];

    [Test]
    public void PlaysHundredsOfRandomStagesToTheirEnd()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            var play = new PazzleManager(new PazzleOrder(RandomStage(new Random(seed))), new Random(seed), new StrictScene(seed));
            var player = new AutoPlayer(play);

            // A drawn board may have loose ends from the start.
            play.clock.Start(play.pazzle.IEJudgeFall());
            play.Begin();

            for (var steps = 1800 / PlayClock.Step; steps > 0 && !play.IsOver; steps--)
            {
                // In other phases pieces may be falling or bursting, which AssertWhole would
                // report as lost.
                if (play.phase == Phase.Player)
                    AssertWhole(play.pazzle, seed);

                player.Move();
                play.Step();
            }

            Assert.That(play.IsOver, $"seed {seed} hangs in {play.phase}");
        }
    }

    /// <summary>
    /// Four batches of 500 seeds, from 0 to 499 up to 1500 to 1999, so that a batch can be run
    /// alone.
    /// </summary>
    [Test]
    public void SkillsItemsUndoAndContinueNeverSpoilAPlay([Range(0, 3)] int batch)
    {
        for (var seed = batch * 500; seed < (batch + 1) * 500; seed++)
        {
            var random = new Random(seed);
            // The remainder is taken before the 1 is added, so the skill types cycle through 1 to
            // 19: seed 18 gives 19 and seed 19 gives 1 again.
            var unit = new PazzleUnit(1, 1) { SkillType = (PazzleSkillManager.SkillType)(1 + seed % 19), SkillParam0 = random.Next(1, 7) };
            var order = new PazzleOrder(RandomStage(random)) { Unit = unit, BoardUnits = [new(2, 2), unit, new(3, 3), new(4, 1)] };
            var play = new PazzleManager(order, random, new StrictScene(seed));
            var player = new AutoPlayer(play, slips: 1, seed) { UsesSkill = true, UsesItems = seed % 3 == 0 };
            play.rule.bubbleRest = 4;

            for (var slot = 0; slot < PazzleItemManage.Slots; slot++)
                play.item.Add((PazzleItemManage.ItemId)random.Next(1, 31));

            play.clock.Start(play.pazzle.IEJudgeFall());
            play.Begin();

            for (var moves = 0; moves < 40 && !play.IsOver; moves++)
            {
                // Steps on until a shot is awaited or the play ends. The limit applies to each
                // turn anew, not to the whole play.
                for (var steps = 0; !play.IsOver && !play.AwaitsShot; steps++, play.Step())
                {
                    if (steps > 120 / PlayClock.Step)
                        Assert.Fail($"seed {seed} hangs in {play.phase}");
                }

                if (play.IsOver)
                    break;

                AssertWhole(play.pazzle, seed);
                Assert.That(play.player.bubble is { IsHidden: false, IsGone: false } && !play.rule.isTimerStop, $"seed {seed}: launcher");
                // The flag and the loaded bubble must agree both ways: set with a metal bubble,
                // and cleared with any other.
                Assert.That(play.pazzle.metalFlag, Is.EqualTo(play.player.bubble!.Type == BubbleType.Skill_Metal), $"seed {seed}: metal");
                Assert.That(play.item.vacuum > 0 && (play.sky.isCloud || play.pazzle.FromAbove().Any(piece => piece.lock_Cloud)), Is.False);
                AssertUsesAreRecorded(play.item, seed);

                // On a rescue stage the number to reach is the count of targets still on the
                // board, so it must fall as they are freed.
                if (play.rule.clear == ClearType.Rescue)
                    Assert.That(play.rule.scoreClear, Is.EqualTo(play.pazzle.FromAbove().Count(piece => piece.isHelp)), $"seed {seed}");
                // Comes after the checks and before the move, so its effects mix with a shot and
                // are judged on the next round.
                Surprise(play, random);
                player.Move();
            }
        }
    }

    private static void Surprise(PazzleManager play, Random random)
    {
        switch (random.Next(6))
        {
            case 0 or 1:
                play.player.AddSkillGauge(play.maxSkillGauge);
                break;

            case 2 or 3:
                play.item.listItems[random.Next(PazzleItemManage.Slots)].OnClick();
                break;

            // With twelve items in the bar this case does not match, and nothing happens in that
            // turn.
            case 4 when play.item.listItems.Count < 12:
                play.item.Add(PazzleItemManage.ItemId.ItemReplay).OnClick();
                break;

            // The time runs out somewhere in the turn.
            case 5:
                play.rule.timeLimit = random.NextSingle();
                break;
        }
    }

    // Each item is recorded once it is gone, and not before.
    private static void AssertUsesAreRecorded(PazzleItemManage bar, int seed)
    {
        var gone = bar.listItems.Where(item => item is { itemNum: 0, IsLoaded: false }).Select(item => (int)item.itemId);
        // Both lists are sorted, so the order of use doesn't matter, but an item recorded twice or
        // not at all does.
        Assert.That(bar.listUseItems.Order().SequenceEqual(gone.Order()), $"seed {seed}: used items");
    }

    // Every piece knows its cell, is alive, and hangs on something; balloons are whole.
    private static void AssertWhole(PazzleArray board, int seed)
    {
        foreach (var piece in board.FromAbove())
        {
            if (board[piece.pos!.Value] != piece || piece.IsGone || piece.isFall)
                Assert.Fail($"seed {seed}: {piece} is lost");

            if (piece.isBalloonMain && board.Around(piece.pos.Value).Count(part => part.isBalloon) != 6)
                Assert.Fail($"seed {seed}: {piece} is torn");

            if (board.GetFallBubbles(piece.posX, piece.posY) is { Count: > 0 })
                Assert.Fail($"seed {seed}: {piece} hangs in the air");
        }
    }

    private static PazzleStageData RandomStage(Random random)
    {
        // Gives 4 to 11 rows, with 8 cells in even rows and 7 in odd ones, as the rows are shifted
        // against each other.
        var rows = Enumerable.Range(0, random.Next(4, 12)).Select(y => string.Join(' ',
            Enumerable.Range(0, y % 2 == 0 ? 8 : 7).Select(_ => symbols[random.Next(symbols.Length)]))).ToArray();

        // Balloons need room.
        if (random.Next(2) == 0)
            rows = [.. rows, ".", ". . . Bo", "."];

        // One row may be chained, with one or two keyholes, and vines may grow from both sides.
        var chained = random.Next(2 * rows.Length);
        var chains = Enumerable.Repeat(".", chained).Append(random.Next(2) == 0 ? "= . =k" : "= =k . . =k");
        var clouds = Enumerable.Range(0, 2)
            .Select(_ => string.Join(' ', Enumerable.Range(0, 3).Select(_ => random.Next(4) == 0 ? "o" : ".")));
        // Draws -8 to 2 and lifts negatives to 0, so about two rows in eleven get ivy. The query
        // is lazy: its draws happen while the text below is built, and reading it a second time
        // would draw again.
        var ivy = rows.Select(_ => Math.Max(0, random.Next(-8, 3)));

        return StageText.Read($"""
            {(random.Next(4) == 0 ? "seconds" : "shots")}: {random.Next(15, 40)}
            win: {goals[random.Next(goals.Length)]}
            ivy: {string.Join(' ', ivy)}
            board:
            {string.Join('\n', rows)}
            clouds:
            {string.Join('\n', clouds)}
            {(chained < rows.Length ? "chains:\n" + string.Join('\n', chains) : "")}
            """);
    }
}
