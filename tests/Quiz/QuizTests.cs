using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Quiz;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Quiz;

public class QuizTests
{
    private const int Ordering = 2;

    [TestCase("かんたん", 0, "次もかんばってください！")]
    [TestCase("ふつう", 3, "3問正解！おめてどう！")]
    [TestCase("むずかしい", 2, "2問正解！おめてどう！")]
    public void QuizCountsRightAnswersAndEndsOnce(string level, int right, string closing)
    {
        using var game = Begin(level);

        for (var question = 1; question <= 3; question++)
            Answer(game.Expect($"{question}/3問目"), isRight: question <= right).Tap("つぎへ").Wait(0.5f);

        game.Expect(closing);
        ComeBack(game).Expect("今日のクイズもう終了しました！");
    }

    [Test]
    public void QuizGoesOnWhereItWasLeft()
    {
        using var game = Begin("むずかしい");
        var first = QuizQuestionData.Question!;

        ComeBack(game).Expect("1/3問目").Expect(first.questionText);
        ComeBack(Answer(game, isRight: true)).Expect("2/3問目");
        ComeBack(Answer(game, isRight: false)).Expect("3/3問目");

        Assert.That(QuizQuestionData.quest_ids, Is.EquivalentTo([1, 2, 3]));
        Assert.That(QuizQuestionData.questlevel, Is.EqualTo(3));
        ComeBack(Answer(game, isRight: true)).Expect("2問正解！");
    }

    [Test]
    public void OrderIsBuiltUndoneAndCorrectedWhereItWasWrong()
    {
        using var game = Begin("ふつう");

        while (QuizQuestionData.Question!.type != Ordering)
            Answer(game, isRight: true).Tap("つぎへ").Wait(0.5f);

        game.Tap("answer_1").Tap("answer_1").Tap("ひとつ もどす");
        Assert.That((Order(), game.Sees("ひとつ もどす")), Is.EqualTo(("", false)));

        game.Tap("answer_2").Tap("answer_4").Tap("answer_1").Tap("answer_3").Expect("こたえる").Tap("ひとつ もどす");
        Assert.That((Order(), game.Sees("こたえる")), Is.EqualTo(("BDA", false)));

        game.Tap("ひとつ もどす").Tap("answer_3").Tap("answer_1").Tap("こたえる").Expect("ざんねん");
        Assert.That(Order(), Is.EqualTo("BDAC"));
        Assert.That(Positions().Select(position => position.Tint == Palette.Red), Is.EqualTo([false, false, true, true]));

        IEnumerable<Label> Positions() => game.Find<SortPanel>().All<Label>().Where(label => label.Name.StartsWith("position_"));
        string Order() => string.Concat(Positions().Select(position => position.Text));
    }

    private static TestGame Begin(string level) => new TestGame(SceneName.Quiz).Wait(0.5f).Tap(level).Tap("はじめる").Wait(0.5f);

    private static TestGame ComeBack(TestGame game) => game.Open(SceneName.Home).Tap("クイズ").UntilScene(SceneName.Quiz).Wait(0.5f);

    private static TestGame Answer(TestGame game, bool isRight)
    {
        var right = QuizQuestionData.Question!.answer.Split(',');
        var wrong = right.Length > 1 ? Enumerable.Reverse(right) : [right[0] == "1" ? "2" : "1"];

        foreach (var number in isRight ? right : wrong)
            game.Tap($"answer_{number}");

        return game.Tap("こたえる").Expect(isRight ? "せいかい" : "ざんねん").Until("つぎへ");
    }
}
