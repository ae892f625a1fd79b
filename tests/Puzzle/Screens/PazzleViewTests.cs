using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Covers;
using Vivevu.Puzzle.Header;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class PazzleViewTests
{
    private const string Figure = "skin_sd_0001_0001";

    [Test]
    public void FingerAimsAndThrows()
    {
        using var world = new World();
        var view = Open(world, "R R . B B . G G", "R");
        var path = view.Play.player.guide.Path;

        world.Input.PressPointer(new(200, 900));
        world.Step(0.1f);
        Assert.That(path.Cell, Is.Not.Null);

        world.Input.ReleasePointer(new(200, 900));
        world.Step(0.05f);
        Assert.That(view.Play.phase, Is.EqualTo(Phase.Shooting));
    }

    [Test]
    public void FingerThatSinksThrowsNothing()
    {
        using var world = new World();
        var view = Open(world, "R R . B B . G G");

        world.Input.PressPointer(new(200, 900));
        world.Step(0.1f);
        world.Input.MovePointer(new(20, 330));
        world.Step(0.1f);
        world.Input.ReleasePointer(new(200, 900));
        world.Step(0.1f);
        Assert.That(view.Play.phase, Is.EqualTo(Phase.Player));
    }

    [Test]
    public void PressThatWasTakenBackThrowsNothingAndNeitherDoesTheNextTapElsewhere()
    {
        using var world = new World();
        var view = Open(world, "R R . B B . G G");
        var pause = world.Root.Add(new Node { Size = new(80), Anchor = Corner.BottomLeft, Position = new(60, 60), Touch = { Clicked = _ => { } } });

        world.Input.PressPointer(new(200, 900));
        world.Step(0.1f);
        world.Input.CancelPress();
        world.Step(0.1f);
        Assert.That(view.All<AimControl>().Single().IsAiming, Is.False, "the guide is gone");

        world.Input.PressPointer(pause.WorldPosition);
        world.Step(0.1f);
        world.Input.ReleasePointer(pause.WorldPosition);
        world.Step(0.1f);
        Assert.That(view.Play.phase, Is.EqualTo(Phase.Player));
    }

    [Test]
    public void HaltedTimeHaltsThePlay()
    {
        using var world = new World();
        var view = Open(world, "R R . B B . G G");
        world.Time.Scale = 0;
        var steps = view.Play.clock.Steps;
        world.Step(1);
        Assert.That(view.Play.clock.Steps, Is.EqualTo(steps));
    }

    [Test]
    public void WholeStagesAreShownToTheirEnd([Range(0, 9)] int seed)
    {
        using var world = new World();
        var view = Open(world, "R R+ % B # G! G *", "[] R B o3 % G G", "Y Y * R . B+ Y Y", "Y T +5 o> $ B Y",
            "R in B Y bee R B B", "G G . . Y~ (-)", "B . Ro . <<o ? Y", ". .");
        var player = new AutoPlayer(view.Play, slips: 0.5f, seed);

        for (var steps = 0; steps < 20_000 && !view.Play.IsOver; steps++)
        {
            player.Move();
            world.Step();
        }

        Assert.That(view.Play.IsOver);
        world.Step(3);
        Assert.That(
            view.All<PieceView>().Count(),
            Is.EqualTo(view.Play.pazzle.FromBelow().Count() + Waiting(view.Play.player)),
            "no piece stays behind");
    }

    [Test]
    public void ChainsAndVinesAreShownAsLongAsTheyAreThere()
    {
        using var world = new World();
        var view = Open(world, StageText.Read("shots: 9\nivy: 1 2\nboard:\nR B R B R B R B\nR B\nchains:\n.\n= . =k"));
        var (chains, vines) = (view.All<ChainView>().Single(), view.All<IvyView>().Single());
        var board = view.Play.pazzle;
        Assert.That((chains.Children.Count, vines.Children.Count), Is.EqualTo((8, 2)), "seven links and a keyhole");

        board.PazzleBackup();
        view.Play.clock.Start(board.IEChainLockBreak(2, 1));
        view.Play.clock.Start(board.IEIvyBreak(2));
        world.Step(3);
        Assert.That((chains.Children.Count, vines.Children.Count), Is.EqualTo((0, 0)));

        view.Play.clock.Start(board.IEReplay());
        world.Step(1);
        Assert.That((chains.Children.Count, vines.Children.Count), Is.EqualTo((8, 2)));
        Assert.That(view.All<PieceView>().Count(), Is.EqualTo(board.FromBelow().Count() + Waiting(view.Play.player)));
    }

    [TestCase(BreakEffect.Burst, 0.7f)]
    [TestCase(BreakEffect.Bomb, 1.05f)]
    public void ABrokenPieceShrinksBeforeItFades(BreakEffect effect, float size)
    {
        using var world = new World();
        var view = Open(world, "R B");
        var piece = view.All<PieceView>().Single(piece => piece.Piece == view.Play.pazzle[0, 0]);

        view.Play.pazzle.Break(piece.Piece, effect);
        world.Step();
        Assert.That(piece.Scale.X, Is.GreaterThan(size), "a blast swells it first");
        world.StepUntil(() => piece.Alpha < 0.8f);
        Assert.That(piece.Scale.X, Is.EqualTo(size).Within(0.01f));

        world.Step(0.2f);
        Assert.That(view.All<PieceView>(), Does.Not.Contain(piece));
    }

    [Test]
    public void ASwapFliesOverTheEdgeOfTheLauncher()
    {
        using var world = new World();
        var view = Open(world, "R B Y G");
        var (current, next) = (view.Play.player.bubbleCurrent!, view.Play.player.bubbleNext!);
        float Height(PazzleBubble bubble) => view.All<PieceView>().Single(piece => piece.Piece == bubble).Position.Y;
        var (drum, seat) = (Height(current), Height(next));

        view.Play.player.OnTrade();
        world.Step(0.1f);
        Assert.That(Math.Min(Height(current), Height(next)), Is.GreaterThan(drum + 40));

        world.Step(0.3f);
        Assert.That((Height(current), Height(next)), Is.EqualTo((seat, drum)));
    }

    [Test]
    public void NothingOfTheBoardHangsOverTheCheers()
    {
        using var world = new World();
        var view = Open(world, StageText.Read("shots: 9\nivy: 1\nclouds:\n. o .\nboard:\nR B R B R B R B\nR B"));
        static float Shown(Node? node) => node is null ? 1 : node.Alpha * Shown(node.Parent);
        var covers = new Node[] { view.All<IvyView>().Single(), view.All<SkyView>().Single(), view.All<ChainView>().Single() };
        Assert.That(covers.Select(Shown), Is.All.EqualTo(1));

        view.Play.clock.Start(view.IEGameClear(view.Play));
        world.Step(0.5f);
        Assert.That(covers.Select(Shown), Is.All.Zero);
    }

    [Test]
    public void FreedChildrenAreCountedWhenTheyReachTheSign()
    {
        using var world = new World();
        var view = Open(world, StageText.Read("shots: 9\nwin: rescue\nboard:\nR! R . B! . G G!\n. . . . . . Y!"));
        var (board, sign) = (view.Play.pazzle, view.All<GoalSign>().Single().All<Label>().Single());

        board.Break(board[0, 0]!);
        board.Break(board[6, 0]!);
        view.Play.clock.Start(board.IEJudgeFall());
        world.Step(0.5f);
        Assert.That((sign.Text, view.All<FreedChild>().Count()), Is.EqualTo(("残り 004", 3)), "two cages burst, one falls");

        world.Step(3);
        Assert.That((sign.Text, view.All<FreedChild>().Count()), Is.EqualTo(("残り 001", 0)));
    }

    [Test]
    public void ABombThatWentOffIsWholeAgainAfterAContinue()
    {
        using var world = new World();
        var view = Open(world, "Rt B");
        var bomb = view.All<PieceView>().Single(piece => piece.Piece.isTimerBomb);
        view.ContinueAsked = () => { };
        bomb.Piece.Timer = 1;

        view.Play.player.Aim(System.Numerics.Vector2.UnitY);
        view.Play.player.OnShot();
        world.Step(6);
        Assert.That((view.Play.phase, bomb.Picture), Is.EqualTo((Phase.Continue, "piece_timer_off")));

        view.Play.OnContinue();
        world.Step(1);
        Assert.That(bomb.Picture, Is.EqualTo("piece_timer_0001"));
    }

    [Test]
    public void ASwallowedShotIsGoneAndShowsAgainBeforeItFliesOn()
    {
        using var world = new World();
        var view = Open(world, "R  o1  .  in  in  .  .  B");
        var shot = view.All<PieceView>().Single(piece => piece.Piece == view.Play.player.bubbleCurrent);

        world.Input.PressPointer(view.ToScreen(view.Play.pazzle.GetWorldPos(3, 0)));
        world.Step(0.1f);
        world.Input.ReleasePointer(world.Input.Pointer.Place);
        world.StepUntil(() => shot.Scale == Vector2.Zero);
        world.StepUntil(() => shot.Scale.X > 0.5f);

        Assert.That(view.Play.player.isWarp, Is.False);
    }

    [Test]
    public void APieceThatIsMadeOutOfSightIsNeverSeen([Values] bool isMadeByTheRules)
    {
        using var world = new World();
        var view = Open(world, "R B");
        PazzleBubble? bomb = null;

        // Throws and paid continues make pieces too, after the rules' step.
        if (isMadeByTheRules)
            view.Play.clock.Start(Steps());
        else
            view.Run(Steps());

        world.StepUntil(() => bomb is not null);
        Assert.That(view.All<PieceView>().Single(piece => piece.Piece == bomb).Scale, Is.EqualTo(Vector2.Zero));

        IEnumerator Steps()
        {
            yield return null;
            bomb = view.Play.resources.CreateBubble((int)BubbleType.Skill_Bomb, Field.Skill);
            bomb.SetSpriteOff();
        }
    }

    [Test]
    public void ASearchBringsTheTopRowToWhereAShortBoardHasIt()
    {
        using var world = new World();
        var view = Open(world, [.. Enumerable.Repeat("R B", 12)]);
        var board = view.Play.pazzle;
        var background = view.All<Sprite>().First(sprite => sprite.Source == FieldFrame.BackgroundOf(view.Play.order.Stage));
        var usual = view.ToScreen(new(board.MathPosition(0, 0).X, Const.defaultArrayPosY));

        view.Play.clock.Start(board.IESearch());
        world.Step(1.2f);
        Assert.That(view.ToScreen(board.GetWorldPos(0, 0)).Y, Is.EqualTo(usual.Y).Within(0.5f));
        Assert.That(background.Position, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void AUfoGlidesToItsNextBubbleAndLeavesWithIt()
    {
        using var world = new World();
        var view = Open(world, "R B");
        var board = view.Play.pazzle;
        board[0, 0]!.isUFO = true;
        world.Step();
        var ufo = view.All<PazzleUFO>().Single();
        var start = ufo.Position.X;

        view.Play.clock.Start(board.IEUFOMove());
        world.Step(0.5f);
        Assert.That(ufo.Position.X - start, Is.InRange(20, 66));
        world.Step(1);
        Assert.That(ufo.Position.X - start, Is.EqualTo(86).Within(1));

        board.Break(board[1, 0]!);
        world.Step(1);
        Assert.That(view.All<PazzleUFO>(), Is.Empty);
    }

    [Test]
    public void AnUndoTakesAStarBack()
    {
        using var world = new World();
        var view = Open(world, StageText.Read("shots: 9\nstars: 150 2000 9000\nboard:\nR R . B"));
        var (play, star) = (view.Play, view.All<GaugeStar>().First());

        play.pazzle.PazzleBackup();
        play.Land(color: 1, 2, 0);
        world.Step(1);
        Assert.That((play.player.scoreGauge, star.IsLit), Is.EqualTo((star.Score, true)));

        play.clock.Start(play.pazzle.IEReplay());
        world.Step(0.1f);
        Assert.That(star.IsLit, Is.False);
    }

    [Test]
    public void TheFinalCountLightsItsStarsOnlyAtItsEnd()
    {
        using var world = new World();
        var view = Open(world, StageText.Read("shots: 9\nstars: 1000 2000 9000\nboard:\nR B"));
        int Lit() => view.All<GaugeStar>().Count(star => star.IsLit);

        view.Play.SetPhase(Phase.GameClear);
        world.Step(3.2f);
        Assert.That((view.Play.player.score, Lit()), Is.EqualTo((7500, 0)), "25 shots were left");

        world.Step(0.5f);
        Assert.That(Lit(), Is.EqualTo(2));
    }

    [TestCase("shots: 9", "のこりの 手玉")]
    [TestCase("seconds: 30", "のこりの 時間")]
    [TestCase("win: empty", null, TestName = "Without a limit there is no rest to show")]
    public void TheFinalCountNamesWhatIsLeft(string rule, string? heading)
    {
        using var world = new World();
        var view = Open(world, StageText.Read($"{rule}\nboard:\nR B"));

        view.Play.SetPhase(Phase.GameClear);
        world.Step(1);
        var sign = view.All<BonusSign>().Single();
        Assert.That(sign.IsActive ? sign.All<Label>().First().Text : null, Is.EqualTo(heading));
    }

    [Test]
    public void AQuietFrameLeavesNothingOnTheHeap()
    {
        using var world = new World();
        Open(world, "R R G G B B Y Y", "R G B Y R G B");
        var least = long.MaxValue;

        // Now and then a bubble nods, or a motion begins; all other frames are quiet.
        for (var frame = 0; frame < 120; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            world.Step();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.That(least, Is.Zero);
    }

    private static int Waiting(PazzlePlayer player)
        => new[] { player.bubbleCurrent, player.bubbleNext, player.bubbleChangeUp }.Count(bubble => bubble is not null);

    private static PazzleView Open(World world, params ReadOnlySpan<string> board) => Open(world, StageText.Board(board));

    private static PazzleView Open(World world, PazzleStageData data)
    {
        data.rest = 25;
        string[] faces = [.. Enumerable.Range(1, 4).Select(character => $"skin_bubble_{character:D4}_0001")];
        string[] glasses = [.. Enumerable.Range(1, 4).Select(glass => $"bubble_color_{glass:D4}")];
        ShippedPictures.Use([.. SceneInitializePazzle.Files, .. faces, .. glasses, .. FieldFrame.PicturesOf(data), Figure]);

        var looks = new BoardLooks([1, 2, 3, 4], faces);
        var view = world.Root.Add(new PazzleView(new PazzleOrder(data), looks, Figure, new Random(5)));
        view.Play.Begin();
        world.Step(6);
        return view;
    }
}
