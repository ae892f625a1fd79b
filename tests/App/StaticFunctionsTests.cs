/*
 * Checks shared helpers for changing scenes, reporting purchases and choosing the account popup.
 * Each test starts a game at the title, prepares the board, limits or stored player, calls the
 * helper directly and reads the result from the board or the screen.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Player;
using Vivevu.Tests.Play;
using Vivevu.Ui;
using static Vivevu.App.StaticFunctions;

namespace Vivevu.Tests.App;

public class StaticFunctionsTests
{
    private TestGame game = null!;

    [SetUp]
    public void Open() => game = new TestGame(SceneName.Title);

    [TearDown]
    public void Close() => game.Dispose();

    /// <summary>
    /// With stage 5 chosen, the next stage 6 is reset to -1; with none chosen, it stays 6. The
    /// return type goes back to 0 either way.
    /// </summary>
    [TestCase(5, -1)]
    [TestCase(0, 6)]
    public void LeavingForgetsWhichStageWouldOpenIfOneWasChosen(int stage, int expected)
    {
        game.World.Scenes.Add("room", () => new Room());
        var board = DeliveryDataManager.instance!;
        board.SetEventType(0);
        board.SetStageId(stage);
        board.SetNextStageId(6);
        board.SetUnitReturnType(2);

        NextScene("room");

        Assert.That((board.GetNextStageId(), board.GetUnitReturnType()), Is.EqualTo((expected, 0)));
        game.UntilScene("room");
        // The room was opened from the title, so going back has to lead there.
        BackScene();
        game.UntilScene("01_Title");
    }

    /// <summary>
    /// For capacity the value is compared with the limit of 50 set below: 50 reports the maximum,
    /// 45 a plain success. For stamina, zero and 3 pick different messages. The number 3 as a type
    /// belongs to no case and opens nothing.
    /// </summary>
    [TestCase(ShopResultPopupType.Stamina, 0, "team_stamina_max")]
    [TestCase(ShopResultPopupType.Stamina, 3, "team_stamina_heal_max")]
    [TestCase(ShopResultPopupType.Capacity, 50, "team_unit_frame_add_max")]
    [TestCase(ShopResultPopupType.Capacity, 45, "team_unit_frame_add_success")]
    [TestCase(ShopResultPopupType.GameCurrency, 0, "team_currency_game_buy_error")]
    [TestCase(ShopResultPopupType.Goldfish, 0, "gold_fish_shop_frame_success")]
    [TestCase((ShopResultPopupType)3, 1, null)]
    public void PurchasesTellHowTheyWent(ShopResultPopupType type, long value, string? expected)
    {
        MaxParams.InitAPI(new Dictionary<string, object?> { ["unit_max"] = 50, ["currency_prime"] = 50 });

        OpenPopupShopResult(type, value);
        game.Driver.Wait(1);

        var popup = game.World.Root.Find<PopupCommonSelectable>();
        // The 50 is put into those texts that have a place for a number.
        Assert.That(popup?.txtText.Text, expected is null ? Is.Null : Is.EqualTo(TextTable.Get(expected, 50)));
    }

    /// <summary>
    /// A stored id of zero means that there is no account yet.
    /// </summary>
    [TestCase(0, "Menu_TROVEL_Restore")]
    [TestCase(12, "Menu_TROVEL_Init")]
    public void WhoeverHasAnAccountCanOnlyTakeItElsewhere(long user, string expected)
    {
        SystemFileUser.instance.SetData(SystemFileUser.Keys.User_Id, user);

        OpenRestorePopup();

        Assert.That(game.World.Root.Find<PopupBase>()?.Name, Is.EqualTo(expected));
    }

    private sealed class Room : SceneInitializeBase
    {
        /// <summary>
        /// Spares the test a request for the player's data on entering.
        /// </summary>
        public Room() => isGetUserDataToAPI = false;
    }
}
