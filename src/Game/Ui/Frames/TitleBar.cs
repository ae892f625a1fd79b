using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The bar on top of a menu: back on the left, the title in the middle, and room for something small on the right.</summary>
public sealed class TitleBar : Sprite
{
    private readonly Label title;

    public TitleBar(string title, Action back)
        : base("bar_top")
    {
        AnchorMin = Corner.TopLeft;
        AnchorMax = Corner.TopRight;
        Pivot = Corner.Top;
        SizeDelta = new(0, 98);
        CatchesTouch = true;
        this.title = Add(new Label(title, TextStyles.LargeOutlined) { Size = new(440, 50), Position = new(0, 6) });
        BackButton = Add(new ScreenBackButton(back));
    }

    public GameButton BackButton { get; }

    public string Title
    {
        get => title.Text;
        set => title.Text = value;
    }
}
