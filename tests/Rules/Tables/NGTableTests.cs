/*
 * Checks which texts NGTable masks, both for listed words and for patterns such as phone numbers,
 * mail addresses and links, and that both CheckNGWord overloads agree with Filtering.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Tests.Rules.Tables;

public class NGTableTests
{
    // The last three would be found again and again in their own mask, or anywhere.
    private static readonly NGTable table = new() { wordsRaw = ["かば", "Rude", "*", "＊＊", "\u200b"] };

    /// <summary>
    /// Width, case and kana script don't matter in a match, but the voicing mark does: かは passes.
    /// The mask has one star for each character of the text as typed, so half-width ｶﾊﾞ gets three.
    /// </summary>
    [TestCase("こんばんは", "こんばんは")]
    [TestCase("かばの子", "**の子")]
    [TestCase("カバとｶﾊﾞ", "**と***")]
    [TestCase("ｒＵｄeness", "****ness")]
    [TestCase("かは", "かは")]
    [TestCase("***", "***")]
    [TestCase("電話は 090-1234-5678", "電話は *************")]
    [TestCase("０９０１２３４５６７８", "***********")]
    [TestCase("〒123ー4567です", "〒********です")]
    [TestCase("a@b.com まで", "******* まで")]
    [TestCase("http://x.y を 見て", "********** を 見て")]
    [TestCase("第300夜 15:20", "第300夜 15:20")]
    public void OnlyWhatIsNotAllowedIsMasked(string text, string masked)
    {
        Assert.That(table.Filtering(text), Is.EqualTo(masked));
        Assert.That(table.CheckNGWord(text), Is.EqualTo(text != masked));
        Assert.That(table.CheckNGWord(text, out var found), Is.EqualTo(text != masked));
        Assert.That(found, Is.All.Not.Empty);
    }

    [Test]
    public void AnEmptyTextIsAllowed() => Assert.That(table.CheckNGWord(""), Is.False);
}
