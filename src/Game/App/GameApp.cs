using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>The whole game but for its window: whoever owns it moves it on, and draws its world or doesn't.</summary>
public sealed class GameApp : IDisposable
{
    public const string Title = "タムソルのヴェルモ";

    public GameApp(GameOptions options)
    {
        Options = options;
        SystemFiles.Folder = options.DataFolder;
        AppPackage.Folder = options.ContentFolder;
        Urls._home = options.Server;
        ShippedPictures.ServerFolders = options.ServerAssets is { } assets ? AppPackage.PictureFolders(assets) : [BundleCache.UsualFolder];
        ShippedPictures.Use(ShippedPictures.Common);

        World.Failed += StaticFunctions.SystemError;
        World.PutAway += Sound.Pause;
        World.Scenes.AddFrom(typeof(GameApp).Assembly);
        World.Scenes.Add(SceneName.Managers, () => new InitGame(options, Sound));
    }

    public GameOptions Options { get; }

    public World World { get; } = new();

    public Mixer Sound { get; } = new();

    /// <summary>Opens the first scene, and the managers with it; the splash gets them by itself, once it shows.</summary>
    public void Start()
    {
        if (Options.Scene != SceneName.Splash)
            World.Scenes.OpenBeside(SceneName.Managers);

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
        ShippedPictures.Forget();
    }
}
