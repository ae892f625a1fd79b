/*
 * Joins the names of the score files and of the recipes in effects.txt into one set, so a name
 * found in both counts once.
 */
using Vivevu.Content.Sound.Effects;

namespace Vivevu.Content.Stories;

/// <summary>Every sound that a story can ask for.</summary>
public static class CueNames
{
    public static IReadOnlySet<string> Of(Project project) => new HashSet<string>(
    [
        .. project.Files("content/sound/scores", "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)),
        .. Recipe.Read(project.FullPath("content/sound/effects.txt")).Select(recipe => recipe.Name),
    ]);
}
