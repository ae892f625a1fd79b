namespace Vivevu.Engine;

/// <summary>
/// A node whose children are mostly tiles: small stacks of pictures that lie side by side, as bubbles do. Tiles that follow each
/// other are drawn layer by layer, which takes a draw call for each sheet instead of one for each picture.
/// </summary>
/// <param name="isTile">Whether a child covers no other tile just now. All others keep their place in the order.</param>
public sealed class TileGroup(Func<Node, bool> isTile) : Node
{
    protected override void DrawAll(Canvas canvas)
    {
        var (place, alpha) = (canvas.Place, canvas.Alpha);
        var inOrder = Children.InDrawOrder();

        try
        {
            for (var i = 0; i < inOrder.Count; i++)
            {
                if (isTile(inOrder[i]))
                    canvas.BeginTile();
                else
                    canvas.EndTiles();

                inOrder[i].DrawOn(canvas, place, alpha);
            }
        }
        finally
        {
            canvas.EndTiles();
        }
    }
}
