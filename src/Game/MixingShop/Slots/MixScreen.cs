using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The mixing screen: the pot and its host, the slots, and the peaches that the player has.</summary>
public sealed class MixScreen : Node
{
    private const float BarHeight = 124;
    private const float SlotStep = 164;

    private readonly Label[] peaches = new Label[ShopItem.PeachGrades];
    private readonly Sprite[] peachIcons = new Sprite[ShopItem.PeachGrades];

    public MixScreen(Action back, Action harvest)
    {
        Fill();
        var top = BarHeight + 4 + (SlotStep * MixingRules.MostPots);
        Host = Add(new SlotHost { Anchor = Corner.Bottom, Position = new(0, top) });

        Slots =
        [
            .. Enumerable.Range(0, MixingRules.MostPots)
                .Select(slot => Add(new MixSlotFrame(slot) { Anchor = Corner.Bottom, Position = new(0, top - 78 - (slot * SlotStep)) })),
        ];

        var bar = Add(new BottomBar(BarHeight));
        bar.Add(new GameButton("仙桃を つみに いく", ButtonTone.Gold, harvest) { Position = new(206, -6), Size = new(306, 88) });

        for (var i = 0; i < peaches.Length; i++)
        {
            peachIcons[i] = bar.Add(new Sprite { Position = new(-328 + (i * 134), -6), Size = new(64) });
            peaches[i] = bar.Add(new Label("", TextStyles.BodyOutlined) { Pivot = Corner.Left, Position = new(-294 + (i * 134), -8) });
        }

        Add(new TitleBar("調合", back)).Add(new PurseView(Currency.Prime));
    }

    public SlotHost Host { get; }

    public IReadOnlyList<MixSlotFrame> Slots { get; }

    public void ShowPeaches()
    {
        for (var i = 0; i < peaches.Length; i++)
        {
            var peach = ShopItem.Peach(i + 1);
            (peachIcons[i].Source, peaches[i].Text) = (peach.Picture, $"×{peach.Owned}");
        }
    }
}
