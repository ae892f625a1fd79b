/*
 * Encodes a text with QRCoder and paints the resulting grid of modules, dark cells on a white
 * ground.
 */
using System.Collections;
using QRCoder;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>A text as a code picture that a phone can read, on its white margin.</summary>
public sealed class QRCode : Node
{
    private readonly List<BitArray> modules;

    private QRCode(List<BitArray> modules) => this.modules = modules;

    public static QRCode CreateQRCode(string source, float width, float height)
    {
        // The rows go into a list of their own before the code data is disposed.
        using var code = QRCodeGenerator.GenerateQrCode(source, QRCodeGenerator.ECCLevel.Q);
        return new QRCode([.. code.ModuleMatrix]) { Size = new(width, height) };
    }

    public override void Draw(Canvas canvas)
    {
        // A grid of 29 modules across 396 units gives cells of about 13.7.
        var (area, cell) = (Rect, Size / modules.Count);
        canvas.Fill(area, Color.White);

        for (var row = 0; row < modules.Count; row++)
        {
            for (var column = 0; column < modules.Count; column++)
            {
                // Rows count downwards but y grows upwards, hence row + 1.
                if (modules[row][column])
                    canvas.Fill(new Box(new(area.Left + (column * cell.X), area.Top - ((row + 1) * cell.Y)), cell), Palette.Ink);
            }
        }
    }
}
