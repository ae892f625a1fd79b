using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class StageTextTests
{
    [Test]
    public void ReadsAStage()
    {
        var stage = StageText.Read("""
            shots: 20
            win: rescue      // frees everybody
            stars: 1000 2000 3000
            faces: 1 2 5 11

            board:
            R   B!  *
              R+  []
            """);

        Assert.That((stage.isRest, stage.rest, stage.helpCount, stage.scoreS3, stage.unitIdRand3), Is.EqualTo((true, 20, 1, 3000, 11)));
        Assert.That(stage.pazzle[0].gimmicks.Take(4), Is.EqualTo(new[] { "", "help", "ster", "" }));
        Assert.That(stage.pazzle[0].colors.Take(3), Is.EqualTo(new[] { 1, 2, 0 }));
        Assert.That(stage.pazzle[1].length, Is.EqualTo(7));
    }

    [TestCase("board:\nR X", 2, "No piece is written as \"X\".")]
    [TestCase("board:\nR\nR R R R R R R R", 3, "The row has 8 cells; 7 fit.")]
    [TestCase("shoots: 3", 1, "Nothing is called \"shoots\".")]
    public void MistakesNameTheirLine(string text, int line, string problem)
        => Assert.That(
            () => StageText.Read(text),
            Throws.TypeOf<StageTextException>().With.Message.EqualTo(problem).And.Property("Line").EqualTo(line));

    [TestCase("help", 1, BubbleType.Help_Color1)]
    [TestCase("timer_bomb", 0, BubbleType.TimerBomb)]
    [TestCase("timer_bomb", 3, BubbleType.TimerBomb_Color_3)]
    [TestCase("snake", 2, BubbleType.Snake_Color_2)]
    [TestCase("bee", 0, BubbleType.Honeycomb)]
    [TestCase("skull", 2, BubbleType.Chara_2)]
    public void WordsStandForKinds(string key, int color, BubbleType kind)
        => Assert.That(PazzleBubbleKeys.CellValue(key, color, new Random(1)), Is.EqualTo((int)kind + 1));

    [TestCase("shots: 9", "R in", "a tunnel has no exit.")]
    [TestCase("shots: 9", "R in o2", null)]
    [TestCase("win: rescue", "R B", "there is nobody to rescue.")]
    [TestCase("win: rescue", "R [!]", null)]
    [TestCase("shots: 9", "R T", "a time bubble is no use where no time runs.")]
    [TestCase("seconds: 9", "R T", null)]
    [TestCase("seconds: 9", "R R+", "a bubble that changes the shots is no use where none are counted.")]
    [TestCase("seconds: 9", "R +5", "a bubble that changes the shots is no use where none are counted.")]
    [TestCase("shots: 9", "R- R+ +5", null)]
    public void AStageMustHaveWhatItNeeds(string head, string row, string? complaint)
    {
        var stage = StageText.Read($"{head}\nstars: 1 2 3\nboard:\n{row}");

        Assert.That(new StageProof(Plays: 5, Won: 5, BestScore: 9).Complaint(stage), Is.EqualTo(complaint));
    }

    [Test]
    public void BalloonsNeedRoom()
    {
        var play = Plays.Open("", ". Ro . . . Bo", "", ". . . . . Y", "Yo . . Y");
        Assert.That(play.pazzle.FromBelow().Count(piece => piece.isBalloon), Is.EqualTo(12));
        Assert.That(play.pazzle[0, 4], Is.Null, "at the edge there is none");
    }
}
