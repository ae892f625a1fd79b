using Vivevu.Engine;
using Vivevu.Puzzle.Play;

namespace Vivevu.Play.Bench;

/// <summary>Every frame of a whole stage with a skill and items, of a board at rest, and of a scroll through 500 units.</summary>
internal sealed record PlayMeasure(List<FrameCost> Stage, List<FrameCost> Idle, List<FrameCost> Scroll)
{
    private const int ScrollFrames = 600;

    private static readonly string[] preparation =
    [
        "give nakama:27 1", "partner 27", "give pazzle:9 1", "give pazzle:17 1", "give pazzle:24 1", "carry 9 17 24", "stage 38",
    ];

    // The guide, the items and the skill by a finger; the automatic player does the rest.
    private static readonly string[] moves =
    [
        "aim 2,7", "wait 0.5", "release", "wait 0.5", "turn",
        "tap item3", "wait 0.5", "turn",
        "tap item2", "turn", "aim 5,7", "wait 0.5", "release", "wait 0.5", "turn",
        "gauge", "wait 0.6", "tap skill", "wait 0.6", "tap つかう！", "wait 2", "turn", "aim 3,7", "wait 0.5", "release", "wait 0.5", "turn",
        "autoplay skill items",
    ];

    public static PlayMeasure Take(MeasuredGame game)
    {
        game.Play(preparation);
        var stage = game.Record(() => game.Play("turn", "wait 1"));

        // It ends before the first bubble stirs, which is something that happens.
        var idle = game.Record(() => game.Play("wait 2.5"));
        stage.AddRange(game.Record(() => game.Play(moves)));

        if (game.World.Root.Find<PazzleView>() is not { Play.isClear: true })
            throw new InvalidOperationException("The measured stage wasn't won.");

        game.Play("open Cells");
        return new(stage, idle, game.Record(() => ScrollDown(game)));
    }

    private static void ScrollDown(MeasuredGame game)
    {
        var grid = game.World.Root.Find<ScrollView>("grid")!;

        // A tween, so that the cells are filled within the frames.
        grid.Change(ScrollFrames * GameTime.Step, share => grid.VerticalPosition = 1 - share, Ease.Linear);

        for (var frame = 0; frame < ScrollFrames; frame++)
            game.Driver.Step();
    }
}
