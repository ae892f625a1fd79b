/*
 * Moves a server's clock forwards and backwards and checks what a player is given and what the
 * account stores. Begin makes a player with a friend and enough goods, Live plays one evening
 * through the server's calls and lists what gave something, and TimesAhead searches the saved
 * account for times too far ahead. The tests play around a change of the clock, then compare these
 * lists or the saved text.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

public class WrongClockTests
{
    private const int LogInToday = 100;
    private const int FirstRecipe = 1;
    private const long Friend = 100216;

    /// <summary>
    /// Live adds its names in this order and the tests compare whole lists, so a new step needs the
    /// same place in both.
    /// </summary>
    private static readonly string[] whole = ["bonus", "mission", "watering", "mix", "visit", "peaches"];

    [TestCase(true)]
    [TestCase(false)]
    public void OneEveningInAnotherYearHoldsNothingUp(bool isTheFirst)
    {
        using var server = new TestServer();
        // If isTheFirst is true, the account is created in the wrong year, otherwise it exists
        // before the clock jumps.
        using var player = isTheFirst ? null : Begin(server);
        server.Clock.Pass(TimeSpan.FromDays(400));
        using var later = player ?? Begin(server);
        Assert.That(Live(later), Is.EqualTo(whole));

        server.Clock.Pass(TimeSpan.FromDays(-400));
        Live(later);
        // A time kept from the evening 400 days ahead would lie far beyond the 31 days allowed
        // here.
        Assert.That(TimesAhead(server, later), Is.Empty);

        server.Clock.Pass(TimeSpan.FromDays(2));
        Assert.That(Live(later), Is.EqualTo(whole));
    }

    [Test]
    public void AClockThatGoesBackByHoursGivesNothingTwice()
    {
        using var server = new TestServer();
        using var player = Begin(server);
        server.Clock.Pass(TimeSpan.FromHours(5));
        Assert.That(Live(player), Is.EqualTo(whole), "past midnight");

        // The clock went from 20:00 to 01:00 and now returns. Live didn't run on the first day
        // before, yet that day must give nothing now.
        server.Clock.Pass(TimeSpan.FromHours(-5));
        Assert.That(Live(player), Is.Empty);
    }

    [TestCase("1970-01-01", 1)]
    [TestCase("2031-05-31", 2)]
    public void AnEveningUnderAClockThatIsBehindTouchesNothing(string day, int eveningsBefore)
    {
        using var server = new TestServer();
        using var player = Begin(server);

        for (var evening = 0; evening < eveningsBefore; evening++)
        {
            server.Clock.Pass(TimeSpan.FromDays(1));
            Live(player);
        }

        var before = server.Read(player);

        server.Clock.Time = DateTimeOffset.Parse(day, CultureInfo.InvariantCulture);
        player.Ask(CallNames.Login);
        player.Ask(CallNames.Login);

        // A login may move SeenAt and SeenBefore, so both are levelled before everything else is
        // compared as saved text.
        var after = server.Read(player);
        (before.SeenAt, before.SeenBefore) = (after.SeenAt, after.SeenBefore);
        Assert.That(AccountFormat.Write(after), Is.EqualTo(AccountFormat.Write(before)));
    }

    private static Caller Begin(TestServer server)
    {
        var player = Caller.Begin(server);
        server.Running.Accounts.Befriend(player.Id, Friend);
        server.Change(player, account =>
        {
            account.Items.Add(PresentType.ItemPeach, 1, 99, account.CreatedAt);

            foreach (var material in server.Running.Accounts.Tables.Recipes[FirstRecipe].Materials)
                account.Items.Add(PresentType.ItemMaterial, material.Id, 99, account.CreatedAt);
        });
        return player;
    }

    /// <summary>Logs in and does all that an evening offers. Returns what gave something.</summary>
    private static List<string> Live(Caller player)
    {
        List<string> given = [];
        player.Ask(CallNames.Login);
        Try("bonus", CallNames.LoginBonus);
        Try("mission", CallNames.MissionCheck, new() { ["mode"] = 1, ["mission_type"] = 0, ["mission_id"] = LogInToday });
        Try("watering", CallNames.KingyoWater, new() { ["kingyo_tbl_id"] = 1, ["item_id"] = (int)CareItem.Water });
        // Empties the list first, so that a mixture from an earlier evening doesn't stand in the
        // way.
        player.Ask(CallNames.UserPreparationDelete, new() { ["list_id"] = 1 });
        Try("mix", CallNames.UserPreparationUpdate, new() { ["list_id"] = 1, ["recipe_id"] = FirstRecipe, ["peach_level"] = 1 });
        Try("visit", CallNames.KingyoFriendPara, new() { ["friend_user_id"] = Friend });

        foreach (var peach in player.Data(CallNames.GokuPeachList).AsArray().Where(peach => (int)peach!["now"]! == 3))
        {
            player.Ask(CallNames.GokuPeachGet, new() { ["peach_id"] = (long)peach!["id"]! });

            // Peaches come last, so a look at the last name is enough: three of them still make
            // one entry.
            if (given.LastOrDefault() != "peaches")
                given.Add("peaches");
        }

        return given;

        void Try(string name, string call, JsonObject? values = null)
        {
            if (player.Code(call, values) == 0)
                given.Add(name);
        }
    }

    // Presents wait for a month.
    private static List<string> TimesAhead(TestServer server, Caller player)
    {
        var latest = server.Clock.Time.AddDays(31).ToUnixTimeSeconds();
        // Goes by the number alone, not by the field's name, and returns the JSON path of each one
        // above the limit. With the clock at 10 July, 20:00, the limit is 10 August, 20:00.
        return Find(JsonNode.Parse(AccountFormat.Write(server.Read(player)))!);

        List<string> Find(JsonNode node) => node switch
        {
            JsonObject record => [.. record.Where(entry => entry.Value is not null).SelectMany(entry => Find(entry.Value!))],
            JsonArray list => [.. list.Where(item => item is not null).SelectMany(item => Find(item!))],
            JsonValue value when value.TryGetValue(out long number) && number > latest => [node.GetPath()],
            _ => [],
        };
    }
}
