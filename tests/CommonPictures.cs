using Vivevu.Assets;
using Vivevu.Tests.Play;

namespace Vivevu.Tests;

/// <summary>A view that a test builds alone finds the same pictures as in the game, whichever tests ran before.</summary>
[SetUpFixture]
public class CommonPictures
{
    [OneTimeSetUp]
    public void Load()
    {
        BuiltGame.Expect();
        AppPackage.Folder = Path.Combine(BuiltGame.Content, "app");
        ShippedPictures.Use("interface", "effects");
    }
}
