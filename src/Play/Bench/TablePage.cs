using System.Collections;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Play.Bench;

/// <summary>A page that shows units or items, and so is built once the player and the tables are there.</summary>
public abstract class TablePage : SceneInitializeBase
{
    protected abstract void Build();

    protected override IEnumerator IEInitScene()
    {
        Add(new Sprite("background_menu") { FillsParent = true });
        Build();
        yield break;
    }
}
