using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class UndoTests
{
    private static readonly string[] symbols =
    [
        "R", "B", "Y", "G", "R", "B", "Y", "G", "R", "B", "R+", "B-", "R!", "Rk", "Rt", "G~", "@t", "*", "#", "[]", "%", "J", "Z", "??", "?",
        "T", "$", "+5", "@", "(+)", "(-)", "bee", "in", "o8", "o2", "<o", "o>", "<<o", "o>>", ".",
    ];

    [Test]
    public void TakingAShotBackRestoresThePlay([Range(1, 30)] int seed)
    {
        var play = Plays.Read(RandomStage(new Random(seed)), seed);
        var player = new AutoPlayer(play, slips: 0.3f, seed);
        play.Begin();

        for (var shot = 1; shot <= 8; shot++)
        {
            ToNextMove(play);

            if (play.IsOver)
                return;

            // A swap is a move too.
            var before = "";

            while (play.phase == Phase.Player)
            {
                ToNextMove(play);
                before = Describe(play);
                player.Move();
            }

            ToNextMove(play);

            if (play.phase != Phase.Player || shot % 2 == 0)
                continue;

            Assert.That(play.pazzle.CanReplay);
            play.clock.Start(play.pazzle.IEReplay());
            play.Run(2);
            Assert.That(Describe(play), Is.EqualTo(before), $"after shot {shot}");
            Assert.That(play.pazzle.CanReplay, Is.False, "one shot can be taken back once");
        }
    }

    [Test]
    public void PiecesOfABrokenChainMatchAfterAnUndo()
    {
        var play = Plays.Read("shots: 9\nboard:\nR R B B R B R B\n. G\nchains:\n.\n= =k");
        play.pazzle.PazzleBackup();
        play.Land(color: 1, 1, 2);
        Assert.That(play.pazzle.listChains, Is.Empty);

        play.clock.Start(play.pazzle.IEReplay());
        play.Run(1);
        Assert.That(play.pazzle.listChains, Has.Count.EqualTo(1));

        play.Land(color: 1, 1, 2);
        play.Land(color: 1, 0, 1);
        Assert.That(play.Picture(), Does.StartWith("..22"));
    }

    private static void ToNextMove(PazzleManager play)
    {
        do
            play.Step();
        while (!play.IsOver && (play.phase != Phase.Player || play.player.isTradeing || play.pazzle.OnFallBubbleCount > 0));
    }

    // All that a player can tell, and all that a turn counts.
    private static string Describe(PazzleManager play)
    {
        var pieces = play.pazzle.FromAbove()
            .Select(piece => string.Join(' ', piece.pos, piece.Type, piece.color, piece.Timer, piece.bonus_count,
            piece.random_number, piece.chain_count, piece.isChain, piece.isChainLock, piece.lock_chain, piece.effectOn, piece.isOnHitEffect,
            piece.CanMatch, piece.isTrap, piece.Position));

        var covers = play.pazzle.listIvys.Select(ivy => $"vine {ivy.PosY} {ivy.Back}")
            .Concat(play.pazzle.listChains.Select(chain => $"chain {chain.chainmainType} {chain.Cells[0]}"));

        covers = covers.Concat(play.sky.Clouds.Select(cloud => $"cloud {cloud.Position}"));
        var player = play.player;
        return string.Join('\n',
            [.. pieces, .. covers, $"{play.pazzle.Position} {play.pazzle.posLine} {play.rule.bubbleRest} {play.rule.scoreClear}",
            $"{player.score} {player.comboCount} {player.countBubbleBreak} {player.key} {player.bubbleCurrent?.Type} {player.bubbleNext?.Type}"]);
    }

    private static string RandomStage(Random random)
    {
        var rows = Enumerable.Range(0, random.Next(4, 13)).Select(y
            => string.Join(' ', Enumerable.Range(0, 8 - y % 2).Select(_ => symbols[random.Next(symbols.Length)])));

        var chains = random.Next(2) == 0 ? "" : "\nchains:\n.\n.\n= . =k . =k\n. . . . /";
        var clouds = random.Next(2) == 0 ? "" : "\nclouds:\no . .\n. o .";
        return $"shots: 40\nwin: {(random.Next(2) == 0 ? "empty" : "9999999")}\nivy: 1 0 2 0 1\n"
            + $"board:\n{string.Join('\n', rows)}{chains}{clouds}";
    }
}
