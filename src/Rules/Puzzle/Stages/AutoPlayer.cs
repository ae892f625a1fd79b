using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>
/// Plays a stage by its real rules, as a careful player would: it looks where each aim leads, tries the shot
/// on a sketch of the board, and thinks one bubble ahead. Slips, from 0 to 1, tell how often it throws without
/// much thought, like somebody who plays for fun.
/// </summary>
public sealed class AutoPlayer(PazzleManager play, float slips = 0, int seed = 0)
{
    private const int Aims = 121;
    private const int Candidates = 8;
    private const float Foresight = 0.8f;

    private readonly Random random = new(seed);
    private readonly ShotPath path = new();
    private Vector2? planned;

    /// <summary>Seconds that it takes to look before a shot; a stage against the clock needs them to be judged fairly.</summary>
    public float ThinkTime { get; init; }

    /// <summary>It uses the skill whenever the gauge is full.</summary>
    public bool UsesSkill { get; init; }

    /// <summary>It uses each item of the bar as soon as that has something to work on.</summary>
    public bool UsesItems { get; init; }

    /// <summary>Aims, perhaps swaps, and throws; false while the player isn't to move.</summary>
    public bool Move()
    {
        if (!play.AwaitsShot || play.player.bubble is null)
            return false;

        if (UsesSkill && play.skill.OnSkill())
            return true;

        if (UsesItems && play.item.listItems.FirstOrDefault(item => item.ItemCanUse) is { } ready)
            return ready.OnClick();

        if (ChooseAim(play.player.OnTrade) is not { } aim)
            return true;

        play.player.Aim(aim);
        return play.player.OnShot();
    }

    /// <summary>The direction of the next throw, or none if the two bubbles are swapped first.</summary>
    /// <param name="swap">Swaps them; false if that isn't allowed.</param>
    public Vector2? ChooseAim(Func<bool> swap)
    {
        var current = play.player.bubble!;
        var plan = planned;
        planned = null;

        if (!current.isBaseBubble)
            return Enumerable.Range(0, Aims).Select(Direction).MaxBy(direction => Worth(current, direction));

        var landings = FindLandings(current.Position);
        var sketch = new BoardSketch(play);
        var next = play.player.skillBubble is null ? play.player.bubbleNext : null;

        if (plan is null && landings.Count > 0 && random.NextSingle() < slips)
            return Careless(landings, sketch, current.color);

        var (now, score) = Best(landings, sketch, current.color, next?.color ?? 0);
        var (later, other) = next is null ? default : Best(landings, sketch, next.color, current.color);

        // A swap must pay: without a reason the order stays.
        if (next is not null && other > score + 1 && swap())
        {
            planned = later;
            return null;
        }

        // Behind clouds alone there is nothing to aim at, but they can be driven off.
        return landings.Count > 0 ? plan ?? now : new Vector2(random.NextSingle() - 0.5f, 1);
    }

    /// <summary>Plays until the stage is over, or for so many seconds of its time; true if it is won.</summary>
    public bool Play(float seconds = 1800)
    {
        play.Begin();

        var thought = 0f;

        for (var steps = seconds / PlayClock.Step; steps > 0 && !play.IsOver; steps--)
        {
            thought = play.phase == Phase.Player ? thought + PlayClock.Step : 0;

            if (thought > ThinkTime)
                Move();

            play.Step();
        }

        return play.IsOver && play.isClear;
    }

    // From just above the lowest aim on the left to the same on the right.
    private static Vector2 Direction(int aim)
    {
        var angle = MathF.PI * (0.155f + 0.69f * aim / (Aims - 1));
        return new Vector2(-MathF.Cos(angle), MathF.Sin(angle));
    }

    // A special bubble goes where it reaches the most.
    private int Worth(PazzleBubble shot, Vector2 direction)
    {
        play.tracer.Trace(shot.Position, direction, path);

        return SpecialRange.Centre(shot.Type, path) is { } centre
            ? SpecialRange.Of(play, shot.Type, centre).Count(cell => play.pazzle[cell] is { } piece && BoardSkills.IsBreakable(piece))
            : path.Pierced.Count;
    }

    private Vector2 Careless(Dictionary<Point, Landing> landings, BoardSketch sketch, int color)
    {
        var likely = landings.Where(_ => random.Next(3) == 0).Append(landings.First());
        return likely.MaxBy(landing => sketch.Gain(landing.Key, color)).Value.Aim;
    }

    private Dictionary<Point, Landing> FindLandings(Vector2 from)
    {
        var landings = new Dictionary<Point, Landing>();

        for (var i = 0; i < Aims; i++)
        {
            var direction = Direction(i);
            play.tracer.Trace(from, direction, path);

            if (path.End != PathEnd.Cell || path.Cell is not { } cell)
                continue;

            // Some pieces swallow the shot; then they are the goal.
            if (path.Hit is { } hit && BoardSketch.Swallows(hit))
                cell = hit.pos!.Value;

            // Of the aims that lead to a cell, the one with the fewest walls counts.
            var found = landings.GetValueOrDefault(cell);

            if (found.Aim == default || path.Points.Count < found.Points)
                landings[cell] = new Landing(direction, path.Points.Count);
        }

        return landings;
    }

    // Tries every landing, then looks one bubble further for the most promising ones.
    private static (Vector2 Aim, float Score) Best(Dictionary<Point, Landing> landings, BoardSketch sketch, int color, int next)
    {
        var best = (Aim: Vector2.UnitY, Score: float.MinValue);

        var promising = landings
            .Select(landing => (Cell: landing.Key, Way: landing.Value, Gain: sketch.Gain(landing.Key, color)))
            .OrderByDescending(shot => shot.Gain)
            .Take(Candidates);

        foreach (var (cell, way, gain) in promising)
        {
            var after = sketch.After(cell, color);
            var follow = next == 0 ? 0 : landings.Keys.Where(after.IsFree).Select(place => after.Gain(place, next)).DefaultIfEmpty().Max();
            var score = gain + follow * Foresight - way.Points * 0.02f;

            if (score > best.Score)
                best = (way.Aim, score);
        }

        return best;
    }

    private readonly record struct Landing(Vector2 Aim, int Points);
}
