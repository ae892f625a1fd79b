using Vivevu.App;

namespace Vivevu.Tests.App;

public class BlackboardTests
{
    [Test]
    public void AFreshBoardAnswersWithDefaults()
    {
        var board = new DeliveryDataManager();
        board.GetStoryId(out var scenario, out var story, out var kind);

        Assert.That(board.GetClearLoopPointRate(), Is.EqualTo(1));
        Assert.That(board.GetNextStageId(), Is.EqualTo(-1));
        Assert.That(board.GetBackScene(), Is.EqualTo("01_Title"));
        Assert.That((scenario, story, kind), Is.EqualTo((0, 0, 0)));

        board.GetSelectItemSort()[0] = 7;
        Assert.That(board.GetSelectItemSort(), Is.EqualTo(new[] { 1, 1 }), "changing an answer changes nothing stored");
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

        board.SetEventType(0);
        Assert.That(board.GetStageId(), Is.EqualTo(5));

        board.SetEventType(7);
        board.SetStageId(9);
        Assert.That(board.GetStageId(), Is.Zero);
    }
}
