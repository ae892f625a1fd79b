/*
 * Shows a draw's price on a button and passes the draw to GachaResources when tapped, which asks
 * for consent or tells of the shortage. The look follows from Offer: setting it fills the price
 * tag, while the dimming is worked out anew each frame.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>The button of a draw, with the price below its words. It is dimmed while the player can't pay, but still answers.</summary>
public sealed class GachaButton : GameButton
{
    /// <summary>
    /// The label's own tint, to which the price returns once it can be paid.
    /// </summary>
    private readonly Color ink;
    private readonly Row tag;
    private readonly Sprite icon;
    private readonly Label num;
    private readonly Sprite dimmer;

    public GachaButton(string text, ButtonTone tone, Vector2 size, TextStyle words)
        : base(text, tone)
    {
        Size = size;
        Label.FontSize = words.Size;
        Label.Position = new(0, (size.Y * 0.17f) + 2);
        tag = Content.Add(new Row
        {
            Position = new(0, -size.Y * 0.16f),
            Spacing = 4,
            Children =
            [
                icon = new Sprite { Size = new(size.Y * 0.34f), Fit = Fit.Inside },
                num = new Label("", size.Y > 140 ? TextStyles.LargeOutlined : TextStyles.BodyOutlined),
            ],
        });
        (ink, num.Outline) = (Label.Tint, Label.Outline);
        // Added last it would cover the words too, so the content is brought in front of it again.
        dimmer = Add(new Sprite("button_off") { FillsParent = true, Bleach = 1, Tint = Palette.Night, Alpha = 0 });
        Content.BringToFront();
        Clicked = () => GachaResources.instance?.Offer(Offer!);
    }

    /// <summary>The draw that a tap asks for.</summary>
    public GachaSelect? Offer
    {
        get;
        set
        {
            field = value;
            tag.IsActive = value is { IsOffered: true };
            icon.Source = value?.Currency.Icon;
            num.Text = $"{value?.Price:#,0}";
        }
    }

    /// <summary>
    /// A button without an offer counts as one that can't be paid.
    /// </summary>
    public bool isDimmer => Offer is not { CanPay: true };

    public override void LateUpdate(float seconds)
    {
        // Checked each frame, as the balance may change while the offer stays. A disabled button
        // gets neither the dimmer nor the warning tint.
        dimmer.Alpha = isDimmer && IsEnabled ? 0.42f : 0;
        num.Tint = isDimmer && IsEnabled ? Palette.TooDear : ink;
    }
}
