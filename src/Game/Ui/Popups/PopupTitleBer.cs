using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The ribbon with a popup's title. It is as wide as the title needs.</summary>
public sealed class PopupTitleBer : Sprite
{
    private const float LongTitle = 390;

    public PopupTitleBer(string title = "")
        : base("popup_ribbon")
    {
        label = Add(new Label(title, TextStyles.Title) { Position = new(0, 3) });
        Excute();
    }

    public Label label { get; }

    /// <summary>How much wider the ribbon is than its title.</summary>
    public float space { get; set; } = 250;

    public string Title
    {
        get => label.Text;
        set
        {
            label.Text = value;
            Excute();
        }
    }

    /// <summary>Fits the ribbon to the title as it is now.</summary>
    public void Excute()
    {
        label.FontSize = TextStyles.Title.Size;

        if (label.TextSize.X > LongTitle)
            label.FontSize *= LongTitle / label.TextSize.X;

        Size = new Vector2(label.Size.X + space, Picture?.Size.Y ?? 100);
    }

    protected override void OnEnabled() => Excute();
}
