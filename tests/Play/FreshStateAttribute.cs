using NUnit.Framework.Interfaces;
using Vivevu.Assets;
using Vivevu.Play;
using Vivevu.Tests.Play;
using Vivevu.Tests.Server;

[assembly: FreshState]

namespace Vivevu.Tests.Play;

/// <summary>Every test finds the game's static state as it is when the program starts.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FreshStateAttribute : TestActionAttribute
{
    static FreshStateAttribute()
    {
        GameCulture.Set();
        Reset();
    }

    public override ActionTargets Targets => ActionTargets.Test;

    // After a test and not before: what a fixture's constructor sets must stay.
    public override void AfterTest(ITest test) => Reset();

    private static void Reset()
    {
        ShippedPictures.Forget();
        StaticState.OfGame.Restore();
        StaticState.OfEngine.Restore();

        // A view that a test builds alone finds the same pictures as in the game.
        AppPackage.Folder = Path.Combine(BuiltContent.Folder, "app");
        ShippedPictures.ServerFolders = AppPackage.PictureFolders(Path.Combine(BuiltContent.Folder, "assets"));
        ShippedPictures.Use("interface", "effects");
    }
}
