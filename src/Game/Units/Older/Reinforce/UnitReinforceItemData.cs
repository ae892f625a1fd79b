using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A material in the older screen's grid, or in one of its slots. A chosen one is veiled and shows its turn.</summary>
[Template("Prefab/Unit/Unit_ItemData")]
public sealed class UnitReinforceItemData : ItemCell
{
    private const float DEF_MOVE_SPEED_TIME = 0.2f;

    private readonly Sprite veil;
    private readonly Label itemSelectText;
    private Tween? flight;

    public UnitReinforceItemData()
        : base(new(140))
    {
        veil = Add(new Sprite("cell_veil") { FillsParent = true, IsActive = false });
        itemSelectText = Add(new Label("", TextStyles.Huge));
    }

    public UnitSelectItemData? mySelect { get; private set; }

    /// <summary>Its turn in the selection, from 1; 0 for none.</summary>
    public int selectNumber { get; private set; }

    public void setData(float x, float y, UnitSelectItemData record)
    {
        clearData();
        setData(record);
        (Position, Count, Name) = (new(x, y), record.num, $"stack_{getItemNumber()}");
    }

    public void setData(UnitSelectItemData record)
    {
        (mySelect, IsActive) = (record, true);
        Show(PresentType.ItemUnit, getItemNumber());
    }

    public int getItemNumber() => mySelect?.myItem.itemID ?? -1;

    public void setActive(bool state)
    {
        IsActive = state;

        if (!state)
            clearNumber();
    }

    public void setClickNumber(int number)
        => (selectNumber, veil.IsActive, itemSelectText.Text) = (number, number > 0, number > 0 ? $"{number}" : "");

    public void clearNumber()
    {
        flight?.Finish();
        setClickNumber(0);
    }

    public void clearData()
    {
        (IsEnabled, mySelect) = (true, null);
        clearNumber();
    }

    /// <summary>Flies to its own place from one in the world, shrinking from full size.</summary>
    public void movePosition(Vector2 worldPlace)
    {
        flight?.Finish();

        var (start, place, scale) = (Parent!.ToLocal(worldPlace), LocalPosition, Scale);

        SetPos(0);
        flight = this.Change(DEF_MOVE_SPEED_TIME, SetPos);

        void SetPos(float share) => (LocalPosition, Scale) = (Vector2.Lerp(start, place, share), Vector2.Lerp(Vector2.One, scale, share));
    }
}
