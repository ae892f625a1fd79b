/*
 * Runs the game's own API calls against a test server and checks both what their callbacks receive
 * and what the game then holds in UserData, UnitResources and other static state. All tests but
 * the version check start from TestClient.Begin, and many expected numbers build on the new
 * player's units and balances. Since the static state is shared, the fixture is kept from running
 * in parallel. Where a test fetches the user data again, it does so to tell what the server stored
 * from what the game set by itself.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Api;

/// <summary>Every call as the game makes it, against the real server.</summary>
[NonParallelizable]
public class CallTests
{
    [Test]
    public void VersionCheckLetsThePlayerInAndNamesAllPages()
    {
        using var client = new TestClient();

        Assert.That(client.Play<bool>(end => StaticAPI.IEVarsionCheck(client.Host, end)));

        // The pages have to lie on the server that this client started, so an address from
        // elsewhere fails.
        Assert.That(new[] { Urls.web_contract, Urls.web_kessaiho, Urls.web_tokusyoho }, Has.All.StartsWith(client.Server.Address));
        Assert.That(Urls._asset_bundle, Does.EndWith("/assets/"));
        Assert.That(client.Dialogs.Told, Is.Empty);
    }

    [Test]
    public void NewPlayerStartsWithFourUnitsAndFullPurse()
    {
        using var client = TestClient.Begin();

        // The comparison covers the order too. These are kinds from the unit table; other tests
        // reach the same units by their unique ids, such as 4 for the last one.
        Assert.That(UnitResources.getUserUnitData().Values.Select(unit => unit.getUnitID()), Is.EqualTo(new[] { 1, 6, 11, 2 }));
        Assert.That(UnitResources.instance!.getUserLikeUnitData(out var isError)!.getUnitID(), Is.EqualTo(1));
        Assert.That(isError, Is.False);
        Assert.That((UserData.currency_prime, UserData.currency_game, UserData.rank), Is.EqualTo((300, 3000, 1)));
        Assert.That(UserData.unit_capacity, Is.EqualTo(100));
    }

    [Test]
    public void RefreshBringsEverything()
    {
        using var client = TestClient.Begin();
        // The store is emptied so that the four units counted below can only come from the
        // refresh.
        UnitResources.getUserUnitData().Clear();

        var page = client.Play<Dictionary<string, object?>?>(end => StaticAPI.IEMypageMaster(client.Host, end));

        Assert.That(page!.Records("list_gacha"), Is.Not.Empty);
        Assert.That(UnitResources.getUserUnitData(), Has.Count.EqualTo(4));
        Assert.That(ItemResources.instance!.GetItemNum(ItemResources.Type.Pazzle, 1), Is.EqualTo(3));
        Assert.That(ItemResources.instance.GetItemNum(ItemResources.Type.Peach, 1), Is.EqualTo(2));
        Assert.That(Urls.web_info, Does.EndWith("notice-1.html"));
    }

    [Test]
    public void StaminaIsSpentAndBoughtBack()
    {
        using var client = TestClient.Begin();

        Assert.That(client.Play<bool>(end => StaticAPI.IEStaminaUse(client.Host, isPazzle: false, end)));
        UserData.StaminaUpdate();
        Assert.That(UserData.stamina, Is.EqualTo(9));

        // Buying stamina back costs 20 of the prime currency: the new player's 300 become 280.
        Assert.That((int)client.Play<StaminaHealCode>(end => StaticAPI.IEStaminaHeal(client.Host, isShop: true, end)), Is.Zero);
        UserData.StaminaUpdate();
        Assert.That((UserData.stamina, UserData.currency_prime), Is.EqualTo((10, 280)));
    }

    [Test]
    public void PlayGoesFromDropsToResult()
    {
        using var client = TestClient.Begin();
        // The unit and the used items are no arguments of the calls below; they are put into
        // PlaySession before the first call.
        var stage = new PlayedStage(UnitResources.instance!.getUserLikeUnitData()!) { listUseItems = [8, 8, 1] };
        PlaySession.Stage = stage;
        // Starting from 0 makes the check below fail as well when the callback never runs.
        var drops = 0;
        client.Play(StaticAPI.IEGetPazzleDropList(client.Host, 1, 0, 0, list => drops = list.datas.Count));
        Assert.That(drops, Is.GreaterThan(0));

        Assert.That(client.Play<bool>(end => StaticAPI.IEPazzleStart(client.Host, 0, 1, end)));
        client.Play(StaticAPI.IEPazzleLog(client.Host, true, false, false, false, use_skill: true));
        Assert.That(client.Play<bool>(end => StaticAPI.IEPazzleContinue(client.Host, end)));
        var result = client.Play<PazzleResult>(end => StaticAPI.IEPazzleClear(client.Host, 0, 1, 3, stage.score, null, end));

        Assert.That(result.IsSuccess);
        Assert.That(result.Coins, Is.GreaterThan(0));
        Assert.That(stage.unit.getUnitExp(), Is.GreaterThan(0), "the unit on the screen learns as well");
        Assert.That(UserData.GetStageProgress(1), Is.EqualTo(-1), "the map hears of it later");

        // Progress is still -1 right after the clear and becomes 1 only with this fetch, so the
        // check above must stay before it and the one below after it.
        client.Play(StaticAPI.IEGetUserData(client.Host));
        Assert.That((UserData.GetStageProgress(1), UserData.GetStageHighScore(1)), Is.EqualTo((1, stage.score)));
    }

    [Test]
    public void LostPlayIsTakenAndTheNextOnePaid()
    {
        using var client = TestClient.Begin();
        PlaySession.Stage = new PlayedStage(UnitResources.instance!.getUserLikeUnitData()!);
        client.Play<bool>(end => StaticAPI.IEPazzleStart(client.Host, 0, 1, end));

        // Stamina is spent while the started stage is still open, and the loss is reported only
        // afterwards. Both calls have to answer true; the amount of stamina isn't looked at.
        Assert.That(client.Play<bool>(end => StaticAPI.IEStaminaUse(client.Host, isPazzle: true, end)));
        Assert.That(client.Play<bool>(end => StaticAPI.IEPazzleOver(client.Host, 0, 1, 0, null, end)));
    }

    [Test]
    public void GatesStayShutForThoseWithoutStars()
    {
        using var client = TestClient.Begin();

        Assert.That(client.Play<Dictionary<int, BarrierData>>(end => StaticAPI.IEGetBarrierStatus(client.Host, end)), Has.Count.EqualTo(6));
        // A refused gate reaches the callback as false and not as an exception, while the list of
        // all six gates is still delivered.
        Assert.That(client.Play<bool>(end => StaticAPI.IEBarrierOpen(client.Host, 1, end)), Is.False);
    }

    [Test]
    public void SubWhoBecomesPartnerTradesPlaces()
    {
        using var client = TestClient.Begin();
        var sub = UnitResources.instance!.getUserSub1UnitData()!;

        // The party starts as units 1, 2, 3. Unit 2 goes to place 0 and unit 1 takes the place
        // that it left, which gives 2, 1, 3.
        Assert.That(client.Play<bool>(end => StaticAPI.IESetLikeUnit(client.Host, sub, 0, end)));

        // Taken before the fetch, this is the party as the game changed it by itself. The fetch
        // then overwrites the same fields with the server's party, and the two must agree.
        var here = (UserData.my_unit_id, UserData.my_sub1_unit_id, UserData.my_sub2_unit_id);
        client.Play(StaticAPI.IEGetUserData(client.Host));
        Assert.That(here, Is.EqualTo((2, 1, 3)));
        Assert.That((UserData.my_unit_id, UserData.my_sub1_unit_id, UserData.my_sub2_unit_id), Is.EqualTo(here), "the server did the same");
        Assert.That(
            SystemFileFavoriteUnit.instance.GetData<int>(SystemFileFavoriteUnit.Keys.Favorite_Chara_Id),
            Is.EqualTo(sub.getUnitCharacterID()));
    }

    [Test]
    public void BestUnitForAStageBecomesThePartner()
    {
        using var client = TestClient.Begin();
        var store = UnitResources.instance!;

        Assert.That(Choose(new() { unitId = 1, unitIdRand1 = 0 }), Is.Null, "unit 1 is the partner already");
        // The player owns kind 11 too, which the stage names, so getting 6 shows that the event's
        // units are preferred to the stage's.
        Assert.That(
            Choose(new() { unitId = 1, unitIdRand1 = 11 }, effectUnits: [6])!.getUnitID(), Is.EqualTo(6), "an event's unit goes first");
        Assert.That(store.getUserLikeUnitData()!.getUnitID(), Is.EqualTo(6));

        UnitBubbleData? Choose(PazzleStageData stage, int[]? effectUnits = null)
        {
            // The end is tracked apart from the unit, because null is a valid answer: waiting for
            // a unit would never end in the first case above.
            var (isOver, chosen) = (false, (UnitBubbleData?)null);
            store.AutoSelectLikeUnit(unit => (isOver, chosen) = (true, unit), stage, effectUnits);
            client.PlayUntil(() => isOver);
            return chosen;
        }
    }

    [Test]
    public void UnitsCanBeProtectedAndLookedAt()
    {
        using var client = TestClient.Begin();
        // This reference is kept through the test: the protection is read from it after the single
        // fetch, and the full list is then shown to put another object in its place.
        var unit = UnitResources.getUserUnitData()[4];

        Assert.That(client.Play<bool>(end => StaticAPI.IESetUnitProtect(client.Host, unit, true, end)));
        Assert.That(client.Play<bool>(end => StaticAPI.IEClearUnitNew(client.Host, unit, end)));
        client.Play(StaticAPI.IEGetUnit(client.Host, 4));
        Assert.That(unit.getUnitProtection(), Is.EqualTo(1));

        client.Play(StaticAPI.IEGetUnitList(client.Host));
        Assert.That(UnitResources.getUserUnitData()[4], Is.Not.SameAs(unit), "a full list brings new records");
        Assert.That(client.Play<int>(end => StaticAPI.IEGetFriendUnit(client.Host, 100201, 1, end)), Is.EqualTo(11));
    }

    [Test]
    public void HomeHandsOutGiftsPresentsAndMissions()
    {
        using var client = TestClient.Begin();

        Assert.That(client.Play<List<object?>?>(end => StaticAPI.IEGetHomeLoginBounus(client.Host, end)), Has.Count.EqualTo(1));
        // The same call again brings null, so the gift is handed out only once.
        Assert.That(client.Play<List<object?>?>(end => StaticAPI.IEGetHomeLoginBounus(client.Host, end)), Is.Null);

        var presents = client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetPresentList(client.Host, end));
        // Single throws unless exactly one present has type 1. The id is taken from the list, so
        // the test doesn't depend on how presents are numbered.
        var id = presents.Records("list").Single(present => present.Records("item").Single().Int("present_type") == 1).Int("present_id");
        client.Play(StaticAPI.IEGetPresent(client.Host, [id], (data, _) => UserData.SetAPIData(data)));
        // The present adds 5 to the 300 of a new player.
        Assert.That(UserData.currency_prime, Is.EqualTo(305));

        Assert.That(
            client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetMissionList(client.Host, end)).Keys, Has.Count.EqualTo(4));
        // Collecting the codes in a list checks the number of callbacks as well: one that never
        // runs, or runs twice, fails the comparison with two zeros.
        var codes = new List<int>();
        client.Play(StaticAPI.IEClearMission(client.Host, 1, 100, (_, code) => codes.Add((int)code)));
        client.Play(StaticAPI.IETabClearMission(client.Host, 1, (_, code) => codes.Add((int)code)));
        Assert.That(codes, Is.EqualTo(new[] { 0, 0 }));
    }

    [Test]
    public void NoticesOpen()
    {
        using var client = TestClient.Begin();

        var list = client.Play<List<object?>>(end => StaticAPI.IEGetInfoList(client.Host, end));
        var detail = client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetInfoDetail(client.Host, 1, end));

        Assert.That(list, Has.Count.EqualTo(6));
        // Only a fragment of the body is compared, so the text around it can change without
        // breaking the test.
        Assert.That(detail.Text("infoBody"), Does.Contain("タムソル"));
    }

    [Test]
    public void ProfileAndTutorialsAreKept()
    {
        using var client = TestClient.Begin();
        // Keeps the static state of UserData and Tutorial from before the changes, so it must be
        // taken after Begin and ahead of the first call.
        var newPlayer = new StaticState(typeof(UserData).Assembly, [typeof(UserData), typeof(Tutorial)]);

        client.Play(StaticAPI.IESetProfileName(client.Host, "はるこ"));
        client.Play(StaticAPI.IESetProfileMsg(client.Host, "こんばんは"));
        client.Play(StaticAPI.IESetProfileHomeBg(client.Host, 2));
        client.Play(Tutorial.UpdateFlag(client.Host));
        client.Play(Tutorial.UpdateFlag(client.Host, Tutorial.MenuID.Shop));
        client.Play(Tutorial.UpdateFlag(client.Host, Tutorial.PazzleID.Gimmick, 37));
        client.Play(Tutorial.UpdateFlag(client.Host, Tutorial.PazzleID.Item, 3));

        // Puts the earlier state back, which removes what the game noted by itself. The values
        // checked below can then only come from the server.
        newPlayer.Restore();
        client.Play(StaticAPI.IEGetUserData(client.Host));

        Assert.That((UserData.user_name, UserData.user_message, UserData.home_bg), Is.EqualTo(("はるこ", "こんばんは", 2)));
        Assert.That(Tutorial.flag_main, Is.EqualTo(1));
        Assert.That(Tutorial.GetFlag(Tutorial.MenuID.Shop));
        Assert.That(Tutorial.GetFlag(Tutorial.PazzleID.Gimmick, 37) && Tutorial.GetFlag(Tutorial.PazzleID.Item, 3));
    }
}
