using System.Collections;
using System.Reflection;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Dialogs;
using Vivevu.Ui;

namespace Vivevu.Play;

/// <summary>Opens a scene, a menu or a popup by its name, without the taps that lead there.</summary>
public sealed class ScreenOpener(World world)
{
    private static readonly Type[] types = [.. typeof(GameApp).Assembly.GetTypes(), .. typeof(ScreenOpener).Assembly.GetTypes()];

    /// <summary>All scenes of the game and the bench, by name.</summary>
    public static IReadOnlyDictionary<string, Type> Scenes { get; } = Named<SceneAttribute>(scene => scene.Name);

    public static IReadOnlyDictionary<string, Type> Templates { get; } = Named<TemplateAttribute>(template => template.Name);

    private static bool IsChanging => SequenceManager.instance is { isLoading: true } or { fadeUI.isPlay: true };

    /// <summary>Whether a scene lies behind the login. The title, what comes before it, and plain bench pages don't.</summary>
    public static bool NeedsPlayer(string scene)
        => Scenes.GetValueOrDefault(scene) is { } type && type != typeof(TitleScene) && type.IsAssignableTo(typeof(SceneInitializeBase));

    public static bool NeedsSetup(string template)
        => Templates[template].GetCustomAttributes<TemplateAttribute>().Any(mark => mark.NeedsSetup);

    /// <summary>Leaves on the blackboard what the scene before would have left.</summary>
    public static void PrepareFor(string scene)
    {
        var board = DeliveryDataManager.instance!;

        // Until a kind of event was set, even the usual one, the blackboard hands out no stage.
        board.SetEventType(board.GetEventType());

        if (scene == SceneName.Puzzle && board.GetStageId() == 0)
            board.SetStageId(1);

        board.GetStoryId(out var chapter, out _, out _);

        if (scene == SceneName.Story && chapter == 0)
            board.SetStoryId(1, 1, 0);
    }

    public IEnumerable Open(string name)
    {
        var menu = name[(name.LastIndexOf('/') + 1)..];

        return Scenes.ContainsKey(name) ? OpenScene(name)
            : Templates.GetValueOrDefault(name)?.IsAssignableTo(typeof(PopupBase)) == true ? OpenPopup(name)
            : name.StartsWith(DialogBody.Prefix, StringComparison.Ordinal) ? UntilAtRest(PopupManager.instance!.OpenAssetBundle(name))
            : Templates.GetValueOrDefault(name)?.IsAssignableTo(typeof(DeveloperPanel)) == true ? OpenPanel(name)
            : FindSceneOf(menu) is { } scene ? OpenMenu(scene, menu)
            : throw new DriveException($"There is no scene, menu or popup \"{name}\".");
    }

    /// <summary>Plays on until the scene shows and nothing covers it any more.</summary>
    public IEnumerable UntilScene(string name, float seconds = 60)
        => DriverSteps.While(() => !IsCurrent(name) || IsChanging, $"The scene {name} didn't open", seconds);

    private static Dictionary<string, Type> Named<T>(Func<T, string> nameOf)
        where T : Attribute
        => types.SelectMany(type => type.GetCustomAttributes<T>(inherit: false), (type, mark) => (Name: nameOf(mark), Type: type))
            .ToDictionary(entry => entry.Name, entry => entry.Type, StringComparer.OrdinalIgnoreCase);

    private static IEnumerable OpenPopup(string name)
    {
        if (NeedsSetup(name))
            throw new DriveException($"{name} opens only with what its caller fills in.");

        PopupManager.instance!.Open(name, out var popup);
        return UntilAtRest(popup);
    }

    private static IEnumerable UntilAtRest(PopupBase? popup)
        => DriverSteps.While(() => popup is { isAnimation: true, IsLive: true }, $"{popup?.Name} didn't come to rest");

    private IEnumerable OpenPanel(string name)
    {
        var lasting = world.Scenes.Lasting;
        var panel = lasting.Children.FirstOrDefault(Templates[name].IsInstanceOfType)
            ?? lasting.Add(PopupManager.instance!.Templates.Make(name)!);

        panel.IsActive = true;
        ((DeveloperPanel)panel).Open();
        yield return null;
    }

    private bool IsCurrent(string scene) => string.Equals(world.Scenes.Current, scene, StringComparison.OrdinalIgnoreCase);

    /// <summary>The scene that has a menu; the current one, if several share it.</summary>
    private string? FindSceneOf(string menu)
    {
        if (SceneInitializeBase.instance is SceneInitializeBaseSequence current && current.HasMenu(menu))
            return world.Scenes.Current;

        return Scenes.Where(scene => scene.Value.IsAssignableTo(typeof(SceneInitializeBaseSequence)))
            .FirstOrDefault(scene => ((SceneInitializeBaseSequence)Activator.CreateInstance(scene.Value)!).HasMenu(menu)).Key;
    }

    private IEnumerable OpenScene(string name)
    {
        PrepareFor(name);

        if (Scenes[name].IsAssignableTo(typeof(SceneInitializeBase)))
            SequenceManager.instance!.NextScene(name);
        else
            world.Scenes.Open(name);

        return UntilScene(name);
    }

    private IEnumerable OpenMenu(string scene, string menu)
    {
        foreach (var frame in IsCurrent(scene) ? UntilScene(scene) : OpenScene(scene))
            yield return frame;

        var opening = SceneInitializeBaseSequence.OpenMenu(menu);

        foreach (var frame in DriverSteps.While(() => opening.IsRunning, $"{menu} didn't open"))
            yield return frame;
    }
}
