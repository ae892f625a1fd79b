using Vivevu.Engine;

namespace Vivevu.Tests;

/// <summary>For tests that play with nodes: each gets an empty world and a driver for it.</summary>
public abstract class WorldTests
{
    protected World World { get; private set; } = null!;

    protected Driver Driver { get; private set; } = null!;

    [SetUp]
    public void OpenWorld()
    {
        World = new World();
        Driver = new Driver(World);
    }

    [TearDown]
    public void CloseWorld() => World.Dispose();
}
