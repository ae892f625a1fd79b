using Microsoft.Xna.Framework.Input;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Controls;

public class TextInputTests
{
    private readonly List<string> log = [];
    private World world = null!;
    private TextInput field = null!;

    [SetUp]
    public void Begin()
    {
        log.Clear();
        world = new World();
        field = world.Root.Add(new TextInput { Size = new(300, 60), Changed = log.Add });
        new Driver(world).Tap(375, 667);
    }

    [Test]
    public void WritesWhereTheCaretIs()
    {
        Write("コハゼ");
        Press(Keys.Left, Keys.Left, Keys.Back);
        Write("ヒ");
        Press(Keys.End, Keys.Back);

        Assert.That(field.Text, Is.EqualTo("ヒハ"));
        Assert.That(log, Is.EqualTo(new[] { "コハゼ", "ハゼ", "ヒハゼ", "ヒハ" }));
    }

    [Test]
    public void AnInputMethodShowsItsWorkAndKeepsItsKeys()
    {
        Write("の");
        world.Input.Compose("まつり");
        Press(Keys.Back, Keys.Left, Keys.Enter);
        Assert.That(field.Text, Is.EqualTo("の"));
        Assert.That(field.All<Label>().Select(label => label.Text), Has.Member("のまつり"));

        Write("祭り");
        Assert.That(field.Text, Is.EqualTo("の祭り"));
        Assert.That(field.All<Label>().Select(label => label.Text), Has.Member("の祭り"));
    }

    [TestCase(5, "abcdef", "abcde")]
    [TestCase(3, "ab😀", "ab")]
    [TestCase(4, "ab😀", "ab😀")]
    [TestCase(9, "a\r\nb\tc", "abc")]
    public void ATextFitsWholeOrNotAtAll(int maxLength, string written, string kept)
    {
        field.MaxLength = maxLength;
        Write(written);
        Assert.That(field.Text, Is.EqualTo(kept));
    }

    [Test]
    public void AValidatorChangesAndDropsCharacters()
    {
        field.Validate = (_, _, letter) => char.IsSurrogate(letter) ? '\0' : char.ToUpperInvariant(letter);
        Write("a😀b");
        Assert.That(field.Text, Is.EqualTo("AB"));
    }

    [Test]
    public void CutsAndPastes()
    {
        Write("あいう");
        world.Input.PressKey(Keys.LeftControl);
        Press(Keys.A, Keys.X, Keys.V, Keys.V);

        Assert.That(world.Input.Clipboard.Text, Is.EqualTo("あいう"));
        Assert.That(field.Text, Is.EqualTo("あいうあいう"));
    }

    [Test]
    public void TouchingSomethingElseEndsTheWriting()
    {
        Write("あ");
        new Driver(world).Tap(375, 100);
        Write("い");
        Assert.That((field.Text, field.HasFocus), Is.EqualTo(("あ", false)));
    }

    [Test]
    public void TheBackKeyOnlyEndsTheWriting()
    {
        world.Input.PressKey(Keys.Escape);
        world.Input.ReleaseKey(Keys.Escape);
        world.Step();
        Assert.That((field.HasFocus, world.Input.WentBack), Is.EqualTo((false, false)));
    }

    private void Write(string text)
    {
        world.Input.Type(text);
        world.Step();
    }

    private void Press(params Keys[] keys)
    {
        foreach (var key in keys)
        {
            world.Input.PressKey(key);
            world.Input.ReleaseKey(key);
            world.Step();
        }
    }
}
