/*
 * Draws a keyhole that rides on its bubble and rattles on a spring at random intervals. Open swaps
 * the picture, and Update reads that name as its state: once it has changed, Update stops
 * following the bubble, so the drop motion alone sets the position.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>A keyhole on its bubble. It rattles now and then.</summary>
public sealed class PazzleChainLock(PazzleManager play, PazzleBubble piece) : Sprite("piece_keyhole")
{
    private const float RattleEvery = 5;
    private const float OpenTime = 0.5f;

    private Spring swing = new(speed: 4, softness: 0.12f);
    private float rest = RattleEvery;

    /// <summary>Springs open, and drops off its bubble.</summary>
    public void Open()
    {
        Source = "piece_keyhole_open";
        this.ScaleTo(1.35f, 0.12f, Ease.OutBack).Then(() =>
        {
            this.MoveTo(Position - new Vector2(0, 60), OpenTime, Ease.InBack);
            this.FadeTo(0, OpenTime).Then(Destroy);
        });
    }

    public override void Update(float seconds)
    {
        swing.Update(seconds);
        Rotation = swing.Value.X;

        if (Source != "piece_keyhole")
            return;

        // It falls along with its bubble.
        Position = (piece.FieldPosition - play.pazzle.Position).ToPixels();
        rest -= seconds;

        if (rest > 0)
            return;

        swing.Push(new Vector2(260, 0));
        // NextSingle stays below 1, so the next wait lies between 5 and 10 seconds.
        rest = RattleEvery * (1 + World!.LookRandom.NextSingle());
    }
}
