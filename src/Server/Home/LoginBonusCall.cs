/*
 * Gives the login bonuses of the day as presents and describes them to the game. GiveBonuses lets
 * LoginCalendar decide whether the login counts, then collects up to four records in a fixed
 * order: total, comeback, map event and streak. GiveTotal and GiveDay each send the present and
 * build its record together, so the reply matches what went into the present box.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Home;

/// <summary>Gives the login bonuses once a day, into the present box, where they wait for a month.</summary>
public sealed class LoginBonusCall(GameTables tables, EventCalendar calendar) : ICall
{
    private const int DaysKept = 30;

    public string Name => CallNames.LoginBonus;

    public Reply Answer(Request request)
    {
        var gifts = GiveBonuses(request.Account, request.Time);

        return gifts.Count == 0
            ? Reply.Refuse(LoginBonusCode.NothingToday, new JsonObject())
            : Reply.Done(new JsonObject { [ReplyKey.List] = new JsonArray(PlayerReport.Join([.. gifts])) });
    }

    /// <summary>One record for each kind of login bonus of the day; none at a second login.</summary>
    public List<JsonObject> GiveBonuses(Account account, ServerTime time)
    {
        var logins = account.Logins;

        // RecordLogin updates the total, the streak and the comeback day, so it must run before
        // they are read below. False means that this day is already counted, and nothing is sent.
        if (!logins.RecordLogin(time.Day, tables.LoginBonuses["comeback"].List.Length))
            return [];

        account.Counters.Add(MissionGoal.Login);
        List<JsonObject> gifts = [];

        var total = tables.LoginBonuses["total"];

        // If Every is 10, logins 10, 20 and 30 earn this bonus. Every must not be 0, as it is the
        // divisor.
        if (logins.Total % total.Every == 0)
            gifts.Add(GiveTotal(total, account, time));

        // Comeback counts from 1 and RecordLogin, given the length of the list, resets it to 0
        // after the last day, so it stays a valid day for GiveDay.
        if (logins.Comeback > 0)
            gifts.Add(GiveDay("comeback", HomeKey.ComebackBonus, logins.Comeback, account, time));

        if (GiveEventDay(account, time) is { } eventDay)
            gifts.Add(eventDay);

        var streak = tables.LoginBonuses["streak"];
        // Wraps the streak round the list while counting from 1: with 7 entries, streak 7 gives
        // day 7 and streak 8 gives day 1 again.
        var day = ((logins.Streak - 1) % streak.List.Length) + 1;
        var record = GiveDay("streak", HomeKey.StreakBonus, day, account, time);

        // For the streak bonus the game reads the flag as the next day's number.
        record[HomeKey.StreakBonus + "_flg"] = day + 1;
        gifts.Add(record);

        return gifts;
    }

    /// <summary>The map event has a bonus for each of the player's first login days.</summary>
    private JsonObject? GiveEventDay(Account account, ServerTime time)
    {
        if (calendar.OfType(EventType.MiniMap) is not { } row)
            return null;

        var record = EventCalendar.RecordOf(row, account, time);

        // LoginDays is the number of event bonuses already given, so once it reaches the length of
        // the list there is nothing left to give.
        if (record.LoginDays >= tables.LoginBonuses["event"].List.Length)
            return null;

        var (start, end) = EventCalendar.TimeOf(row, account, time);
        // The count is raised before it is passed on, because GiveDay counts from 1: the first
        // login turns 0 into 1 and takes the first entry.
        var gift = GiveDay("event", HomeKey.EventBonus, ++record.LoginDays, account, time);
        gift[HomeKey.EventBonus + "_start"] = time.TextOf(start);
        gift[HomeKey.EventBonus + "_end"] = time.TextOf(end);
        return gift;
    }

    /// <summary>
    /// Only the first entry of the list is given, however high the total is, so the list must not
    /// be empty.
    /// </summary>
    private static JsonObject GiveTotal(LoginBonusRow bonus, Account account, ServerTime time)
    {
        var gift = bonus.List[0];
        Send(bonus, gift, account, time);

        return new JsonObject
        {
            [HomeKey.TotalBonus] = new JsonArray(Row(gift)),
            [HomeKey.TotalBonus + "_flg"] = 1,
            [HomeKey.TotalBonus + "_title"] = bonus.Title,
            [HomeKey.TotalBonus + "_info"] = bonus.Info,
            [HomeKey.TotalLogins] = account.Logins.Total,
        };
    }

    /// <summary>
    /// The day counts from 1 and must lie within the list: day 3 sends List[2]. The record repeats
    /// the whole list with day numbers, and its keys are the given key plus a suffix.
    /// </summary>
    private JsonObject GiveDay(string kind, string key, int day, Account account, ServerTime time)
    {
        var bonus = tables.LoginBonuses[kind];
        Send(bonus, bonus.List[day - 1], account, time);

        return new JsonObject
        {
            [key] = 1,
            [key + "_flg"] = day,
            [key + "_title"] = bonus.Title,
            [key + "_info"] = bonus.Info,
            [key + "_tbl"] = new JsonArray([.. bonus.List.Select((gift, i) => Row(gift, i + 1))]),
        };
    }

    // What counts as bought never runs out.
    private static void Send(LoginBonusRow bonus, LoginGift gift, Account account, ServerTime time)
    {
        // A deadline of 0 stands for none; the warning on the home page skips such presents too.
        var deadline = bonus.Paid ? 0 : time.Seconds + ServerTime.Days(DaysKept);
        account.Presents.Send(Place.LoginBonus, gift.Reward, time.Seconds, info: bonus.Title, deadline: deadline, isPaid: bonus.Paid);
    }

    /// <summary>
    /// Without a day the key is left out, as for the single gift of the total bonus.
    /// </summary>
    private static JsonObject Row(LoginGift gift, int day = 0)
    {
        var row = new JsonObject
        {
            [ItemKey.PresentType] = (int)gift.PresentType,
            [ItemKey.TableId] = gift.TableId,
            [ItemKey.Num] = gift.Num,
        };

        if (day > 0)
            row[HomeKey.Day] = day;

        return row;
    }
}
