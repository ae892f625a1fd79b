/*
 * Checks how text is broken into lines, how marks in it are read, and how a label's size follows
 * from both. The layout tests fill a TextLayout's letters through TextMarks, arrange them in a
 * given width and compare the lines it tells. The label tests set properties one after another and
 * read the size, which must follow each change.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Text;

/// <summary>Without font files each Japanese letter is as wide as it is high, which these numbers rest on.</summary>
public class LabelTests
{
    /// <summary>
    /// The number is the width in letters, and each | in the expected text stands for a line's end.
    /// </summary>
    [TestCase("こんばんは", 5, "こんばんは")]
    [TestCase("今夜もまつり", 4, "今夜もま|つり")]
    [TestCase("今夜は、まつり", 3, "今夜|は、|まつり", Description = "no comma opens a line")]
    [TestCase("あの「まつり」", 3, "あの|「まつ|り」", Description = "no bracket closes one")]
    [TestCase("まつりょうり", 3, "まつ|りょう|り", Description = "small letters stay with their sound")]
    [TestCase("あ\n\nい", 5, "あ||い")]
    [TestCase("いま Festival", 6, "いま |Festival", Description = "words stay whole")]
    [TestCase("よいの まつりだ", 5, "よいの |まつりだ", Description = "a phrase stays whole if its line is nearly full")]
    [TestCase("よ まつりだよ", 5, "よ まつり|だよ", Description = "but not for a nearly empty line")]
    [TestCase("あいう　えお", 3, "あいう　|えお", Description = "a space hangs over the end")]
    public void LinesBreakAsJapaneseDoes(string text, int letters, string lines)
    {
        var layout = new TextLayout();
        TextMarks.ReadPlain(text, 10, FontWeight.Heavy, layout.Letters);
        // Letters of size 10 are 10 wide, so this width holds just as many as the case names.
        layout.Arrange(letters * 10, 0, 1, 0);

        Assert.That(layout.TellLines(), Is.EqualTo(lines.Split('|')));
    }

    [Test]
    public void CentredLinesShareTheirLetters()
    {
        var layout = new TextLayout();
        TextMarks.ReadPlain("こんやもにぎやかなよい", 10, FontWeight.Heavy, layout.Letters);
        layout.Arrange(100, 0, 1, 0.5f);

        // Eleven letters need 110 where 100 fit. Filling the first line would leave a single
        // letter below, so centred text is split 6 and 5.
        Assert.That(layout.TellLines().Select(line => line.Length), Is.EqualTo(new[] { 6, 5 }));
    }

    /// <summary>
    /// Only marks that are known go, even a closing one without its opening. Other angle brackets
    /// are text and stay.
    /// </summary>
    [TestCase("<color=red>赤</color>い", "赤い")]
    [TestCase("<color=\"yellow\"><size=48>大</size></color>", "大")]
    [TestCase("<b>太<color=#ff8800>い</color></b>", "太い")]
    [TestCase("3 < 5 > 4", "3 < 5 > 4")]
    [TestCase("<ねこ>", "<ねこ>")]
    [TestCase("あ</color>い", "あい")]
    [TestCase("半分<", "半分<")]
    public void MarksAreNotRead(string text, string seen) => Assert.That(TextMarks.Remove(text), Is.EqualTo(seen));

    [Test]
    public void MarksStyleWhatTheyEnclose()
    {
        var letters = new List<Letter>();
        TextMarks.Read("<color=#102030>a<size=48>b</size><b>c</b></color>d", 20, FontWeight.Heavy, letters);

        // A closing mark brings back what held before it: the size returns to 20 after b, while
        // the colour lasts until its own end. Without a mark the colour is null.
        Assert.That(letters.Select(letter => letter.Size), Is.EqualTo(new[] { 20, 48, 20, 20 }));
        Assert.That(
            letters.Select(letter => letter.Colour), Is.EqualTo(new Color?[] { new(16, 32, 48), new(16, 32, 48), new(16, 32, 48), null }));
        Assert.That(letters[2].Weight, Is.EqualTo(FontWeight.Black));
    }

    [Test]
    public void NamesOfPlayersAreShownAsTyped()
    {
        var plain = new Label("<b>あ", 10) { HasMarks = false };
        // With marks off the three signs of the tag take up width, which they don't in the second
        // label.
        Assert.That(plain.Size.X, Is.GreaterThan(new Label("<b>あ", 10).Size.X));
    }

    [Test]
    public void LabelIsAsLargeAsItsTextUntilItIsGivenASize()
    {
        var label = new Label("まつり", 20) { LineSpacing = 1.5f };
        // Three letters of 20 are 60 wide, and one line is 20 × 1.5 = 30 high.
        Assert.That(label.Size, Is.EqualTo(new Vector2(60, 30)));

        label.Text = "よいまつり";
        Assert.That(label.Size, Is.EqualTo(new Vector2(100, 30)));

        label.MaxWidth = 60;
        // At most three letters fit into 60, so five take two lines.
        Assert.That(label.Size, Is.EqualTo(new Vector2(60, 60)));

        label.Size = new Vector2(300, 40);
        // A given size replaces the limit of 60: the five letters stand in one line of 100 again.
        Assert.That(label.TextSize.X, Is.EqualTo(100));
    }

    [Test]
    public void LongTextShrinksIntoItsRectangle()
    {
        // At size 40 the eleven letters would be 440 wide in one line, so they must break, shrink
        // or both to fit.
        var label = new Label("とてもながいみだしです", 40) { Size = new(200, 56) };

        Assert.That(label.TextSize.X, Is.LessThanOrEqualTo(200));
        Assert.That(label.TextSize.Y, Is.LessThanOrEqualTo(56.5f));
    }
}
