/*
 * Lists the items that a stage's four slots offer and finds the first that would have no effect
 * there. Complaint sets up a play from the stage's data, and Suits looks at that play's rules and
 * opening board, by the item's family.
 */
using static Vivevu.Rules.Puzzle.PazzleItemManage;
using static Vivevu.Rules.Puzzle.PazzleItemManage.ItemId;

namespace Vivevu.Rules.Puzzle;

/// <summary>The items that a stage offers at its start. Nobody should pay for one that does nothing there.</summary>
public static class ItemOffers
{
    /// <summary>
    /// A slot holding 0 is empty; duplicates and slot order are kept.
    /// </summary>
    public static IEnumerable<ItemId> Of(PazzleStageData stage)
        => new[] { stage.itemId1, stage.itemId2, stage.itemId3, stage.itemId4 }.Where(id => id != 0).Select(id => (ItemId)id);

    /// <summary>What is wrong with the offer, or null.</summary>
    public static string? Complaint(PazzleStageData stage)
    {
        // The fixed seed gives each check of a stage the same random numbers.
        var play = new PazzleManager(new PazzleOrder(stage), new Random(0));
        return Of(stage).Where(id => !Suits(id, play)).Select(id => $"item {(int)id} does nothing in this stage.").FirstOrDefault();
    }

    /// <summary>
    /// Families without a case suit any stage, but a number outside ItemId is refused. Herbicide
    /// compares with the size's own Amount: the middle one needs 2 vines on the board, the largest
    /// 3.
    /// </summary>
    private static bool Suits(ItemId id, PazzleManager play) => id.Family switch
    {
        ItemAddBubble or ItemReplay => play.rule.over == OverType.BubbleRest,
        ItemAddTime => play.rule.over == OverType.TimeLimit,
        ItemSearch => play.pazzle.GetStartLine() > 0,
        ItemMinusOff => play.rule.over == OverType.BubbleRest && play.pazzle.FromAbove().Any(piece => piece.isMinusBubble),
        ItemHoneycombOff => play.pazzle.FromAbove().Any(piece => piece.Type == BubbleType.Honeycomb),
        ItemTimeStop => play.pazzle.FromAbove().Any(piece => piece.isTimerBomb),
        ItemVacuum => play.sky.isCloud,
        ItemHerbicide => play.pazzle.GetIvyTotalNum() >= id.Amount,
        _ => Enum.IsDefined(id),
    };
}
