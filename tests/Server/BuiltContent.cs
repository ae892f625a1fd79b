using Vivevu.Content;

namespace Vivevu.Tests.Server;

/// <summary>The whole content of the game, as the build makes it.</summary>
public static class BuiltContent
{
    private static readonly string folder = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "build", "content");

    public static string Folder => Directory.Exists(Path.Combine(folder, "app"))
        ? folder
        : throw new InvalidOperationException("The content isn't built yet; dotnet build does it.");
}
