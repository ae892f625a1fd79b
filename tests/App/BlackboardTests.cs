/*
 * Checks what DeliveryDataManager answers when values are missing, incomplete or stored under
 * another kind of event. Each test makes its own board, so nothing carries over.
 */
using Vivevu.App;

namespace Vivevu.Tests.App;

public class BlackboardTests
{
    [Test]
    public void AFreshBoardAnswersWithDefaults()
    {
        var board = new DeliveryDataManager();

        Assert.That(board.GetClearLoopPointRate(), Is.EqualTo(1));
        Assert.That(board.GetNextStageId(), Is.EqualTo(-1));
        Assert.That(board.GetBackScene(), Is.EqualTo("01_Title"));

        // If this array were the stored one, the next question would give 7 and 1 instead of 1 and
        // 1.
        board.GetSelectItemSort()[0] = 7;
        Assert.That(board.GetSelectItemSort(), Is.EqualTo(new[] { 1, 1 }), "changing an answer changes nothing stored");
    }

    [Test]
    public void StoryIsThereOnlyWithAllItsParts()
    {
        var board = new DeliveryDataManager();
        board.SetData(DeliveryDataManager.Key.Select_Scenario_Id, 2);
        board.SetData(DeliveryDataManager.Key.Select_Story_Id, 3);
        Assert.That(Story(), Is.EqualTo((0, 0, 0)), "its kind is missing");

        // With scenario 2 and story 3 alone, the answer was zero for all three parts; the kind
        // completes them.
        board.SetStoryId(2, 3, 1);
        Assert.That(Story(), Is.EqualTo((2, 3, 1)));

        (int, int, int) Story()
        {
            board.GetStoryId(out var scenario, out var story, out var kind);
            return (scenario, story, kind);
        }
    }

    [Test]
    public void EachKindOfEventHasItsOwnStage()
    {
        var board = new DeliveryDataManager();
        board.SetStageId(5);
        Assert.That(board.GetStageId(), Is.Zero, "until a kind was chosen");

        board.SetEventType(3);
        board.SetStageId(12);
        Assert.That(board.GetStageId(), Is.EqualTo(12));

        // The 5 set before any kind was chosen turns up under kind 0, untouched by the 12 of kind
        // 3.
        board.SetEventType(0);
        Assert.That(board.GetStageId(), Is.EqualTo(5));

        // Kind 7 keeps no stage: the 9 is dropped and the answer is zero.
        board.SetEventType(7);
        board.SetStageId(9);
        Assert.That(board.GetStageId(), Is.Zero);
    }
}
