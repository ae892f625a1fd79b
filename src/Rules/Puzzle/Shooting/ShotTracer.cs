/*
 * Turns a launch point and a direction into the straight lines of a shot, by sweeping a circle
 * against walls, pieces and clouds kept in board-relative units. Trace lets Build renew those
 * solids when the board's Version has changed, then follows a plain shot itself or hands a metal
 * one to TraceMetal. A plain shot turns at side walls and ends at the first solid with an owner,
 * where Finish writes the outcome; a metal shot bounces off owned solids too. Calls share the
 * solids and the list of passed pieces, so one tracer can't run two traces at once.
 */
using System.Numerics;
using Vivevu.Rules.Physics;

namespace Vivevu.Rules.Puzzle;

/// <summary>Follows a shot through the field by sweeping its circle. Guide, flight and automatic player all ask here.</summary>
public sealed class ShotTracer(PazzleArray board, PazzleSkyArray sky)
{
    /// <summary>
    /// The first line needs no reflection, so a plain shot gets up to eleven straight lines.
    /// </summary>
    private const int MostReflections = 10;

    /// <summary>How far a shot flies on before it bursts when nothing stops it.</summary>
    private const float LongestWay = 20;

    /// <summary>A metal shot that bounces twice within this distance is stuck, and bursts.</summary>
    private const float ShortestBounce = 0.2f;

    /// <summary>
    /// These markers are told apart by reference. Side walls have no owner at all, and that is how
    /// Trace knows where to reflect.
    /// </summary>
    private static readonly object Ceiling = new();
    private static readonly object Ground = new();
    private static readonly object TopLine = new();

    private readonly SweepField field = new();
    private readonly List<SweepHit> passed = [];
    /// <summary>
    /// Build also reads metalFlag and the board's position, so a change to either counts here only
    /// once Version has changed too.
    /// </summary>
    private int builtFor = -1;

    public ShotPath Trace(Vector2 from, Vector2 power, bool isWarp = false) => Trace(from, power, new ShotPath(), isWarp);

    /// <summary>Fills a path that is used again and again, as the guide's.</summary>
    public ShotPath Trace(Vector2 from, Vector2 power, ShotPath path, bool isWarp = false)
    {
        if (builtFor != board.Version)
            Build();

        var mask = (int)(FieldLayer.Pazzle0 | FieldLayer.Pazzle1 | (isWarp ? FieldLayer.Pazzle2 : 0));
        var radius = PazzleBubble.ShotRadius * board.BubbleScale;
        var place = from - board.Position;
        // Only the direction of power counts, not its length. It must not be zero, as normalizing
        // that gives NaN.
        var direction = Vector2.Normalize(power);
        Solid? leaving = null;
        path.Start(from);

        if (board.metalFlag)
            return TraceMetal(place, direction, radius, path);

        for (var line = 0; line <= MostReflections; line++)
        {
            // The circle starts each further line touching the solid it has just left, so that
            // solid is handed to the sweep as well.
            if (field.Nearest(place, direction, radius, mask, leaving) is not { } hit)
            {
                path.Add(board.Position + place + direction * LongestWay, isWall: false);
                return path;
            }

            place = hit.Center;
            path.Add(board.Position + place, isWall: hit.Solid.Owner is null);

            if (hit.Solid.Owner is { } owner)
            {
                Finish(path, owner, place);
                return path;
            }

            direction = Vector2.Reflect(direction, hit.Normal);
            leaving = hit.Solid;
        }

        // The last line ended at a side wall too, so End is still Nowhere, as Start set it.
        return path;
    }

    private ShotPath TraceMetal(Vector2 place, Vector2 direction, float radius, ShotPath path)
    {
        const int solids = (int)(FieldLayer.Pazzle0 | FieldLayer.Pazzle1 | FieldLayer.Pazzle2);
        Solid? leaving = null;
        var way = 0f;

        // Runs for MetalLife + 1 lines at most. The mask always holds the ground's layer, so
        // isWarp makes no difference to a metal shot.
        for (var line = 0; line <= Const.MetalLife && field.Nearest(place, direction, radius, solids, leaving) is { } hit; line++)
        {
            field.All(place, direction, radius, (int)FieldLayer.Pazzle3, passed);

            foreach (var touch in passed)
            {
                // The sweep for passed pieces isn't told where this line ends, so those beyond the
                // solid that throws the shot back are dropped here.
                if (touch.Distance <= hit.Distance)
                    path.Pierced.Add(((PazzleBubble)touch.Solid.Owner!, way + touch.Distance));
            }

            (place, leaving) = (hit.Center, hit.Solid);
            // Added only after the pieces of this line are noted, so their lengths count from the
            // launch: after a first line of 3, a piece 1.5 along the second stands at 4.5.
            way += hit.Distance;
            direction = Vector2.Reflect(direction, hit.Normal);
            path.Add(board.Position + place, isWall: leaving.Owner is null);
            path.MetalTriggers.Add(leaving.Owner is PazzleBubble piece ? new PazzleMetalTrigger(piece) : null);

            if (leaving.Owner is PazzleCloud)
                Finish(path, leaving.Owner, place);

            // The first line may be short without harm, as a shot can start close to a piece.
            var isStuck = line > 0 && hit.Distance < ShortestBounce;

            if (isStuck || leaving.Owner is PazzleCloud || leaving.Owner == Ground || leaving.Owner == TopLine)
                break;
        }

        return path;
    }

    private void Finish(ShotPath path, object owner, Vector2 place)
    {
        if (owner == Ground)
        {
            path.End = PathEnd.Floor;
            return;
        }

        if (owner is PazzleCloud cloud)
        {
            path.Cloud = cloud;
            path.End = PathEnd.Cloud;
            return;
        }

        // The ceiling's marker is no bubble, so Hit becomes null and the cell is sought from the
        // place alone. Without a cell, End is Nowhere even if a piece was hit.
        path.Hit = owner as PazzleBubble;
        path.Cell = board.GetArrayPos(place, path.Hit);
        path.End = path.Cell is null ? PathEnd.Nowhere : PathEnd.Cell;
    }

    private void Build()
    {
        builtFor = board.Version;
        field.Clear();

        // Shots turn where the outer columns lie, so a bubble never dips into the wall.
        var radius = PazzleBubble.ShotRadius * board.BubbleScale;
        // The plane lies one radius outside the last column's centre: with that centre at 3 and a
        // radius of 0.4 it stands at 3.4, and the shot's centre turns at 3.
        var side = board.MathPosition(board.StageMaxWidth - 1, 0).X + radius;
        field.Add(new WallSolid(new Vector2(-side, 0), Vector2.UnitX, (int)FieldLayer.Pazzle1));
        field.Add(new WallSolid(new Vector2(side, 0), -Vector2.UnitX, (int)FieldLayer.Pazzle1));
        field.Add(new WallSolid(new Vector2(0, radius), -Vector2.UnitY, (int)FieldLayer.Pazzle0, Ceiling));
        field.Add(new WallSolid(new Vector2(0, Field.Current.Y - radius) - board.Position, Vector2.UnitY, (int)FieldLayer.Pazzle2, Ground));

        // A metal shot doesn't break what the player can't see: it bursts one row above the highest in view.
        var top = new Vector2(0, Const.defaultArrayPosY + board.BubbleHeight) - board.Position;

        if (board.metalFlag && board.Position.Y > Const.defaultArrayPosY)
            field.Add(new WallSolid(top, -Vector2.UnitY, (int)FieldLayer.Pazzle0, TopLine));

        foreach (var piece in board.FromAbove())
        {
            // On Pazzle3 a piece is left out of the sweep for solids, so a metal shot flies
            // through it and TraceMetal lists it as pierced. Hooks and chains stay on Pazzle0 and
            // throw the shot back.
            piece.Body.Layer = (int)(board.metalFlag && !MetalShot.Repels(piece) ? FieldLayer.Pazzle3 : FieldLayer.Pazzle0);
            field.Add(piece.Body);
        }

        foreach (var cloud in sky.Clouds)
            field.Add(cloud.BodyOn(board.Position));
    }
}
