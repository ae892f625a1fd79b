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

    private readonly PartnerFigure figure;

    public MapMarker()
    {
        Anchor = Corner.TopLeft;
        figure = Add(new PartnerFigure { Position = new(0, Standing), Scale = new(FigureScale), IsTouchable = false });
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
}
