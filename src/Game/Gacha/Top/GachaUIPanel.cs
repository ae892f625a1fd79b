/*
 * Shows one gacha and turns its data into the offers of up to three draw buttons. The constructor
 * builds the nodes once, without a gacha. Setup has to run before the panel is used: it fills in
 * picture, offers, texts and layout, and keeps the gacha that the rate button passes on.
 * SlideInOut then moves the whole panel in or out of its parent, while Update keeps the picture
 * breathing.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>One gacha: its page, its draw buttons, and the way to its rates.</summary>
public sealed class GachaUIPanel : Node
{
    private const float SlideTime = 0.2f;
    private const float BreathTime = 2.8f;
    private const float ButtonLine = 280;

    private readonly Sprite image;
    private readonly GameButton objBtnRate;
    private readonly GachaButton primeOnly;
    private readonly GachaButton single;
    private readonly GachaButton ten;
    private readonly Node sureMark;
    private readonly Label promise;
    private GachaData? gacha;
    private float age;

    public GachaUIPanel()
    {
        Fill();
        Children =
        [
            image = new Sprite { Size = new(750, 720), Fit = Fit.Inside, Pivot = Corner.Bottom, Position = new(0, -323) },
            objBtnRate = new GameButton("提供割合", ButtonTone.Cream, OnTapRateButton)
            {
                Anchor = Corner.TopRight,
                Position = new(-81, -316),
                Size = new(138, 64),
            },
            primeOnly = new GachaButton("有償 1回", ButtonTone.Gold, new(170, 128), TextStyles.Note),
            single = new GachaButton("1回", ButtonTone.Indigo, new(186, 128), TextStyles.Body),
            ten = new GachaButton("10回 ひく", ButtonTone.Red, new(346, 152), TextStyles.Title),
            promise = new Label("", TextStyles.NoteOutlined.In(Palette.Cream)) { Anchor = Corner.Bottom, Position = new(0, 172) },
        ];
        primeOnly.Anchor = single.Anchor = ten.Anchor = Corner.Bottom;
        (primeOnly.Name, single.Name, ten.Name) = ("draw_bought", "draw_one", "draw_ten");
        // The badge is a child of the ten-draw button, so it moves with that button when Setup
        // shifts it.
        sureMark = ten.Add(new Badge($"★{GachaRules.SureRarity}") { Position = new(-26, -12), Scale = new(1.5f) });
    }

    /// <summary>The place of its gacha in the list.</summary>
    public int arrayId { get; private set; }

    public void Setup(GachaData gacha, int arrayId)
    {
        (this.gacha, this.arrayId) = (gacha, arrayId);
        GachaResources.instance?.SetSpriteGachaImage(image, gacha.Page);

        primeOnly.Offer = new GachaSelect(gacha, 1, IsPrimeOnly: true);
        single.Offer = new GachaSelect(gacha, 1);
        ten.Offer = new GachaSelect(gacha, GachaRules.TenDraws);
        // Two flags decide what shows: HasPrimeOnly brings the third button and the narrower
        // layout, IsPrime the rates, the badge and the promise of a sure rarity.
        primeOnly.IsActive = gacha.HasPrimeOnly;
        objBtnRate.IsActive = sureMark.IsActive = gacha.IsPrime;
        promise.Text = gacha.IsPrime ? $"10回目は ★{GachaRules.SureRarity}以上が かならず でます" : "10回 ひくと おまけが つきます";

        primeOnly.Position = new(-272, ButtonLine);
        // Without the third button, the single draw widens from 186 to 250 and moves from -86 to
        // -186, into the space left free at -272; the ten-draw goes from 188 to 138.
        single.Position = new(gacha.HasPrimeOnly ? -86 : -186, ButtonLine);
        single.Size = new(gacha.HasPrimeOnly ? 186 : 250, single.Size.Y);
        ten.Position = new(gacha.HasPrimeOnly ? 188 : 138, ButtonLine + 2);

        // Just the first gacha in the list may claim the tutorial's pointer, and only until the
        // flag is set.
        if (arrayId == 0 && !Tutorial.GetFlag(Tutorial.MainID.Gacha))
            Tutorial.SetTutorialUI(TutorialTargetUI.On(ten));
    }

    /// <param name="isIn">It comes; else it leaves.</param>
    /// <param name="vector">The side that it comes from or leaves for: -1 left, 1 right.</param>
    public Wait SlideInOut(bool isIn, float vector)
    {
        // The parent's width is the distance, so the panel must already have a parent: at a width
        // of 750, vector -1 gives x = -750.
        var outside = new Vector2(Parent!.Size.X * vector, 0);
        Position = isIn ? outside : Vector2.Zero;

        return this.MoveTo(isIn ? Vector2.Zero : outside, SlideTime, Ease.InOutQuart);
    }

    public override void Update(float seconds)
    {
        age += seconds;
        // The height swings between 0.992 and 1.008 once in 2.8 seconds, with its peak at 0.7. The
        // picture's pivot is at its bottom, so its foot stays still.
        image.Scale = new(1, 1 + (0.008f * MathF.Sin(age / BreathTime * MathF.Tau)));
    }

    private void OnTapRateButton() => GachaResources.instance?.CallGachaRate(gacha!);
}
