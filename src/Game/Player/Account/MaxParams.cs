/*
 * Holds the player's caps as static values, read out of server records by key. InitAPI starts
 * afresh from a whole record and then hands the same record to UserData, while UpdateAPI changes
 * just the caps that a record names. The two IsAddMaxOver checks compare UserData's present
 * currency with the caps kept here, so they mean something only after a record has been taken.
 */
using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>How much of everything the player can hold, as the server said at login.</summary>
public static class MaxParams
{
    private static readonly Dictionary<string, ItemResources.Type> itemCaps = new()
    {
        [PlayerKey.PuzzleItemsMax] = ItemResources.Type.Pazzle,
        [PlayerKey.UnitItemsMax] = ItemResources.Type.Unit,
        [PlayerKey.MaterialsMax] = ItemResources.Type.Material,
        [PlayerKey.PeachesMax] = ItemResources.Type.Peach,
        [PlayerKey.GardenItemsMax] = ItemResources.Type.Goldfish,
        [PlayerKey.CardsMax] = ItemResources.Type.Hanahuda,
        [PlayerKey.TicketsMax] = ItemResources.Type.GachaTicket,
    };

    private static readonly Dictionary<ItemResources.Type, int> item_cnt = [];

    public static long currency_prime { get; private set; }
    public static long currency_game { get; private set; }
    public static int friend_cnt { get; private set; }
    public static int friend_apply { get; private set; }
    public static int unit_max { get; private set; }

    /// <summary>Takes the caps and then the player's own values from one record.</summary>
    public static void InitAPI(IReadOnlyDictionary<string, object?> datas)
    {
        // Kinds that the new record leaves out must fall back to 0, which UpdateAPI alone would
        // not do. The currency, friend and unit caps are not cleared and keep their values until a
        // record names them.
        item_cnt.Clear();
        UpdateAPI(datas);
        UserData.SetAPIData(datas);
    }

    public static void UpdateAPI(IReadOnlyDictionary<string, object?> datas)
    {
        foreach (var (key, value) in datas)
        {
            switch (key)
            {
                case PlayerKey.PrimeMax:
                    currency_prime = ReplyValues.ToLong(value, key);
                    break;
                case PlayerKey.CoinsMax:
                    currency_game = ReplyValues.ToLong(value, key);
                    break;
                case PlayerKey.FriendsMax:
                    friend_cnt = ReplyValues.ToInt(value, key);
                    break;
                case PlayerKey.FriendRequestsMax:
                    friend_apply = ReplyValues.ToInt(value, key);
                    break;
                case PlayerKey.UnitsMax:
                    unit_max = ReplyValues.ToInt(value, key);
                    break;
                // The item caps share one case through the lookup table, so a new kind needs an
                // entry in itemCaps and no case here. A key found in neither place is skipped.
                case var _ when itemCaps.TryGetValue(key, out var type):
                    item_cnt[type] = ReplyValues.ToInt(value, key);
                    break;
            }
        }
    }

    /// <summary>0 for kinds that have no cap.</summary>
    public static int GetItemCnt(ItemResources.Type type) => item_cnt.GetValueOrDefault(type);

    /// <summary>
    /// Landing exactly on the cap counts too: with a cap of 1000 and 900 held, adding 100 gives
    /// true and adding 99 gives false.
    /// </summary>
    public static bool IsAddMaxOverCurrencyGame(long add) => UserData.currency_game + add >= currency_game;

    public static bool IsAddMaxOverCurrencyPrime(long add) => UserData.currency_prime + add >= currency_prime;
}
