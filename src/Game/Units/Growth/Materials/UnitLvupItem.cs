using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A growth material: its rarity, how many the player has, and how many of them are to be used.</summary>
[Template(ForLevel)]
[Template(ForSkill)]
public sealed class UnitLvupItem : ItemCell
{
    public const string ForLevel = "Prefab/Unit/Unit_Item_Level";
    public const string ForSkill = "Prefab/Unit/Unit_Item_Skill";

    public static readonly Vector2 UsualSize = new(124, 116);

    private readonly Label labelRare;

    public UnitLvupItem()
        : base(UsualSize)
        => labelRare = Add(new Label("", TextStyles.SmallOutlined.In(Palette.Gold)) { Anchor = Corner.TopRight, Position = new(-27, -22) });

    public int tableId { get; private set; }

    public ItemTable.UnitItem Material => LoadedTables.Item.dataUnit[tableId];

    public int Owned => Count ?? 0;

    public int useCount
    {
        get => Picked;
        set => Picked = Math.Clamp(value, 0, Owned);
    }

    /// <summary>Shows an item as the player has it now, with none to be used.</summary>
    public void Setup(int id)
    {
        (tableId, Name) = (id, $"material_{id}");
        Show(PresentType.ItemUnit, id, ItemResources.instance!.GetItemNum(ItemResources.Type.Unit, id));
        labelRare.Text = $"★{Material.rare}";
        Sound = Owned > 0 ? UiSound.Button : null;
    }
}
