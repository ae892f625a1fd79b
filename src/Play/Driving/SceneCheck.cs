/*
 * Notes the current scene's name at each shot; all-scenes then takes these from the names that the
 * SceneAttributes in the game's assembly declare, and fails the drive with a sorted list of what
 * is left.
 */
using System.Collections;
using System.Reflection;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary><c>all-scenes</c> fails unless each scene of the game has been on a <c>shot</c> since the program started.</summary>
public static class SceneCheck
{
    public static void AddSceneCheck(this Drive drive)
    {
        // Shared by the handler and the command, so only shots after this call count.
        var pictured = new HashSet<string>();
        drive.ShotTaken += () => pictured.Add(drive.Driver.World.Scenes.Current);
        drive.Add("all-scenes", _ => Check(pictured));
    }

    private static IEnumerable Check(HashSet<string> pictured)
    {
        var scenes = typeof(GameApp).Assembly.GetTypes().SelectMany(type => type.GetCustomAttributes<SceneAttribute>());
        string[] missing = [.. scenes.Select(scene => scene.Name).Except(pictured).Order()];

        if (missing.Length > 0)
            throw new DriveException($"There is no shot of {string.Join(", ", missing)}.");

        yield break;
    }
}
