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
    private readonly StaticState state = StaticState.OfGame;

    static FreshStateAttribute() => GameCulture.Set();

    public override ActionTargets Targets => ActionTargets.Test;

    public override void BeforeTest(ITest test)
    {
        // A view that a test builds alone finds the same pictures as in the game.
        AppPackage.Folder = Path.Combine(BuiltContent.Folder, "app");
        ShippedPictures.Use("interface", "effects");
    }

    public override void AfterTest(ITest test)
    {
        ShippedPictures.Forget();
        state.Restore();
    }
}
