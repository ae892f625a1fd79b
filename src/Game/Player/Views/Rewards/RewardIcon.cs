using Vivevu.Engine;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>The picture of a reward in a fixed size, with the stars of a unit.</summary>
public sealed class RewardIcon : Node
{
    private readonly Sprite icon;
    private readonly TiledImage rareIcon;

    public RewardIcon(float size)
    {
        Size = new(size);
        icon = Add(new Sprite { FillsParent = true, Fit = Fit.Inside });
        rareIcon = Add(new TiledImage("icon_rarity")
        {
            Anchor = Corner.Bottom,
            Position = new(0, 4),
            Size = new(size * 0.24f),
            IsActive = false,
        });
    }

    /// <summary>Shows one kind of thing, or nothing.</summary>
    public void Show(IPresentIcon? thing)
    {
        icon.IsActive = thing is not null;
        rareIcon.IsActive = thing?.GetPresentType() == PresentType.Unit;

        if (thing is null)
            return;

        PresentIconUtil.SetSprite(icon, thing.GetPresentType(), thing.GetTableId());

        if (rareIcon.IsActive)
            rareIcon.tileCountX = LoadedTables.Unit.dataMaster.GetValueOrDefault(thing.GetTableId())?.rare ?? 1;
    }
}
