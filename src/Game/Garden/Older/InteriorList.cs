using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>An early decoration list: its pages slide, and a choice only changes the picture above it. No button leads here.</summary>
[Template("GoldFish_InteriorList")]
public sealed class InteriorList : ColumnPopup
{
    private const int listElementMax = 16;
    private const int Containers = 4;
    private const int PerContainer = 4;
    private const float ListWidth = 480;
    private const float Cell = ListWidth / PerContainer;

    private readonly Sprite changeObject;
    private readonly Row[] listBase;
    private int listPageCount = 1;
    private int currentPage;

    public InteriorList()
        : base("置物", hasClose: true)
    {
        Body.Add(new Sprite("slot") { Size = new(140), Children = [changeObject = new Sprite { Size = new(120) }] });
        var listContent = Body.Add(new ClipFrame { Size = new(ListWidth, Cell * Containers) });

        listBase =
        [
            .. Enumerable.Range(0, Containers).Select(
                line => listContent.Add(new Row { Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(0, -Cell * line) })),
        ];

        Buttons.Add("まえ", ButtonTone.Indigo, () => ListScroll(next: false));
        Buttons.Add("はずす", ButtonTone.Cream, OnClickRemove);
        Buttons.Add("つぎ", ButtonTone.Indigo, () => ListScroll(next: true));
    }

    /// <summary>Deals the entries out to the lines, four at a time.</summary>
    public void ListSetting(IReadOnlyList<(string? Picture, bool HasMark)> entries)
    {
        ListCancel();

        foreach (var (index, (picture, hasMark)) in entries.Index())
        {
            listBase[index / PerContainer % Containers].Add(new IconButton(picture ?? "slot_empty", () => ChangeObject(picture))
            {
                Name = $"element{index + 1}",
                Size = new(Cell),
            }).Add(new Badge(hasMark ? "!" : "") { Position = new(-24, -24) });
        }

        listPageCount = Math.Max((entries.Count + listElementMax - 1) / listElementMax, 1);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        const ItemResources.Type Kind = InteriorImageManager.Kind;

        ListSetting(
        [
            .. LoadedTables.Item.dataGoldFishDecoration.Keys.Select(
                id => (ItemResources.GetItemSpriteName(Kind, id, isLarge: false), ItemResources.instance?.GetItemNum(Kind, id) > 0)),
        ]);
    }

    private void ListCancel()
    {
        foreach (var button in listBase.SelectMany(line => line.Children).ToArray())
            button.Destroy();
    }

    private void ChangeObject(string? picture) => (changeObject.Source, changeObject.IsActive) = (picture, true);

    private void OnClickRemove() => changeObject.IsActive = false;

    private void ListScroll(bool next)
    {
        currentPage = (currentPage + (next ? 1 : listPageCount - 1)) % listPageCount;

        foreach (var line in listBase)
            line.MoveTo(new(-ListWidth * currentPage, line.Position.Y), 0.3f, Ease.OutCubic);
    }
}
