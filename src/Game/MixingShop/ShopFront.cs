using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The shop's first screen: the hosts at their pot, and the ways to mixing, harvest and inventory.</summary>
public sealed class ShopFront : Node
{
    // How far the floor of the room's picture lies below its middle, as a share of its height.
    private const float FloorShare = 0.257f;

    private readonly Node floor;

    public ShopFront(Action leave, Action mix, Action harvest, Action inventory)
    {
        Fill();

        var bar = new ActionBar("調合する", mix) { Hint = "材料と 仙桃で 道具を つくります" };
        bar.Button.Size = new(370, 126);
        var peaches = bar.Add(new RoundButton("peach_002", "仙桃の木", harvest) { Position = new(-280, 22) });
        bar.Add(new RoundButton("icon_bag", "もちもの", inventory) { Position = new(280, 22) });

        var title = new TitleBar("調合屋", leave);
        title.Add(new PurseView(Currency.Prime));

        Hosts = new GokurakuManager(peaches.Badge, bar.Button.Add(new Badge()));
        floor = new Node { Children = [new MixingPot { Position = new(0, -352), Scale = new(1.45f) }, Hosts] };
        Children = [floor, bar, title];
    }

    public GokurakuManager Hosts { get; }

    // On a tall screen the picture grows, and its floor sinks.
    protected override void OnEnabled() => floor.Position = new(0, -FloorShare * (Size.Y - Screen.Height));
}
