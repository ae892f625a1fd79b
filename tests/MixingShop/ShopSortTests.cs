using Vivevu.App;
using Vivevu.Engine;
using Vivevu.MixingShop;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.MixingShop;

public class ShopSortTests
{
    [Test]
    public void InventorySortKeepsOnlyAConfirmedChoice()
    {
        using var game = new TestGame(SceneName.MixingShop);
        List<string> told = [];
        var popup = Listen(PopupManager.Show<PopupListSort>(), told);
        popup.switchFilter = (filter, button, isChanged) => told.Add($"filter {filter} {CaptionOf(button)} {isChanged}");
        popup.orderChange = order => told.Add($"order {order}");

        game.Wait(0.5f).Tap("所持数順").Tap("材料").Tap("昇順").Tap("決定").Wait(0.5f);
        Assert.That(told, Is.EqualTo(["rule 3 所持数順", "filter 2 材料 False", "order -1", "confirmed", "rule -1 "]));

        game.Open("Gokuraku_ListSort").Wait(0.5f).Tap("入手順").Tap("降順").Back().Wait(0.5f);
        Assert.That(DeliveryDataManager.instance!.GetSelectItemSort(), Is.EqualTo([3, -1]));
    }

    [Test]
    public void RecipeSortTellsItsOwnerEachTap()
    {
        using var game = new TestGame(SceneName.MixingShop);
        List<string> told = [];
        Listen(PopupManager.Show<PopupRecipeSort>(), told).switchFilter = (filter, button) =>
            told.Add($"filter {filter} {CaptionOf(button)}");

        game.Wait(0.5f).Tap("なまえ順").Tap("パズル").Tap("決定").Wait(0.5f);
        Assert.That(told, Is.EqualTo(["rule 2 なまえ順", "filter 0 パズル", "confirmed", "rule -1 "]));
    }

    private static string? CaptionOf(OptionButton? button) => button?.Find<Label>()!.Text;

    private static T Listen<T>(T popup, List<string> told)
        where T : ShopSortPopup
    {
        popup.selectAction = (rule, button) => told.Add($"rule {rule} {CaptionOf(button)}");
        popup.confirmSort = () => told.Add("confirmed");
        return popup;
    }
}
