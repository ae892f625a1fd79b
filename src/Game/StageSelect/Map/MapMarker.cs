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

    /// <summary>How far the partner steps aside from a place on the road, so as not to hide the gate.</summary>
    public static Vector2 StepAside(Vector2 place, Vector2 gate)
    {
        var away = place - gate;

        return away.Length() > GateReach
            ? Vector2.Zero
            : new Vector2(MathF.CopySign(Math.Max(0, GateClearance - Math.Abs(away.X)), away.X), 0);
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
        var goal = Gate.IsAlive() ? StepAside(Position, Gate.Position) : Vector2.Zero;
        footing.Position = Vector2.Lerp(footing.Position, goal, Math.Min(1, StepSpeed * seconds));
    }
}
