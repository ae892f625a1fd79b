using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>A stack of one material in the older level-up screen.</summary>
public sealed class UnitSelectItemData(UnitItemData myItem, ItemResources.Data myHaveItem)
{
    private const int BitsOfPiece = 32;

    public UnitItemData myItem { get; } = myItem;

    public long getTime => myHaveItem.get_date;

    public int num => myHaveItem.num;

    public float xPos { get; private set; }

    public float yPos { get; private set; }

    /// <summary>How many of the stack are chosen.</summary>
    public int selectNumber { get; private set; }

    /// <summary>It passes the filter.</summary>
    public bool viewCheck { get; private set; }

    /// <summary>A number for each piece of the stack, by which a selection names it.</summary>
    public IEnumerable<long> Numbers => Enumerable.Range(0, num).Select(piece => ((long)myItem.itemID << BitsOfPiece) + piece);

    /// <summary>The item id in one of the <see cref="Numbers"/>.</summary>
    public static int KindOf(long number) => (int)(number >> BitsOfPiece);

    public void setPos(float x, float y) => (xPos, yPos) = (x, y);

    public void select(int count) => selectNumber = count;

    public void setViewCheck(bool flag) => viewCheck = flag;
}
