using System.Collections;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Pieces;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>What the view makes of the things that the rules tell it.</summary>
public sealed partial class PazzleView
{
    private const float SparkSize = 0.9f;
    private const float StrikeStep = 0.05f;

    private int ring;
    private bool hasToldNearly;

    public void OnPhase(Phase phase)
    {
        if (phase != Phase.Player)
            return;

        // One notice at a time, and each only once.
        if (!hasToldNearly && Play.pazzle.willbeClear)
        {
            hasToldNearly = true;
            effects.Play("eff_stage_clear_0", Vector2.Zero);
        }
        else if (Play.rule.bubbleRest == Const.alertBubble)
        {
            effects.Play("eff_bubble_remaining", Vector2.Zero);
        }
    }

    public void OnCreated(PazzleBubble piece)
    {
        // The board is built before the view can hold it.
        if (Play is null)
            born.Add(piece);
        else
            Show(piece);
    }

    public void OnChanged(PazzleBubble piece, BubbleType before)
    {
        pieces[piece].Dress();
        pieces[piece].Squash(-0.25f);
    }

    public void OnTrigger(PazzleBubble piece, string trigger)
    {
        pieces[piece].React(trigger);

        if (piece.Type == BubbleType.Lightning)
            Play.clock.Start(IEStrikeRow(piece.posX, piece.posY));
    }

    public void OnLook(float height) => LookFrom(height);

    public void OnThrow(PazzleBubble shot, ShotPath path)
    {
        launcher.Throw();
        pieces[shot].Squash(0.15f);
        pieces[shot].Order = 1;
        pieces[shot].Emerge();
    }

    public void OnWall(PazzleBubble shot)
    {
        pieces[shot].Squash(-0.22f);
        var isLeft = shot.Position.X < 0;
        var wall = Place(shot) + new Vector2(isLeft ? -43 : 43, 0);
        effects.Burst("eff_wall_hit", wall, turn: isLeft ? 180 : 0);
    }

    public void OnSwallow(PazzleBubble shot, PazzleBubble entrance) => pieces[shot].Sink(entrance.Position - shot.Position);

    public void OnBee(BeeMove move, PazzleBubble? honeycomb)
    {
        if (move == BeeMove.Come)
            bee.Come(Place(honeycomb!));
        else if (move == BeeMove.Aim)
            bee.Aim();
        else
            bee.Leave();
    }

    public void OnSlide(PazzleBubble piece, System.Numerics.Vector2 from)
    {
        pieces[piece].SlideFrom(from - piece.Position);
        pieces[piece].Order = 0;
    }

    public void OnHop(PazzleBubble piece, System.Numerics.Vector2 from)
    {
        pieces[piece].SlideFrom(from - piece.Position);
        launcher.Trade();
    }

    public void OnShake(PazzleBubble piece, System.Numerics.Vector2 direction, float power) => pieces[piece].Shake(direction, power);

    public void OnWave(PazzleBubble piece, int ring) => this.ring = ring;

    public void OnBreak(PazzleBubble piece, BreakEffect effect)
    {
        pieces[piece].Burst();

        if (effect == BreakEffect.Silent)
            return;

        var size = SparkSize * Play.pazzle.BubbleScale;

        if (piece.Type == BubbleType.AirBomb)
            effects.Burst("eff_skill_bomb_a", Place(piece), size);

        if (!piece.isFall && Debris.Of(piece.Type) is { } debris)
        {
            effects.Burst("eff_piece_break", Place(piece), size * (piece.isBalloonMain ? 2.2f : 1), kind: debris.Kind);
            Play.Sound(debris.Cue);
            return;
        }

        effects.Burst(piece.isFall ? "eff_bobble_lost" : "eff_bubble_break", Place(piece), size);

        if (piece.color > 0 && !piece.isFall)
            effects.Burst("eff_bubble_mark", Place(piece), size, kind: looks.Glass(piece.color) - 1);

        sound.PlayBurst(piece.isFall ? 0 : ring);
    }

    public void OnFall(PazzleBubble piece) => pieces[piece].Tumble((World!.Random.NextSingle() - 0.5f) * 500);

    public void OnPoints(PazzleBubble piece, int points)
    {
        if (points > 0)
            FreePop().Show(points.ToString(), Place(piece));
    }

    public void OnBonus(int points) => FreePop().Show($"+{points}", new Vector2(0, -200), size: 40);

    public void OnGone(PazzleBubble piece)
    {
        if (pieces.Remove(piece, out var view))
            view.Destroy();
    }

    public void OnCombo(int count) => combo.Show(count);

    public void OnSound(string cue) => sound.Play(cue);

    public void OnVoice(int number) => sound.PlayVoice(number);

    public void OnFigure(FigureMove move) => figure.Play(move switch
    {
        FigureMove.Neutral => "00_base",
        FigureMove.Walk => "02_walk",
        FigureMove.Standup or FigureMove.SkillBegin => "02_kamae_common",
        FigureMove.Shot or FigureMove.Skill => "03_hit_common",
        FigureMove.Clear => "04_clear_common",
        FigureMove.Gameover => "06_gameover_common",
        _ => "01_wait_common",
    }, fade: move == FigureMove.Wait ? 0.2f : 0);

    // From the piece to both ends of its row.
    private IEnumerator IEStrikeRow(int x, int y)
    {
        for (var away = 0; away < Play.pazzle.RowLength(y); away++)
        {
            foreach (var column in away == 0 ? [x] : new[] { x - away, x + away })
            {
                if (Play.pazzle.HasCell(new Rules.Puzzle.Point(column, y)))
                    effects.Burst("eff_skill_thunder", (Vector2)Play.pazzle.GetWorldPos(column, y) * PieceView.Unit, 0.6f);
            }

            yield return StrikeStep;
        }
    }

    private static Vector2 Place(PazzleBubble piece) => (Vector2)piece.FieldPosition * PieceView.Unit;
}
