using NUnit.Framework.Interfaces;
using Vivevu.Play;
using Vivevu.Tests.Play;

[assembly: FreshState]

namespace Vivevu.Tests.Play;

/// <summary>Every test finds the game's static state as it is when the program starts.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FreshStateAttribute : TestActionAttribute
{
    private readonly StaticState state = StaticState.OfGame;

    public FreshStateAttribute() => GameCulture.Set();

    public override ActionTargets Targets => ActionTargets.Test;

    public override void AfterTest(ITest test) => state.Restore();
}
