/*
 * Shows one score mark as a star that is either dark or lit, with IsLit as the switch. Each change
 * stops what is running and resets the parts; turning it on then runs IEPlayClear, which fills and
 * swells the star, plays a sound, and spins it back to size. A star that was given a bar also
 * fades that bar meanwhile.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.Puzzle.Header;

/// <summary>One star on the gauge. It fills, then turns once in a ring of light.</summary>
public sealed class GaugeStar : Node
{
    private const float FillTime = 0.33f;
    private const float TurnTime = 0.35f;
    private const float BarTime = 1.67f;

    private readonly Sprite star;
    private readonly Sprite ring;
    private readonly Sprite? bar;

    /// <param name="score">The score that lights it.</param>
    /// <param name="bar">The gauge's bar, which fades out while the last star fills.</param>
    public GaugeStar(int score, Sprite? bar)
    {
        (Score, this.bar) = (score, bar);
        Add(new Sprite("icon_star_off") { Size = new(54, 54) });
        ring = Add(new Sprite("ring") { Size = new(150), Tint = new(255, 215, 114), IsLight = true, Alpha = 0 });
        star = Add(new Sprite("icon_star") { Size = new(54, 54), Filling = Filling.FromBottom, Amount = 0 });
    }

    public int Score { get; }

    public bool IsLit
    {
        get;
        set
        {
            // The gauge sets this whenever it shows a score, so an equal value must not restart
            // the motion.
            if (field == value)
                return;

            field = value;
            StopRoutines();
            this.StopMotions();
            (star.Amount, star.Rotation, star.Scale, ring.Alpha) = (0, 0, Vector2.One, 0);
            // A fade that was cut short would otherwise leave the bar dim.
            ShowBar(0);

            if (value)
                Run(IEPlayClear());
        }
    }

    private IEnumerator IEPlayClear()
    {
        var length = bar is null ? FillTime : BarTime;

        yield return this.Change(length, share =>
        {
            // With a bar, share runs over 1.67 seconds, so the star is full at a share of about
            // 0.2 but goes on growing to 1.5.
            star.Amount = Math.Min(1, share * length / FillTime);
            star.Scale = new Vector2(1 + (0.5f * share));
            ShowBar(share);
        }, Ease.Linear);

        ShowBar(0);
        SoundManager.PlaySe(SE_PACK00.Cue.ST_SCORE);

        yield return this.Change(TurnTime, share =>
        {
            star.Rotation = 360 * (1 - share);
            star.Scale = new Vector2(1.5f + (0.4f * Ease.Wave(share)) - (0.5f * share));
            (ring.Scale, ring.Alpha) = (new Vector2(0.3f + share), 1 - share);
        });
    }

    private void ShowBar(float faded)
    {
        if (bar is not null)
            (bar.Alpha, bar.Bleach) = (1 - faded, Math.Min(1, faded * 4));
    }
}
