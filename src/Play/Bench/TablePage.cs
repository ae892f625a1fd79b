using System.Collections;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Play.Bench;

/// <summary>A page that shows units or items, and so is built once their tables and pictures are there.</summary>
public abstract class TablePage : Node
{
    protected abstract void Build();

    protected override void OnStarted()
    {
        Add(new Sprite("background_menu") { FillsParent = true });
        Run(IELoad());
    }

    private IEnumerator IELoad()
    {
        yield return MasterTables.IELoadDataTables(this);
        ItemResources.LoadItemSprites(Build);
    }
}
