using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Server;

public class HomeTests
{
    [Test]
    public void EachDayBringsItsGiftOnce()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        var first = player.Ask(CallNames.LoginBonus);
        Assert.That((int)first["data"]!["list"]![0]!["ren_login_bonus_flg"]!, Is.EqualTo(2), "the day that comes next");
        Assert.That(player.Code(CallNames.LoginBonus), Is.EqualTo(1));

        server.Clock.Pass(TimeSpan.FromHours(3.9));
        Assert.That(player.Code(CallNames.LoginBonus), Is.EqualTo(1), "not yet midnight");

        server.Clock.Pass(TimeSpan.FromHours(0.2));
        Assert.That((int)player.Data(CallNames.LoginBonus)["list"]![0]!["ren_login_bonus_flg"]!, Is.EqualTo(3));

        server.Clock.Pass(TimeSpan.FromDays(8));
        var back = player.Data(CallNames.LoginBonus)["list"]![0]!;
        Assert.That((int)back["ren_login_bonus_flg"]!, Is.EqualTo(2), "the row of days begins anew");
        Assert.That((int)back["comeback_login_bonus_flg"]!, Is.EqualTo(1));
    }

    [Test]
    public void PresentIsTakenOnce()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        player.Ask(CallNames.LoginBonus);
        var gift = player.Data(CallNames.PresentList)["list"]!.AsArray()
            .Single(present => (int)present!["item"]![0]!["present_type"]! == 1)!;
        var id = (int)gift["present_id"]!;

        var taken = player.Data(CallNames.PresentGet, new() { ["list"] = new JsonArray(id) });
        var again = player.Data(CallNames.PresentGet, new() { ["list"] = new JsonArray(id) });

        Assert.That((int)taken["currency_prime"]!, Is.EqualTo(305));
        Assert.That((bool)taken["list"]![0]!["is_used"]!, Is.False);
        Assert.That((int)again["currency_prime"]!, Is.EqualTo(305));
        Assert.That((bool)again["list"]![0]!["is_used"]!, Is.True);
    }

    [Test]
    public void MissionPaysWhenItIsDoneAndBeginsAnewAtMidnight()
    {
        const int LogInToday = 100;
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        Assert.That(Claim(), Is.EqualTo(1), "not done");
        player.Ask(CallNames.LoginBonus);
        Assert.That(Claim(), Is.Zero);
        Assert.That(Claim(), Is.EqualTo(2), "claimed before");

        server.Clock.Pass(TimeSpan.FromHours(5));
        Assert.That(Claim(), Is.EqualTo(1), "a new day");

        player.Ask(CallNames.LoginBonus);
        server.Clock.Pass(TimeSpan.FromHours(-2));
        Assert.That(Claim(), Is.Zero, "a clock that goes back over midnight takes nothing away");

        server.Clock.Pass(TimeSpan.FromHours(2));
        Assert.That(Claim(), Is.EqualTo(2), "and offers nothing again");

        int Claim() => player.Code(CallNames.MissionCheck, new() { ["mode"] = 1, ["mission_type"] = 0, ["mission_id"] = LogInToday });
    }

    [Test]
    public void NoticesAreTextsWithinTheReply()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        var list = JsonNode.Parse((string)player.Data(CallNames.OshiraseList)["result"]!)!;
        var id = (int)list["entry"]![0]!["infoId"]!;
        var detail = JsonNode.Parse((string)player.Data(CallNames.OshiraseDetail, new() { ["oshirase_id"] = id })["result"]!)!;

        Assert.That((string)detail["infoBody"]!, Does.Contain("<body>"));
    }
}
