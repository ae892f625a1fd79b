using Vivevu.App;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Home;

public class SupportFormTests
{
    [Test]
    public void ALetterCanBeSentAfterAComplaint()
    {
        using var game = new TestGame(SceneName.MenuList);
        game.Tap("お問い合わせ").Tap("送る").Until("何が 起きたか 書いてください。");

        game.Tap("TextInput").Type("こまった").Tap("送る").Wait(0.5f);

        Assert.That(File.ReadAllLines(Path.Combine(game.DataFolder, "server", "letters.jsonl")), Has.Length.EqualTo(1));
    }
}
