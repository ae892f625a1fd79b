using Vivevu.Content;

namespace Vivevu.Tests.Play;

/// <summary>The whole content of the game, as ./play and ./test build it.</summary>
internal static class BuiltGame
{
    public static string Content { get; } = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "build", "content");

    public static void Expect() => Assert.That(Directory.Exists(Path.Combine(Content, "app")), "the content isn't built yet; ./test does it");
}
