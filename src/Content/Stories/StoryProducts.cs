using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Stories;

/// <summary>The scripts that the story player reads, each in a folder of its own.</summary>
public sealed class StoryProducts : IProductSource
{
    /// <summary>What the player asks for: the scenario's name with this ending.</summary>
    private const string Ending = ".scenarios.asset";

    public IEnumerable<Product> List(Project project)
        => project.Files("content/stories", "*.txt").Select(file => (File: file, Name: Path.GetFileNameWithoutExtension(file)))
            .Select(script =>
                Product.File(ContentKind.Story, $"{script.Name}/{script.Name}{Ending}", [script.File], () => project.Bytes(script.File)));
}
