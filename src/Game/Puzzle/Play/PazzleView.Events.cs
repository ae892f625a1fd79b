using Vivevu.Assets.Sound;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>What the view makes of the things that the rules tell it.</summary>
public sealed partial class PazzleView
{
    private bool hasToldNearly;

    public void OnPhase(Phase phase)
    {
        standby?.Stop();

        if (phase != Phase.Player)
            return;

        standby = Run(IEStandbyEffect());

        if (!hasToldNearly && Play.pazzle.willbeClear)
        {
            hasToldNearly = true;
            effects.Play("eff_stage_clear_0", Vector2.Zero);
        }

        // Below the other notice, since both may come in one turn.
        if (Play.rule.bubbleRest == Const.alertBubble)
            effects.Play("eff_bubble_remaining", new Vector2(0, -110));
    }

    public void OnCreated(PazzleBubble piece)
    {
        // The board is built before the view can hold it.
        if (Play is null)
            unshown.Add(piece);
        else
            Show(piece);
    }

    public void OnChanged(PazzleBubble piece, BubbleType before)
    {
        pieceEffects.Change(piece, before, pieces[piece].Picture);
        pieces[piece].Dress();
        pieces[piece].Squash(-0.25f);
    }

    public void OnTrigger(PazzleBubble piece, string trigger)
    {
        pieces[piece].React(trigger);
        pieceEffects.Trigger(piece);
    }

    public void OnLook(float height) => Raise(height * FieldUnits.Pixels);

    public void OnThrow(PazzleBubble shot, ShotPath path)
    {
        launcher.Throw();
        pieces[shot].Squash(0.15f);
        pieces[shot].Order = 1;
    }

    public void OnBounce(PazzleBubble shot, bool isWall)
    {
        pieces[shot].Squash(-0.22f);

        if (!isWall)
            return;

        var isLeft = shot.Position.X < 0;
        var wall = PieceEffects.Place(shot) + new Vector2(isLeft ? -43 : 43, 0);
        effects.Burst("eff_wall_hit", wall, turn: isLeft ? 180 : 0);
    }

    public void OnSwallow(PazzleBubble shot, PazzleBubble entrance) => pieces[shot].Sink(entrance.Position - shot.Position);

    public void OnSpit(PazzleBubble shot, PazzleBubble exit, float seconds)
        => pieces[shot].Emerge(exit.FieldPosition - shot.FieldPosition, seconds);

    public void OnBee(BeeMove move, PazzleBubble? honeycomb)
    {
        if (move == BeeMove.Come)
            bee.Come(PieceEffects.Place(honeycomb!));
        else if (move == BeeMove.Aim)
            bee.Aim();
        else
            bee.Leave();
    }

    public void OnSlide(PazzleBubble piece, System.Numerics.Vector2 from)
        => pieces[piece].OnSetEffect(from - piece.Position, isShot: Play.phase == Phase.Shooting);

    public void OnHop(PazzleBubble piece, System.Numerics.Vector2 from, float degrees)
    {
        pieces[piece].Hop(piece.Position - from, degrees);

        if (piece == Play.player.bubbleCurrent)
            launcher.Trade();
    }

    public void OnShake(PazzleBubble piece, System.Numerics.Vector2 direction, float power)
        => pieces[piece].OnSetShakeEffect(direction, power);

    public void OnWave(PazzleBubble piece, int ring) => pieceEffects.Ring = ring;

    public void OnBreak(PazzleBubble piece, BreakEffect effect) => pieceEffects.Break(pieces[piece], effect);

    public void OnResize(PazzleBubble piece, float times, float seconds) => pieces[piece].Resize(times, seconds);

    public void OnVanish(PazzleBubble piece, BreakEffect effect)
    {
        pieces[piece].Vanish();
        pieceEffects.Vanish(pieces[piece], effect);
    }

    public void OnRescue(PazzleBubble piece) => pieceEffects.Rescue(pieces[piece], Header.Goal);

    public void OnFall(PazzleBubble piece) => pieces[piece].Tumble((World!.LookRandom.NextSingle() - 0.5f) * 500);

    public void OnPoints(PazzleBubble piece, int points)
    {
        if (points > 0 && pieces[piece].Picture is not null)
            pieceEffects.Pop($"{points:N0}", PieceEffects.Place(piece), TextStyles.Body.Size);
    }

    public void OnBonus(int points) => pieceEffects.Pop($"+{points:N0}", new Vector2(0, -200), TextStyles.Title.Size);

    public void OnGone(PazzleBubble piece)
    {
        if (pieces.Remove(piece, out var view))
            view.Destroy();
    }

    public void OnCombo(int count) => combo.Show(count);

    // The board makes sounds from its first moment on, when the view isn't whole yet.
    public void OnSound(string cue) => SoundManager.PlaySe(cue);

    public void OnVoice(int number) => sound.PlayVoice(number);

    public void OnFigure(FigureMove move) => shooter.PlayAnim(move, isCrossFade: move == FigureMove.Wait);
}
