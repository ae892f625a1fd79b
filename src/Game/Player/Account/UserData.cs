/*
 * Holds the player's values in static members that the rest of the game reads. SetAPIData walks a
 * server record and SetValue files each key, sometimes passing it on to the user file, the units,
 * the stage maps or the tutorial. Stamina is the one value that moves between replies: a reply
 * gives the wait until it is full, and StaminaUpdate works out the present amount from that. The
 * caps live in MaxParams, whose InitAPI also feeds its record through here.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The player's data as the server last sent it. Only replies fill it, and nothing of it is kept on the device.</summary>
public static partial class UserData
{
    public const long HealIntervalTime = StaminaRules.SecondsAPoint;
    public const int HealInterval = 1;
    public const int UnitCapacityMin = UnitRules.FirstPlaces;
    public const int UnitCapacityIncrease = UnitRules.PlacesAPurchase;
    public const int ItemMixMax = MixingRules.MostPots;
    public const int UserFreeMixNum = MixingRules.FreePots;

    /// <summary>0 while nobody plays on this device.</summary>
    public static long user_id
        => SystemFileUser.instance is { GivenUp: null } file ? file.GetData<long>(SystemFileUser.Keys.User_Id) : 0;

    public static int rank { get; private set; }
    public static long rank_exp { get; private set; }
    public static long rank_exp_next { get; private set; }

    public static long currency_game { get; private set; }
    public static long currency_prime_free { get; private set; }
    public static long currency_prime_buy { get; private set; }
    /// <summary>
    /// Derived from the two parts, so a reply that changes just one of them still gives the right
    /// total.
    /// </summary>
    public static long currency_prime => currency_prime_free + currency_prime_buy;

    public static int stamina { get; private set; }
    /// <summary>
    /// The starting value serves until a reply brings the player's own maximum.
    /// </summary>
    public static int stamina_max { get; private set; } = 90;

    /// <summary>When all stamina is back, in Unix seconds; 0 when it is.</summary>
    public static long stamina_time { get; private set; }

    public static int home_bg { get; set; }
    public static string user_name { get; set; } = "";
    public static string user_message { get; set; } = "";
    public static int user_total_login { get; set; }

    public static long my_unit_id { get; set; }
    public static long my_sub1_unit_id { get; set; }
    public static long my_sub2_unit_id { get; set; }

    /// <summary>Mixing slots beyond the free ones.</summary>
    public static int user_item_mix_num { get; set; }

    public static int user_quiz_step { get; private set; }
    public static int user_quiz_level { get; private set; }
    public static string user_quiz_answer { get; private set; } = "";

    /// <summary>Name and message while the player edits them.</summary>
    public static string now_Name { get; set; } = "";
    public static string now_Message { get; set; } = "";

    public static UserLevelData leveldata { get; } = new();

    /// <summary>
    /// Comes from the caps, so it is 0 until MaxParams has taken a record.
    /// </summary>
    public static int unit_capacity => MaxParams.unit_max;

    /// <summary>What the rank allows, as some screens show it; the clock runs by <see cref="stamina_max"/>.</summary>
    public static int max_stamina => leveldata.GetStaminaData(rank);

    /// <summary>Takes every player key that the record has, in its order.</summary>
    public static void SetAPIData(IReadOnlyDictionary<string, object?> datas)
    {
        // Keys that the record lacks leave their values untouched, so a reply may carry just what
        // has changed.
        foreach (var (key, value) in datas)
            SetValue(key, value);
    }

    /// <summary>Brings the stamina up to the present hour.</summary>
    public static void StaminaUpdate()
    {
        // Seconds until everything is back; zero or negative once that moment has passed.
        var left = stamina_time - UnixDatetime.Now;

        if (stamina_time != 0 && left > 0)
        {
            // Counts back from the maximum: whole intervals still to wait, plus the point now
            // under way. If a point took 100 seconds, 250 left with a maximum of 90 would give 90
            // - 1 - 2 = 87. The stored stamina is overwritten, not added to, so calling this often
            // does no harm.
            stamina = stamina_max - 1 - (int)(left / HealIntervalTime);
            return;
        }

        // Stamina above the maximum is kept; anything less is filled up, as the wait is over or
        // none was set.
        stamina = Math.Max(stamina, stamina_max);
        // Zero marks that no clock runs, so later calls come straight to this branch.
        stamina_time = 0;
    }

    /// <summary>
    /// Compares the stored amount, which time alone doesn't move; call StaminaUpdate first for a
    /// present answer.
    /// </summary>
    public static bool IsStaminaMax() => stamina >= stamina_max;

    public static void SetQuizData(IReadOnlyDictionary<string, object?>? datas)
    {
        // A reply without quiz data keeps the earlier step, level and answer.
        if (datas is null)
            return;

        user_quiz_step = datas.Int(QuizKey.Step);
        user_quiz_level = datas.Int(QuizKey.Level);

        // The answer may be missing from a reply, and then the previous one stays.
        if (datas.ContainsKey(QuizKey.Answer))
            user_quiz_answer = datas.Text(QuizKey.Answer);
    }

    private static void SetValue(string key, object? value)
    {
        switch (key)
        {
            case PlayerKey.UserId:
                // The id has no field here: it goes into the user file, where user_id reads it
                // back. That file's instance must exist before a record with this key is taken.
                SystemFileUser.instance.SetData(SystemFileUser.Keys.User_Id, ReplyValues.ToLong(value, key));
                break;
            case PlayerKey.Name:
                user_name = ReplyValues.ToText(value, key);
                break;
            case PlayerKey.Message:
                user_message = ReplyValues.ToText(value, key);
                break;
            case PlayerKey.TotalLogins:
                user_total_login = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.Background:
                home_bg = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.FreePrime:
                currency_prime_free = ReplyValues.ToLong(value, key);
                break;
            case PlayerKey.BoughtPrime:
                currency_prime_buy = ReplyValues.ToLong(value, key);
                break;
            case PlayerKey.Coins:
                currency_game = ReplyValues.ToLong(value, key);
                break;
            case PlayerKey.Rank:
                rank = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.RankExp:
                rank_exp = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.RankExpNext:
                rank_exp_next = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.Stamina:
                stamina = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.StaminaMax:
                stamina_max = ReplyValues.ToInt(value, key);
                break;
            case PlayerKey.StaminaTime:
                // The server sends a wait in seconds, which is turned into a moment so that it
                // stays true as time passes: 600 received at 1000 becomes 1600. A wait of 0
                // becomes the present second, which the next StaminaUpdate takes as full and
                // resets to 0.
                stamina_time = UnixDatetime.Now + ReplyValues.ToLong(value, key);
                break;
            case PlayerKey.StageProgress:
                // These rows can only raise what is stored; see KeepBest.
                SetStageProgress(value, key);
                break;
            case PlayerKey.Partner:
                my_unit_id = ReplyValues.ToLong(value, key);
                // The units keep their own note of the partner and the two subs. If UnitResources
                // doesn't exist yet, just the id is stored here.
                UnitResources.instance?.setLikeData(my_unit_id);
                break;
            case PlayerKey.FirstSub:
                my_sub1_unit_id = ReplyValues.ToLong(value, key);
                UnitResources.instance?.setSub1Data(my_sub1_unit_id);
                break;
            case PlayerKey.SecondSub:
                my_sub2_unit_id = ReplyValues.ToLong(value, key);
                UnitResources.instance?.setSub2Data(my_sub2_unit_id);
                break;
            case PlayerKey.MixingSlots:
                // The server counts every slot, the free ones included, while this value holds the
                // extra ones. A reply equal to UserFreeMixNum therefore gives 0.
                user_item_mix_num = ReplyValues.ToInt(value, key) - UserFreeMixNum;
                break;
            default:
                // Keys without a case above end up here, among them the caps that
                // MaxParams.InitAPI passes along with the rest of its record.
                Tutorial.SetAPIData(key, value);
                break;
        }
    }
}
