using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>The whole game but for its window: whoever owns it moves it on, and draws its world or doesn't.</summary>
public sealed class GameApp : IDisposable
{
    public GameApp(GameOptions options)
    {
        Options = options;
        SystemFiles.Folder = options.DataFolder;
        AppPackage.Folder = options.ContentFolder;
        World.Scenes.AddFrom(typeof(GameApp).Assembly);
    }

    public GameOptions Options { get; }

    public World World { get; } = new();

    public Mixer Sound { get; } = new();

    public void Start()
    {
        World.Root.Add(new SoundManager(Sound, new SoundFiles(Options.DataFolder, Options.ContentFolder)));
        World.Scenes.Open(Options.Scene);
    }

    /// <summary>Plays on by some seconds, in whole frames.</summary>
    public void Step(float seconds)
    {
        World.Step(seconds);
        Sound.Advance(seconds);
    }

    public void Dispose()
    {
        World.Dispose();
        Sound.Dispose();
    }
}
