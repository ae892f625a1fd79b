/*
 * Shows all kinds of plant, grouped by breed. IELoad should finish before the screen is switched
 * on: its Setup builds the rows and sets isNew, which OnEnabled reads to decide whether to
 * announce a discovery.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The encyclopedia: a row for each breed, with its five colours.</summary>
public sealed class GoldFishListManager : Node
{
    private readonly ListFrame frame;
    private readonly ScrollColumn content;
    private readonly GardenSign NewGetAnim;
    private bool isNew;

    public GoldFishListManager(Action close)
    {
        Fill();
        (IsActive, CatchesTouch) = (false, true);
        frame = Add(new ListFrame("金魚草 図鑑", close));
        content = frame.AddRows();
        NewGetAnim = Add(new GardenSign("goldfish_zukan_new", wordsAbove: 0));
    }

    public IEnumerator IELoad(Node host) => StaticAPI.IEGoldfishZukan(host, list => Setup(PlantKind.Read(list)));

    protected override void OnEnabled()
    {
        // The sign switches itself off only at the end of its run, so one that was cut short has
        // to be hidden here.
        NewGetAnim.IsActive = false;

        if (isNew)
            Run(NewGetAnimStart());
    }

    private IEnumerator NewGetAnimStart() => NewGetAnim.IEPlay("新種 はっけん！");

    private void Setup(List<PlantKind> kinds)
    {
        isNew = kinds.Exists(kind => kind.IsNew);
        // With 7 of 25 kinds grown, this reads 7種/全25種.
        frame.Heading = $"{kinds.Count(kind => kind.IsObtained)}種/全{kinds.Count}種";
        // GroupBy keeps the order in which breeds first appear, so the rows follow the list as it
        // was read.
        content.Show(kinds.GroupBy(kind => kind.Breed).SelectMany(RowsOf));
    }

    /// <summary>
    /// Gives two nodes for each breed: a line with its name, then the grid of its kinds.
    /// </summary>
    private static Node[] RowsOf(IGrouping<int, PlantKind> breed) =>
    [
        new Row { Size = new(672, 40), Alignment = Corner.BottomLeft, Children = [new Chip(GoldFishResourceManager.GetName(breed.Key))] },
        new Grid { Columns = 5, Spacing = 8, Children = [.. breed.Select(kind => new GoldFishListCell(kind))] },
    ];
}
