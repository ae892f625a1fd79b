using Vivevu.Player;
using FileKeys = Vivevu.App.SystemFileReservePush.Keys;

namespace Vivevu.App;

/// <summary>Keeps up to four reminders. The device gets them whenever the game is put away, and loses them when it comes back.</summary>
public sealed partial class NotificationManager : Singleton<NotificationManager>
{
    /// <summary>A login before this hour counts for the day before.</summary>
    private const int ReserveLoginHour = 4;
    private const int ReservePushHour = 10;

    private static readonly Color iconColor = new(160, 15, 20, 255);
    private static readonly FileKeys[] gokurakuKeys = [FileKeys.Gokuraku1, FileKeys.Gokuraku2, FileKeys.Gokuraku3];
    private static readonly FileKeys[] goldfishKeys = [FileKeys.Goldfish1, FileKeys.Goldfish2, FileKeys.Goldfish3];

    private readonly Dictionary<ReserveKey, ReserveValue> reserve = [];
    private readonly ILocalNotifications device;

    public NotificationManager(ILocalNotifications device, IPushService push)
    {
        (this.device, this.push) = (device, push);
        isDontDestroy = true;
    }

    public enum ReserveKey
    {
        Test,
        Login,
        Stamina,
        Gokuraku,
        Goldfish,
    }

    /// <summary>The player has logged in since the start, so their stamina is known.</summary>
    public bool isLogin { get; set; }

    /// <summary>While the garden is open: when the rests of its three plants end.</summary>
    public Func<long[]>? GardenTimes { get; set; }

    private static SystemFileReservePush Stored => SystemFileReservePush.instance;

    /// <summary>Whether the player's settings allow a reminder.</summary>
    public static bool ReserveConfig(ReserveKey key) => key switch
    {
        ReserveKey.Login => IsOn(SystemFileConfig.Keys.Push_Login),
        ReserveKey.Stamina => IsOn(SystemFileConfig.Keys.Push_Stamina),
        ReserveKey.Gokuraku => IsOn(SystemFileConfig.Keys.Push_Gokuraku),
        ReserveKey.Goldfish => IsOn(SystemFileConfig.Keys.Push_Goldfish),
        _ => true,
    };

    /// <summary>Adds or moves a reminder; a time that has passed drops it.</summary>
    public void ReservePush(ReserveKey key, long date)
    {
        if (date <= UnixDatetime.Now)
            ReserveCancel(key);
        else if (TextOf(key) is { } text)
            reserve[key] = new ReserveValue(text, date);
    }

    public void ReservePush(ReserveKey key, DateTime date) => ReservePush(key, UnixDatetime.ToUnixTime(date));

    public void ReserveCancel(ReserveKey key) => reserve.Remove(key);

    public void ReserveClear() => reserve.Clear();

    /// <summary>Takes the finish times of the three mixing slots, 0 for none; the earliest to come is reminded of.</summary>
    public void ReserveGokuraku(long[] times) => ReserveEarliest(ReserveKey.Gokuraku, gokurakuKeys, times);

    /// <summary>Takes the ends of the three plants' rests, 0 for none; the earliest to come is reminded of.</summary>
    public void ReserveGoldfish(long[] times) => ReserveEarliest(ReserveKey.Goldfish, goldfishKeys, times);

    /// <summary>Reserves the morning after the last login.</summary>
    public void ReserveNextLogin()
    {
        var login = Stored.GetData<long>(FileKeys.Login);

        if (login == 0)
            return;

        var local = UnixDatetime.ToDateTime(login);
        ReservePush(ReserveKey.Login, local.Date.AddDays(local.Hour < ReserveLoginHour ? 0 : 1).AddHours(ReservePushHour));
    }

    public void ReserveStaminaMax()
    {
        if (isLogin)
            ReservePush(ReserveKey.Stamina, UserData.stamina_time);
    }

    /// <summary>Hands all allowed reminders to the device, and saves their times for the next start.</summary>
    public void ReservePush()
    {
        // Quitting hands them over, and the closing window does so again.
        LocalClear();

        foreach (var (key, reminder) in reserve.ToArray())
        {
            if (reminder.date <= UnixDatetime.Now)
                ReserveCancel(key);
            else if (ReserveConfig(key))
                LocalPush(reminder.text, reminder.date);
        }

        Stored.SetData(FileKeys.Stamina, reserve.GetValueOrDefault(ReserveKey.Stamina).date);
        Stored.Save();
    }

    public void LocalPush(string text, long date) => device.Send((int)(date - UnixDatetime.Now), GameApp.Title, text, iconColor);

    public void LocalPush(string text, DateTime date) => LocalPush(text, UnixDatetime.ToUnixTime(date));

    public void LocalClear() => device.CancelAll();

    public void OnApplicationPause(bool paused)
    {
        if (!paused)
        {
            LocalClear();
            return;
        }

        if (GardenTimes is not null)
            ReserveGoldfish(GardenTimes());

        ReserveNextLogin();
        ReserveStaminaMax();
        ReservePush();
    }

    protected override void OnCreated()
    {
        base.OnCreated();

        if (instance != this)
            return;

        World!.PutAway += OnApplicationPause;
        LocalClear();
        ReservePush(ReserveKey.Stamina, Stored.GetData<long>(FileKeys.Stamina));
        ReserveGokuraku([.. gokurakuKeys.Select(Stored.GetData<long>)]);
        ReserveGoldfish([.. goldfishKeys.Select(Stored.GetData<long>)]);
    }

    protected override void OnStarted() => Run(IEStartPush());

    protected override void OnDestroyed()
    {
        World?.PutAway -= OnApplicationPause;
        base.OnDestroyed();
    }

    private static bool IsOn(SystemFileConfig.Keys key) => SystemFileConfig.instance.GetData<bool>(key);

    private static string? TextOf(ReserveKey key) => key switch
    {
        ReserveKey.Login => "本日もお待ちしています。",
        ReserveKey.Stamina => "体力が全回復しました。",
        ReserveKey.Gokuraku => "アイテム調合が完了しました。",
        ReserveKey.Goldfish => "金魚草のお世話をしましょう。",
        _ => null,
    };

    private void ReserveEarliest(ReserveKey key, FileKeys[] slots, long[] times)
    {
        var now = UnixDatetime.Now;
        ReservePush(key, times.Where(time => time > now).DefaultIfEmpty().Min());

        foreach (var (slot, time) in slots.Zip(times))
            Stored.SetData(slot, time > now ? time : 0);
    }

    /// <param name="text">What the reminder says.</param>
    /// <param name="date">When it is due, in Unix seconds.</param>
    private readonly record struct ReserveValue(string text, long date);
}
