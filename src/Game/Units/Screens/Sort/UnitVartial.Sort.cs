using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The sort keys that a popup is editing, and their names.</summary>
public static partial class UnitVartial
{
    private static readonly string[] sortTexts = ["入手順", "レベル", "スキルレベル", "レアリティ", "キャラ名順", "図鑑順", "未設定"];

    public delegate void changeSortButton(int key);

    public static int arrayType { get; set; }

    public static int arrayTypeSecond { get; set; } = (int)UnitResources.ARRAY_INFO.NOT_SETTING;

    /// <summary>Gets the key that the player chooses from the list that is open.</summary>
    public static changeSortButton? FchangButton { get; set; }

    /// <summary>The names of all keys; the last is that of no key.</summary>
    public static IReadOnlyList<string> SortTexts => sortTexts;

    public static string getSortText(int number) => sortTexts[Math.Clamp(number, 0, sortTexts.Length - 1)];

    public static string getOrderText(int number) => number == 0 ? "昇順" : "降順";

    /// <summary>The order that holds now, such as "レベル・降順 入手順・昇順".</summary>
    public static string DescribeSort()
    {
        var store = UnitResources.instance!;
        var first = Describe(store.getNowArrayData(), store.getNowOrderData());

        return store.getNowArrayData2() == (int)UnitResources.ARRAY_INFO.NOT_SETTING
            ? first
            : $"{first} {Describe(store.getNowArrayData2(), store.getNowOrderData2())}";

        static string Describe(int key, bool isDescending) => $"{getSortText(key)}・{getOrderText(isDescending ? 1 : 0)}";
    }
}
