using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Stands where a list has nothing to show: a resident with a friendly sentence.</summary>
public sealed class EmptyNotice : Node
{
    private readonly Label label;

    /// <param name="text">What the resident says.</param>
    /// <param name="style">For a notice that doesn't stand on paper.</param>
    public EmptyNotice(string text, TextStyle? style = null)
    {
        ShippedPictures.Use("skin_sd_0004_0001");
        Children =
        [
            new Figure(4) { Position = new(0, -90), Scale = new(0.62f) },
            label = new Label(text, style ?? TextStyles.Body) { Position = new(0, -150) },
        ];
    }

    public string Text
    {
        get => label.Text;
        set => label.Text = value;
    }
}
