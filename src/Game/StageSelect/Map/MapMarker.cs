using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.StageSelect;

/// <summary>The partner on the map. Its position is the middle of the disc on which it stands.</summary>
public sealed class MapMarker : Node
{
    private const float FigureScale = 0.27f;
    private const float HopHeight = 46;
    private const int HopsAStage = 3;

    // On the disc's rear edge, so that the number can be read.
    private const float Standing = 20;

    // From a gate's middle to the figure's, where neither covers the other.
    private const float GateClearance = 124;
    private const float GateReach = 150;
    private const float StepSpeed = 8;

    /// <summary>What the partner takes up round the middle of the disc, with what it holds.</summary>
    public static readonly Box Body = Box.FromCorners(new(-60, 20), new(76, 165));

    private readonly PartnerFigure figure;
    private readonly Node footing;

    public MapMarker()
    {
        Anchor = Corner.TopLeft;
        footing = Add(new Node());
        figure = footing.Add(new PartnerFigure { Position = new(0, Standing), Scale = new(FigureScale), IsTouchable = false });
    }

    /// <summary>The gate on this map, if there is one. Until it is gone, the partner keeps out of its way.</summary>
    public Node? Gate { get; set; }

    /// <summary>Where the partner stands for a place on the road: whole on the map, and beside a gate that it would hide.</summary>
    public static Vector2 StandingPlace(Vector2 place, Vector2? gate, float width)
    {
        if (gate is { } closed && Vector2.Distance(place, closed) <= GateReach)
            place.X += MathF.CopySign(Math.Max(0, GateClearance - Math.Abs(place.X - closed.X)), place.X - closed.X);

        return new Vector2(Math.Clamp(place.X, -Body.Left, width - Body.Right), place.Y);
    }

    public IEnumerator Show(UnitBubbleData unit) => figure.Show(unit);

    /// <summary>Hops along the road, from one stage to another.</summary>
    public IEnumerator Walk(RoadCurve road, float from, float to, float seconds)
    {
        var goesRight = road.At(to).X >= road.At(from).X;
        figure.Scale = new Vector2(goesRight ? FigureScale : -FigureScale, FigureScale);

        yield return this.Change(seconds, share =>
        {
            Position = road.At(MathHelper.Lerp(from, to, share));
            figure.Position = new Vector2(0, Standing + (HopHeight * MathF.Abs(MathF.Sin(share * MathF.PI * HopsAStage))));
        }, Ease.InOutSine);

        figure.Scale = new Vector2(FigureScale);
        figure.Position = new Vector2(0, Standing);
        figure.Cheer();
    }

    public override void Update(float seconds)
    {
        var goal = StandingPlace(Position, Gate.IsAlive() ? Gate.Position : null, Parent!.Size.X) - Position;
        footing.Position = Vector2.Lerp(footing.Position, goal, Math.Min(1, StepSpeed * seconds));
    }
}
