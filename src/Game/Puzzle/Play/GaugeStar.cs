/*
 * Lays a lit star over an unlit one and switches between them through the upper one's alpha; Score
 * is only kept for callers.
 */
using Vivevu.Engine;

namespace Vivevu.Puzzle.Play;

/// <summary>One star on the gauge. It turns once as it lights up.</summary>
public sealed class GaugeStar : Node
{
    private const float WakeTime = 0.35f;

    private readonly Sprite star;
    private bool isLit;

    public GaugeStar(int score)
    {
        Score = score;
        Add(new Sprite("icon_star_off") { Size = new(54, 54) });
        star = Add(new Sprite("icon_star") { Size = new(54, 54), Alpha = 0 });
    }

    public int Score { get; }

    public bool IsLit
    {
        get => isLit;
        set
        {
            // Setting the same value again must not restart the turn.
            if (isLit == value)
                return;

            isLit = value;
            // A turn still running would go on changing the star.
            star.StopMotions();
            star.Alpha = value ? 1 : 0;

            if (!value)
                return;

            star.Change(WakeTime, share =>
            {
                // As share goes from 0 to 1, rotation falls from 360 to 0 and the base scale from
                // 1.3 to 1.
                star.Rotation = 360 * (1 - share);
                star.Scale = new Vector2(1.3f + (0.6f * Ease.Wave(share)) - (0.3f * share));
            });
        }
    }
}
