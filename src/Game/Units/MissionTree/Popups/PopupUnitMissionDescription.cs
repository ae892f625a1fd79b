using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What the descriptions of a condition and of a prize share: a large picture in a glow, above their texts.</summary>
public abstract class PopupUnitMissionDescription : ColumnPopup
{
    protected PopupUnitMissionDescription(string title)
        : base(title)
    {
        Body.Add(new Node
        {
            Size = new(200, 180),
            Children =
            [
                new Sprite("soft_light") { Size = new(360, 300), Tint = Palette.Gold },
                icon = new Sprite { Size = new(150), Fit = Fit.Inside },
            ],
        });
        labelName = AddText(style: TextStyles.Large);
        Buttons.AddBack("閉じる", Close);
    }

    protected Sprite icon { get; }

    protected Label labelName { get; }

    /// <summary>An empty text leaves no gap.</summary>
    protected static void Write(Label label, string text) => (label.Text, label.IsActive) = (text, text.Length > 0);
}
