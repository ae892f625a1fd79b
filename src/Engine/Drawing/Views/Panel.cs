namespace Vivevu.Engine;

/// <summary>A plain rectangle in the colour of its tint, such as the shade behind a popup.</summary>
public class Panel : Node
{
    public override void Draw(Canvas canvas) => canvas.Fill(Rect, Tint);
}
