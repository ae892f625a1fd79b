/*
 * Checks which reminders are handed to the device when the game is put away, and which push topics
 * it follows. Most tests run the manager in a bare world with a fixed clock and a Device that
 * records what it is told, and the last one plays a whole game instead. Setting IsPutAway is what
 * triggers the sending, so reservations and stored times have to be in place before it. Files,
 * clock and stored values are static and shared with the manager.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Home.Settings;
using Vivevu.Tests.Play;
using ConfigKeys = Vivevu.App.SystemFileConfig.Keys;
using FileKeys = Vivevu.App.SystemFileReservePush.Keys;

namespace Vivevu.Tests.App;

public class NotificationManagerTests
{
    private DirectoryInfo folder = null!;
    private Device device = null!;
    private World world = null!;

    /// <summary>
    /// EasternClock stands still, so sums such as Now + 900 can be compared to the second.
    /// </summary>
    private static long Now => UnixDatetime.Now;

    private static SystemFileReservePush Stored => SystemFileReservePush.instance;

    [SetUp]
    public void Open()
    {
        folder = Directory.CreateTempSubdirectory("reminders");
        SystemFiles.Folder = folder.FullName;
        UnixDatetime.Clock = new EasternClock();
        (device, world) = (new Device(), new World());
    }

    [TearDown]
    public void Close()
    {
        world.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// It is 05:00 on the 10th, and a login day begins at 04:00. A login at 03:59 that day still
    /// belongs to the 9th, so the reminder is due at 10:00 on the 10th, in 5 hours. One minute
    /// later it counts for the 10th and is due in 29. A login at 03:59 on the 9th belongs to the
    /// 8th, whose reminder has already passed.
    /// </summary>
    [TestCase("2031-07-10 03:59", 5)]
    [TestCase("2031-07-10 04:00", 29)]
    [TestCase("2031-07-09 04:00", 5)]
    [TestCase("2031-07-09 03:59", null)]
    public void LoginIsRemindedOfAtTenOnTheNextLocalMorning(string login, int? hours)
    {
        Stored.SetData(FileKeys.Login, UnixDatetime.ToUnixTime(login));
        Start();
        world.IsPutAway = true;

        Assert.That(device.Waiting.Select(sent => sent.Delay), Is.EqualTo(hours is null ? [] : new[] { hours * 3600 }));
    }

    /// <summary>
    /// The numbers are seconds from now, with 0 for an empty slot. Slots in the past are skipped:
    /// -5, 100 and 100 give one reminder after 100 seconds, and a lone -5 gives none.
    /// </summary>
    [TestCase(600, 0, 300, 300)]
    [TestCase(-5, 100, 100, 100)]
    [TestCase(0, 0, -5, null)]
    public void EarliestSlotToComeIsRemindedOfAlsoAfterARestart(int first, int second, int third, int? delay)
    {
        var manager = Start();
        // The second reservation must replace this one entirely, otherwise a reminder after 50
        // seconds would turn up.
        manager.ReserveGokuraku([Now + 50, 0, 0]);
        manager.ReserveGokuraku([.. new[] { first, second, third }.Select(left => left == 0 ? 0 : Now + left)]);

        // The first round uses what the manager was just told, the second only what it finds in
        // the files.
        foreach (var isRestarted in (bool[])[false, true])
        {
            if (isRestarted)
                Restart();

            world.IsPutAway = true;
            Assert.That(device.Waiting.Select(sent => sent.Delay), Is.EqualTo(delay is null ? [] : new[] { delay }));
        }

        // A slot that has already passed is stored as zero, like an empty one.
        Assert.That(Stored.GetData<long>(FileKeys.Gokuraku1), Is.EqualTo(first > 0 ? Now + first : 0));
    }

    [Test]
    public void SwitchedOffStaminaKeepsItsTimeUntilTheNextLogin()
    {
        SystemFileConfig.instance.SetData(ConfigKeys.Push_Stamina, false);
        // The time is stored even though the switch holds the reminder back, which is why it can
        // be sent after the restart.
        Start().ReservePush(NotificationManager.ReserveKey.Stamina, Now + 900);
        world.IsPutAway = true;
        Assert.That(device.Waiting, Is.Empty);

        // The switch wasn't saved, so it is on again.
        Restart();
        world.IsPutAway = true;
        Assert.That(device.Waiting, Is.EqualTo(new[] { (900, "体力が全回復しました。") }));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void TopicsFollowTheSettingsOnceTheServiceIsReady(bool canBeFixed)
    {
        // The request comes before the service is ready and must be remembered, since RemoteConfig
        // isn't called again.
        Start().RemoteConfig();
        world.Step(0.1f);
        Assert.That(device.Topics, Is.Empty, "the service isn't ready");

        device.IsAvailable = canBeFixed;
        device.Fix.SetResult();
        world.Step(0.1f);
        var followed = canBeFixed ? new[] { "info", "Info" } : [];
        Assert.That(device.Topics, Is.EqualTo(followed));

        var settings = world.Root.Add(new SettingsColumn());
        SystemFileConfig.instance.SetData(ConfigKeys.Push_Remote, false);
        // The stored choice is already false, but this column has no switch for it, so saving must
        // not touch the topics.
        settings.Save();
        Assert.That(device.Topics, Is.EqualTo(followed), "a stage's settings have no such switch");

        // With the switch in the column, saving does withdraw both topics. If the service couldn't
        // be fixed, the list is empty throughout.
        settings.AddSwitch("", ConfigKeys.Push_Remote);
        settings.Find<Toggle>()!.IsOn = false;
        settings.Save();
        Assert.That(device.Topics, Is.Empty);
    }

    [Test]
    public void MinimisedGameRemindsOfFullStaminaAndTheMorningUntilThePlayerIsBack()
    {
        using var game = new TestGame(SceneName.Quest);
        // The reminder must not show after 58 minutes but must after 61, so stamina fills up
        // between the two.
        game.Tap("stage_1").Tap("あそぶ").UntilScene(SceneName.Puzzle).Do("window away").Clock("+58m");
        Assert.That(game.Reminder, Is.Null);
        Assert.That(game.Clock("+3m").Reminder, Is.EqualTo("体力が全回復しました。 - タムソルのヴェルモ"));
        Assert.That(game.Do("window back").Reminder, Is.Null);
        Assert.That(game.Do("window away").Reminder, Is.Null, "what was told once is over");
        // Putting the game away again brought no second stamina message, but the morning one is
        // still due within these 13 hours.
        Assert.That(game.Clock("+13h").Reminder, Does.StartWith("本日もお待ちしています。"));
    }

    /// <summary>
    /// One Device plays both parts, the local reminders and the push service.
    /// </summary>
    private NotificationManager Start() => world.Root.Add(new NotificationManager(device, device));

    /// <summary>
    /// The device stays while the world is replaced, just as reminders outlive the program that
    /// sent them. The folder is set again before the new manager starts, so that it sees only saved
    /// values.
    /// </summary>
    private void Restart()
    {
        world.Dispose();
        SystemFiles.Folder = folder.FullName;
        world = new World();
        Start();
        Assert.That(device.Waiting, Is.Empty, "those of the last run are withdrawn");
    }

    /// <summary>Five in the morning, nine hours east of UTC.</summary>
    private sealed class EasternClock : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(9), "", "");

        public override DateTimeOffset GetUtcNow() => new(2031, 7, 9, 20, 0, 0, TimeSpan.Zero);
    }

    private sealed class Device : ILocalNotifications, IPushService
    {
        /// <summary>
        /// The interface asks for this event, but nothing here raises it, so handlers aren't kept.
        /// </summary>
        public event Action<string>? TokenReceived { add { } remove { } }

        public event Action<string>? MessageReceived { add { } remove { } }

        public List<(int Delay, string Text)> Waiting { get; } = [];

        public List<string> Topics { get; } = [];

        /// <summary>
        /// Stays unfinished until the test completes it, which lets the test choose the moment the
        /// service becomes ready.
        /// </summary>
        public TaskCompletionSource Fix { get; } = new();

        public bool IsAvailable { get; set; }

        public void Send(int delaySeconds, string title, string text, Color iconColor) => Waiting.Add((delaySeconds, text));

        public void CancelAll() => Waiting.Clear();

        public Task FixDependencies() => Fix.Task;

        public void Subscribe(string topic) => Topics.Add(topic);

        public void Unsubscribe(string topic) => Topics.Remove(topic);
    }
}
