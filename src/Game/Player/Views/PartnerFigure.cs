using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>The player's partner. Its position is the ground under its feet.</summary>
public sealed class PartnerFigure : Node
{
    private const float FigureScale = 1.36f;

    private readonly LoadedFigure figure;

    public PartnerFigure()
    {
        Pivot = Corner.Bottom;
        Size = new(400, 560);
        Add(new Sprite("soft_light") { Anchor = Corner.Bottom, Position = new(0, 4), Size = new(420, 76), Tint = Palette.Ink * 0.6f });
        figure = Add(new LoadedFigure { Anchor = Corner.Bottom, Scale = new(FigureScale) });
        Touch.Clicked = _ => OnTapped();
    }

    /// <summary>Raised when the player taps the partner.</summary>
    public Action? Tapped { get; set; }

    /// <summary>Loads a unit in its chosen skin, and ends when it shows.</summary>
    public IEnumerator Show(UnitBubbleData unit) => figure.Show(unit.getUnitCharacterID(), unit.getSelectUnitMainImageNumber());

    public void Cheer() => figure.Figure?.Hop();

    private void OnTapped()
    {
        UiSound.Play(UiSound.Hop);
        Cheer();
        Tapped?.Invoke();
    }
}
