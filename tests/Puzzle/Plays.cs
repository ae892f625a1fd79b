using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

/// <summary>Small plays for the tests: a board as a picture, and a way to put shots into its cells.</summary>
internal static class Plays
{
    public static PazzleManager Open(params ReadOnlySpan<string> board) => new(new PazzleOrder(StageText.Board(board)), new Random(7));

    /// <summary>A play of a whole stage text, for boards with more than pieces.</summary>
    public static PazzleManager Read(string stage, int seed = 7) => new(new PazzleOrder(StageText.Read(stage)), new Random(seed));

    public static void Run(this PazzleManager play, float seconds)
    {
        for (var steps = seconds / PlayClock.Step; steps > 0; steps--)
            play.Step();
    }

    /// <summary>Lets a bubble of this colour (1 to 4) land in a cell, and the board answer.</summary>
    public static void Land(this PazzleManager play, int color, int x, int y, PazzleBubble? struck = null)
        => play.Land(BubbleType.Chara_1 + color - 1, x, y, struck);

    public static void Land(this PazzleManager play, BubbleType kind, int x, int y, PazzleBubble? struck = null)
    {
        play.pazzle.Put(kind, x, y);
        play.pazzle.lastHit = struck;
        play.SetPhase(Phase.Pazzle);
        play.Run(5);
    }

    /// <summary>Throws the loaded bubble at a cell, and lets the board answer.</summary>
    public static void Throw(this PazzleManager play, int x, int y)
    {
        play.player.Aim(play.pazzle.GetWorldPos(x, y) - Field.Current);
        Assert.That(play.player.OnShot());
        play.Run(5);
    }

    public static string Picture(this PazzleManager play)
        => string.Join("/", Enumerable.Range(0, play.pazzle.GetBottomLine()).Select(y => string.Concat(
            Enumerable.Range(0, play.pazzle.RowLength(y))
                .Select(x => play.pazzle[x, y] is { } piece ? piece.color.ToString() : ".")).TrimEnd('.')));
}
