/*
 * Feeds small pieces of HTML to PageReader and checks the blocks that come out: texts, table rows,
 * form fields and submit buttons. Read passes the page's own address, against which relative links
 * are resolved, and the MayReach rule of a PageSource, which decides which links are kept. Inline
 * styling ends up as rich text tags within the words.
 */
using Vivevu.Ui.Pages;

namespace Vivevu.Tests.Ui.Pages;

public class PageReaderTests
{
    private static readonly Uri address = new("http://127.0.0.1:80/help/first.html");

    [Test]
    public void APageIsReadInBlocks()
    {
        var page = Read("""
            <title>遊びかた</title><meta name="message" content="hello">
            <h1>遊びかた</h1>
            <p>長い
               <b>夜</b>の <span style="color:#a00f14">まつり</span></p>
            <ol><li>鬼</li><li><a href="fox.html">きつね</a></li></ol>
            <table><tr><th>名</th><th>色</th></tr><tr><td>鬼</td><td>赤</td></tr></table>
            """);

        // The heading repeats the title and is left out of the blocks. That makes the paragraph
        // block 0 and the list items 1 and 2, which the index below relies on.
        Assert.That((page.Title, page.Message), Is.EqualTo(("遊びかた", "hello")));
        Assert.That(page.Blocks.OfType<PageText>().Select(text => (text.Marker, text.Words)), Is.EqualTo(new[]
        {
            ("", "長い <b>夜</b>の <color=#a00f14>まつり</color>"),
            ("1", "鬼"),
            ("2", "<color=#5a5bd6>きつね</color>"),
        }), "the title isn't told twice");
        Assert.That(((PageText)page.Blocks[2]).OnlyLink, Is.EqualTo(new Uri(address, "fox.html")));
        Assert.That(
            page.Blocks.OfType<PageRow>().Select(row => (row.IsHeading, row.Cells[1].Words)),
            Is.EqualTo(new[] { (true, "色"), (false, "赤") }));
    }

    /// <summary>
    /// A refused link loses its target but keeps its words. "../secret.html" climbs out of the help
    /// folder, so it is refused although the host is the same. A decoded "&lt;" becomes a
    /// full-width sign, so that page text can't turn into a rich text tag.
    /// </summary>
    [TestCase("<script>alert(1)</script><style>p{}</style><iframe src=a.html>x</iframe>", "")]
    [TestCase("<a href=\"javascript:alert(1)\">x</a>", "x")]
    [TestCase("<a href=\"http://elsewhere.test/help/\">x</a>", "x")]
    [TestCase("<a href=\"../secret.html\">x</a>", "x")]
    [TestCase("<a href=\"file:///etc/hosts\">x</a><img src=\"http://elsewhere.test/a.png\">", "x")]
    [TestCase("&lt;size=900&gt;x", "＜size=900>x")]
    public void APageRunsNothingAndReachesOnlyItsFolder(string html, string words)
    {
        // The cast throws on a block of another kind, so the refused picture and the frame must
        // leave none behind.
        var texts = Read(html).Blocks.Cast<PageText>().ToList();
        Assert.That(string.Concat(texts.Select(text => text.Words)), Is.EqualTo(words));
        Assert.That(texts.SelectMany(text => text.Links), Is.Empty);
    }

    [Test]
    public void AFormKnowsItsFields()
    {
        var page = Read("""
            <form method="post" action="send"><input type="hidden" name="id" value="7">
            <select name="kind"><option value="a">ひとつ</option><option value="b" selected>ふたつ</option></select>
            <textarea name="text" maxlength="20">さて</textarea><button>送る</button></form>
            """);

        // The hidden input is not among the blocks, as there is nothing to show, but its value is
        // still sent with the form. The choice starts at its selected option, not at the first.
        var fields = page.Blocks.OfType<PageField>().ToList();
        Assert.That(fields.Select(field => (field.Name, field.Kind, field.Value)),
            Is.EqualTo(new[] { ("kind", PageFieldKind.Choice, "b"), ("text", PageFieldKind.Lines, "さて") }));

        var form = page.Blocks.OfType<PageSubmit>().Single().Form;
        // Set hands the form a function that is asked when the form is read. Nothing was set for
        // "kind", so Read leaves it out, while the hidden id is there by itself.
        form.Set("text", () => "また");
        Assert.That((form.Address, form.IsPost), Is.EqualTo((new Uri(address, "send"), true)));
        Assert.That(form.Read(), Is.EqualTo(new Dictionary<string, string> { ["id"] = "7", ["text"] = "また" }));
    }

    private static WebPage Read(string html) => PageReader.Read(html, address, new PageSource(address).MayReach);
}
