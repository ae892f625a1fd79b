/*
 * Holds two sort keys with their directions and the flags that hide colours and rarities, and
 * keeps them in a small text file. getArrayData sets the defaults and then lets TakeSortLine
 * replace them from the file. setArrayInfo and changeSortInfo alter the fields and call
 * saveSortData, which writes them as one line. The writer and TakeSortLine must agree on the order
 * and number of the fields.
 */
using System.Globalization;
using System.Text;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>How the lists of units are sorted and filtered. Each change is kept at once.</summary>
public sealed partial class UnitResources
{
    private const int BUBBLE_MAX = 8;
    private const int RARE_MAX = 5;
    private const string SortFileName = "ArrayInfo.dat";

    /// <summary>
    /// True hides a colour, so a new array, all false, shows everything.
    /// </summary>
    private bool[] bubble = new bool[BUBBLE_MAX];
    private bool[] rareFilterType = new bool[RARE_MAX];
    private int arrayType;
    private bool orderby;
    /// <summary>
    /// By default there is no second key.
    /// </summary>
    private int arrayType2 = (int)ARRAY_INFO.NOT_SETTING;
    private bool orderby2;

    /// <summary>
    /// The sort keys are kept in the file as plain numbers, so inserting or moving a value changes
    /// what an already kept file means.
    /// </summary>
    public enum ARRAY_INFO
    {
        DATE,
        LEVEL,
        SKILL,
        RARE,
        NAME,
        CHARACTER_NUMBER,
        NOT_SETTING,
        SIZE,
    }

    private static string SortFile => Path.Combine(SystemFiles.Folder, SortFileName);

    /// <summary>Reads the kept settings; whatever can't be read gives the usual ones.</summary>
    public void getArrayData()
    {
        (bubble, rareFilterType) = (new bool[BUBBLE_MAX], new bool[RARE_MAX]);
        (arrayType, orderby, arrayType2, orderby2) = (0, false, (int)ARRAY_INFO.NOT_SETTING, false);
        // The defaults are in place before the file is read, because TakeSortLine leaves the
        // fields alone when it refuses a line.
        KeptFile.Read(SortFile, bytes => TakeSortLine(Encoding.UTF8.GetString(bytes)));
    }

    public void saveSortData()
    {
        // Six fields parted by commas, the flags within a field by colons. The defaults give eight
        // times False, then 0,False,6,False and five times False; the 6 is NOT_SETTING.
        var line = $"{string.Join(':', bubble)},{arrayType},{orderby},{arrayType2},{orderby2},{string.Join(':', rareFilterType)}";

        try
        {
            KeptFile.Write(SortFile, Encoding.UTF8.GetBytes(line));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A failed write costs only the file: the new settings still hold in memory until they
            // are read again.
            Faults.Warn($"{SortFile} can't be written: {error.Message}");
        }
    }

    public void ForgetSort()
    {
        SystemFiles.Delete<UnitResources>(SortFileName);
        // Reading again after the deletion brings the fields in memory back to the defaults too.
        getArrayData();
    }

    /// <summary>
    /// The arrays are taken over, not copied, so a later change by the caller shows here without
    /// being saved. They need 8 and 5 entries, since ReadFlags refuses any other count at the next
    /// read.
    /// </summary>
    public void setArrayInfo(bool[] colours, bool[] rarities, int sortData, bool orderData, int sortData2, bool orderData2)
    {
        (bubble, rareFilterType) = (colours, rarities);
        (arrayType, orderby, arrayType2, orderby2) = (sortData, orderData, sortData2, orderData2);
        saveSortData();
    }

    public void changeSortInfo()
    {
        // Only the first key is turned round; the second keeps its direction.
        orderby = !orderby;
        saveSortData();
    }

    public void getSortFirst(out int key, out bool descending) => (key, descending) = (arrayType, orderby);

    public void getSortSecond(out int key, out bool descending) => (key, descending) = (arrayType2, orderby2);

    public int getNowArrayData() => arrayType;

    public int getNowArrayData2() => arrayType2;

    public bool getNowOrderData() => orderby;

    public bool getNowOrderData2() => orderby2;

    /// <summary>For each colour whether its units are hidden.</summary>
    public bool[] getBubbleViewList() => bubble;

    /// <summary>For each rarity whether its units are hidden.</summary>
    public bool[] getRareViewList() => rareFilterType;

    private bool TakeSortLine(string line)
    {
        // Everything is parsed into locals first, so one bad field refuses the whole line and no
        // setting is half taken.
        if (line.Split(',') is not [var colourFlags, var firstKey, var firstOrder, var secondKey, var secondOrder, var rarityFlags]
            || ReadFlags(colourFlags, BUBBLE_MAX) is not { } colours
            || ReadFlags(rarityFlags, RARE_MAX) is not { } rarities
            || !int.TryParse(firstKey, CultureInfo.InvariantCulture, out var first)
            || !int.TryParse(secondKey, CultureInfo.InvariantCulture, out var second)
            || !bool.TryParse(firstOrder, out var firstDown)
            || !bool.TryParse(secondOrder, out var secondDown))
            return false;

        (bubble, rareFilterType) = (colours, rarities);
        (arrayType, orderby, arrayType2, orderby2) = (first, firstDown, second, secondDown);
        return true;
    }

    /// <summary>
    /// Null stands for a wrong count as well as for a word that is no bool: "True:False" with a
    /// count of 5 gives null.
    /// </summary>
    private static bool[]? ReadFlags(string text, int count)
    {
        var words = text.Split(':');
        var flags = new bool[count];

        if (words.Length != count)
            return null;

        for (var i = 0; i < count; i++)
        {
            if (!bool.TryParse(words[i], out flags[i]))
                return null;
        }

        return flags;
    }
}
