/*
 * Keeps the tutorial progress in static fields: a counter for the main steps, one word of bits for
 * menus, and four words each for gimmicks and items. SetAPIData fills them from the player's
 * record, the GetFlag overloads read them, and the UpdateFlag overloads change them and then send
 * the change through StaticAPI. The local value changes before the request, so GetFlag already
 * answers with the new state while the request runs.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Rules.Wire;

namespace Vivevu.App;

/// <summary>
/// Which tutorials the player has seen: the steps of the main tutorial, and a bit for each menu, puzzle item and gimmick.
/// What is new goes to the server at once.
/// </summary>
public static partial class Tutorial
{
    /// <summary>
    /// Four words of 32 bits hold the ids 0 to 127; id 128 would index past the array.
    /// </summary>
    private const int Words = 4;
    private const int BitsAWord = 32;

    /// <summary>
    /// A key's place in this list is the index of its word in _gimmick, so the order must not
    /// change. The item keys follow the same rule.
    /// </summary>
    private static readonly string[] gimmickKeys =
    [
        PlayerKey.GimmickTutorials1, PlayerKey.GimmickTutorials2, PlayerKey.GimmickTutorials3, PlayerKey.GimmickTutorials4,
    ];
    private static readonly string[] itemKeys =
    [
        PlayerKey.ItemTutorials1, PlayerKey.ItemTutorials2, PlayerKey.ItemTutorials3, PlayerKey.ItemTutorials4,
    ];

    private static readonly int[] _gimmick = new int[Words];
    private static readonly int[] _item = new int[Words];

    /// <summary>Steps of the main tutorial; each is done while its number is below the counter.</summary>
    public enum MainID
    {
        CreateUser,
        InGame,
        Gacha,
        End,
    }

    /// <summary>
    /// Each value is a bit number in flag_menu, so Shop, the fifth, is bit 4 with the value 16.
    /// Inserting or reordering names would give flags already stored to other menus.
    /// </summary>
    public enum MenuID
    {
        UnitTop,
        UnitReinforce,
        UnitChangeItem,
        MissionTree,
        Shop,
        Library,
        Hanafuda,
        Gacha,
        Gokuraku,
        GoldFishTop,
        GoldFishContest,
        StageBarrier,
    }

    public enum PazzleID
    {
        Item,
        Gimmick,
    }

    public static int flag_main { get; private set; }
    public static int flag_menu { get; private set; }
    public static int flag_gimmick1 => _gimmick[0];
    public static int flag_gimmick2 => _gimmick[1];
    public static int flag_gimmick3 => _gimmick[2];
    public static int flag_gimmick4 => _gimmick[3];
    public static int flag_item1 => _item[0];
    public static int flag_item2 => _item[1];
    public static int flag_item3 => _item[2];
    public static int flag_item4 => _item[3];

    public static void InitFlagMain(int value) => flag_main = value;

    public static void InitFragMenu(int value) => flag_menu = value;

    public static void InitFragGimmick(int value, int word) => _gimmick[word] = value;

    public static void InitFragItem(int value, int word) => _item[word] = value;

    /// <summary>Takes one key of the player's record; others are passed over.</summary>
    public static void SetAPIData(string key, object? value)
    {
        // Only a matching key has its value converted. For the word keys, the position found in
        // the list is passed on as the word to fill.
        if (key == PlayerKey.Tutorial)
            InitFlagMain(ReplyValues.ToInt(value, key));
        else if (key == PlayerKey.MenuTutorials)
            InitFragMenu(ReplyValues.ToInt(value, key));
        else if (Array.IndexOf(gimmickKeys, key) is >= 0 and var gimmick)
            InitFragGimmick(ReplyValues.ToInt(value, key), gimmick);
        else if (Array.IndexOf(itemKeys, key) is >= 0 and var item)
            InitFragItem(ReplyValues.ToInt(value, key), item);
    }

    /// <summary>
    /// With the counter at 2, CreateUser and InGame are done and Gacha is the next step.
    /// </summary>
    public static bool GetFlag(MainID step) => (int)step < flag_main;

    public static bool GetFlag(MenuID menu) => HasBit(flag_menu, (int)menu);

    /// <summary>
    /// Id 37 is bit 5 of word 1. A kind without words counts as seen, so no tutorial starts for it.
    /// </summary>
    public static bool GetFlag(PazzleID kind, int id) => WordsOf(kind) is not { } words || HasBit(words[id / BitsAWord], id % BitsAWord);

    /// <summary>
    /// Being an iterator, it does nothing until it is run. Every run adds one step, so it must run
    /// just once for each step finished.
    /// </summary>
    public static IEnumerator UpdateFlag(Node host)
    {
        flag_main++;
        yield return StaticAPI.IEUpdateTutorialMain(host);
    }

    public static IEnumerator UpdateFlag(Node host, MenuID menu)
    {
        // Setting a bit that is already set changes nothing here, though the request is still
        // sent.
        flag_menu = WithBit(flag_menu, (int)menu);
        yield return StaticAPI.IEUpdateTutorialMenu(host);
    }

    public static IEnumerator UpdateFlag(Node host, PazzleID kind, int id)
    {
        if (WordsOf(kind) is { } words)
            words[id / BitsAWord] = WithBit(words[id / BitsAWord], id % BitsAWord);

        yield return StaticAPI.IEUpdateTutorialPazzle(host, kind);
    }

    private static int[]? WordsOf(PazzleID kind) => kind switch
    {
        PazzleID.Gimmick => _gimmick,
        PazzleID.Item => _item,
        _ => null,
    };

    /// <summary>
    /// Compared with zero and not tested for being positive, because bit 31 makes the word
    /// negative. The clamp sends any higher bit number to bit 31.
    /// </summary>
    private static bool HasBit(int word, int bit) => (word & (1 << Math.Clamp(bit, 0, BitsAWord - 1))) != 0;

    private static int WithBit(int word, int bit) => word | (1 << Math.Clamp(bit, 0, BitsAWord - 1));
}
