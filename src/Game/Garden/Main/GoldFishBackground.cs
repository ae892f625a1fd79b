using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The garden and the veranda before it. Both widen with the frames; the nearer one slides as fast as the pots on it.</summary>
public sealed class GoldFishBackground : Node
{
    private const float DeckScale = 1.13f;

    private readonly (SimpleSlider Layer, float AddSize)[] layers;
    private readonly MultiSlider slider;

    public GoldFishBackground()
    {
        Fill();
        var far = new SimpleSlider
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.TopLeft,
            Children = [new Backdrop("background_garden")],
        };
        var near = new SimpleSlider { AnchorMin = Corner.BottomLeft, AnchorMax = Corner.TopLeft };

        near.Add(new Sprite("goldfish_deck")
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.BottomRight,
            Pivot = Corner.BottomLeft,
            SizeDelta = new(0, 250),
            Scale = new(DeckScale),
            IsTiled = true,
        });

        Children = [far, near, new Motes { FillsParent = true }];
        layers = [(far, 50), (near, PlantRoom.Width)];
        slider = new MultiSlider(far, near);
        SetCount(1);
    }

    /// <summary>From 0 at the first frame to 1 at the last.</summary>
    public float offset
    {
        set => slider.offset = value;
    }

    public void SetCount(int count)
    {
        foreach (var (layer, addSize) in layers)
            layer.SizeDelta = new(PlantRoom.Width + (Math.Max(count - 1, 0) * addSize), 0);
    }
}
