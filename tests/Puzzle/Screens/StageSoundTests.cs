using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Puzzle;

/// <summary>What is heard in a stage, and what the figure does meanwhile.</summary>
public class StageSoundTests
{
    private static PazzleManager Play => PlayedStage.Current!.Play;

    [Test]
    public void AWonRescueIsHeardFromItsCallToItsCheers()
    {
        using var game = new TestGame();
        var (heard, player) = (new HashSet<string>(), new AutoPlayer(Enter(game, 5)));

        for (var frame = 0; frame < 20_000 && game.Find<PazzleShooter>().currentAnim != FigureMove.Clear; frame++)
        {
            player.Move();
            game.World.Step();
            heard.UnionWith(game.Sound.Played);
        }

        Assert.That(heard, Is.SupersetOf(["ST_GO", "VOICE_001_0031", "ST_NAGE", "ST_STICK", "SK_BUBBLE", "ST_GIMM20"]));
        Assert.That(heard, Is.SupersetOf(["ST_POINT", "ST_SCORE", "ST_HANABI", "BGM18_ST_CLEAR"]));
    }

    [Test]
    public void TheBeesThrowMovesTheFigureButHasNoVoice()
    {
        using var game = new TestGame();
        Enter(game, 3).rule.beeTurn = 1;
        var before = game.Sound.Played.Count(cue => cue.StartsWith("VOICE", StringComparison.Ordinal));

        Play.SetPhase(Phase.Reload);
        game.Until(() => game.Find<PazzleShooter>().Figure.State == "03_hit_common");

        Assert.That(game.Sound.Played.Count(cue => cue.StartsWith("VOICE", StringComparison.Ordinal)), Is.EqualTo(before));
    }

    [Test]
    public void TheUnseenPartsOfAChainGoWithoutAPop()
    {
        using var game = new TestGame();
        var board = Enter(game, 3).pazzle;
        var link = board.Put(BubbleType.Chain, 0, board.RowCount - 1);

        board.Break(link);
        game.Until(() => link.IsGone);

        Assert.That(game.Sound.Played, Has.None.EqualTo("SK_BUBBLE"));
    }

    [TestCase(4, "04_clear_common")]
    [TestCase(5, "05_clear_chara")]
    public void TheRarestUnitsHaveTheirOwnDance(int rarity, string dance)
    {
        ShippedPictures.Use("skin_sd_0001_0001");
        using var world = new World();
        var shooter = world.Root.Add(new PazzleShooter("skin_sd_0001_0001", new PazzleUnit(1, 1) { Rarity = rarity }));

        shooter.PlayAnim(FigureMove.Clear, isCrossFade: false);

        Assert.That(shooter.Figure.State, Is.EqualTo(dance));
    }

    private static PazzleManager Enter(TestGame game, int stage)
    {
        game.Stage(stage).Do("turn");
        return Play;
    }
}
