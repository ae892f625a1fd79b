using System.Collections;
using Vivevu.Engine;
using Vivevu.Puzzle.Header;
using Vivevu.Puzzle.Pieces;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Board;

/// <summary>What is seen and heard over the board when a piece fires, changes, breaks or is freed.</summary>
public sealed class PieceEffects : Node
{
    private const float SparkSize = 0.9f;
    private const float StrikeStep = 0.05f;

    private readonly PazzleManager play;
    private readonly BoardLooks looks;
    private readonly PazzleSoundManager sound;
    private readonly EffectPlayers effects = new();
    private readonly BoardShake shake;
    private readonly List<PointsPop> pops = [];

    public PieceEffects(PazzleManager play, BoardLooks looks, PazzleSoundManager sound, CameraDrawShift camera)
    {
        (this.play, this.looks, this.sound) = (play, looks, sound);
        Children = [effects, shake = new BoardShake(camera)];
    }

    /// <summary>The ring round the shot that bursts now.</summary>
    public int Ring { get; set; }

    private float Sparks => SparkSize * play.pazzle.BubbleScale;

    public static Vector2 Place(PazzleBubble piece) => piece.FieldPosition.ToPixels();

    public void Trigger(PazzleBubble piece)
    {
        if (piece.Type == BubbleType.Lightning)
            play.clock.Start(IEStrikeRow(piece.posX, piece.posY));
        else if (piece.isTimerBomb)
            play.clock.Start(IEBlast(Place(piece)));
    }

    /// <summary>The old picture fades over the new one.</summary>
    public void Change(PazzleBubble piece, BubbleType before, string? picture)
    {
        var isRainbow = before is BubbleType.Rainbow or BubbleType.HelpRainbow;

        if (!isRainbow && before is not (BubbleType.Bonus or BubbleType.Unknown or BubbleType.BlackHole_A or BubbleType.BlackHole_B))
            return;

        Fade(picture, Place(piece), size: 1.7f, seconds: 0.3f);
        effects.Burst(isRainbow ? "eff_rainbow" : "eff_bubble_smoke", Place(piece), Sparks);
        effects.Burst("eff_bubble_brint", Place(piece), Sparks);
    }

    public void Break(PieceView view, BreakEffect effect)
    {
        var piece = view.Piece;

        if (effect == BreakEffect.Silent || view.Picture is null)
            return;

        ShowGain(piece);

        if (piece.Type == BubbleType.AirBomb)
            effects.Burst("eff_skill_bomb_a", Place(piece), Sparks);

        if (Debris.Of(piece.Type) is { } debris)
        {
            effects.Burst("eff_piece_break", Place(piece), Sparks * (piece.isBalloonMain ? 2.2f : 1), kind: debris.Kind);
            sound.Play(debris.Cue);
        }
        else if (effect == BreakEffect.Own)
        {
            BreakOwnWay(piece, view.Picture);
        }
        else
        {
            Burst(piece, effect);
        }
    }

    /// <summary>A burst bubble leaves a little light behind, and only then is heard.</summary>
    public void Vanish(PieceView view, BreakEffect effect)
    {
        if (effect != BreakEffect.Burst || view.Picture is null)
            return;

        effects.Burst("eff_bobble_lost", Place(view.Piece), Sparks);
        sound.PlayBurst(view.Piece.isFall ? 0 : Ring);
    }

    /// <summary>A freed child counts as left until it has reached the sign.</summary>
    public void Rescue(PieceView cage, GoalSign sign)
    {
        cage.Open();
        effects.Burst("eff_rescue", Place(cage.Piece), Sparks);
        sound.Play("ST_GIMM20");
        sign.Expect();
        Add(new FreedChild(() => ToLocal(sign.WorldPosition), sign.CountArrived) { Position = Place(cage.Piece), Order = 1 });
    }

    public void PlayStandbyEffect(PieceView view)
    {
        view.Nod();
        effects.Burst("eff_standby", Place(view.Piece), Sparks);
    }

    public void Pop(string text, Vector2 place, float size)
    {
        if (pops.Find(pop => pop.IsFree) is not { } free)
            pops.Add(free = Add(new PointsPop()));

        free.Show(text, place, size);
    }

    private void Burst(PazzleBubble piece, BreakEffect effect)
    {
        // Blasts and skills bring their own sparks.
        if (effect == BreakEffect.Burst)
            effects.Burst("eff_bubble_break", Place(piece), Sparks);

        if (piece.color > 0)
            effects.Burst("eff_bubble_mark", Place(piece), Sparks, kind: looks.Glass(piece.color) - 1);

        if (effect != BreakEffect.Burst)
            sound.PlayBurst(Ring);
    }

    private void BreakOwnWay(PazzleBubble piece, string picture)
    {
        var place = Place(piece);
        effects.Burst(piece.Type is BubbleType.Bonus or BubbleType.Star ? "eff_rainbow" : "eff_bubble_brint", place, Sparks * 1.3f);

        if (piece.Type == BubbleType.Search)
        {
            // The lens leads the eye up, where the camera is about to go.
            Fade(picture, place, size: 3, seconds: 0.9f).MoveTo(place + new Vector2(0, 260), 0.9f, Ease.InBack);
            sound.Play("ST_GIMM08");
        }
        else
        {
            Fade(picture, place, size: 1.6f, seconds: 0.35f);
            sound.PlayBurst(Ring);
        }
    }

    // What a piece adds to the limit, where the stage has that limit.
    private void ShowGain(PazzleBubble piece)
    {
        var gain = (play.rule.over, piece) switch
        {
            (_, { isFall: true }) => null,
            (OverType.TimeLimit, { Type: BubbleType.Time }) => $"+{Const.addTimeBubble}秒",
            (OverType.BubbleRest, { isPlusBubble: true }) => $"手玉 +{Const.addRestBubble}",
            (OverType.BubbleRest, { bonus_count: > 0 }) => $"手玉 +{piece.bonus_count}",
            _ => null,
        };

        if (gain is not null)
            Pop(gain, new Vector2(Math.Clamp(Place(piece).X, -260, 260), Place(piece).Y + 44), TextStyles.Counter.Size);
    }

    private Sprite Fade(string? picture, Vector2 place, float size, float seconds)
    {
        var ghost = Add(new Sprite(picture) { Position = place, Scale = new(play.pazzle.BubbleScale) });
        ghost.ScaleTo(size * play.pazzle.BubbleScale, seconds, Ease.OutCubic);
        ghost.FadeTo(0, seconds, Ease.InQuad).Then(ghost.Destroy);
        return ghost;
    }

    // One great blast, smaller ones round it, and then the wreck smokes.
    private IEnumerator IEBlast(Vector2 place)
    {
        effects.Burst("eff_timer_blast", place);
        shake.Begin();

        for (var i = 0; i < 4; i++)
        {
            yield return 0.25f;
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            effects.Burst("eff_skill_bomb_a", place + (new Vector2(cos, sin) * 150));
            sound.Play("ST_GIMM07");
            shake.Begin();
        }

        for (var i = 0; i < 6; i++)
        {
            yield return 0.3f;
            effects.Burst("eff_bubble_smoke", place + new Vector2(0, 30), turn: 90);
        }
    }

    // From the piece to both ends of its row.
    private IEnumerator IEStrikeRow(int x, int y)
    {
        for (var away = 0; away < play.pazzle.RowLength(y); away++)
        {
            foreach (var column in away == 0 ? [x] : new[] { x - away, x + away })
            {
                if (play.pazzle.HasCell(new Rules.Puzzle.Point(column, y)))
                    effects.Burst("eff_skill_thunder", play.pazzle.GetWorldPos(column, y).ToPixels(), 0.6f);
            }

            yield return StrikeStep;
        }
    }
}
