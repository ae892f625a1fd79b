using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The player's decorations, eight to a page; the pages go round.</summary>
[Template("GoldFish_DecorationList")]
public sealed class PopupGoldFishDecorationList : ColumnPopup
{
    private const int PageSize = 8;

    private readonly EmptyNotice emptyMessage;
    private readonly Grid itemList;
    private readonly DecorationListButton[] buttons;
    private readonly Row pager;
    private readonly Label pageText;
    private List<ItemResources.Data> decoItemList = [];
    private int page;
    private int nowItemId;
    private Action<int>? decided;
    private Action<int>? askedAbout;

    public PopupGoldFishDecorationList()
        : base("置く物選択", hasClose: true)
    {
        emptyMessage = Body.Add(new EmptyNotice("") { Size = new(BodyWidth, 380) });
        itemList = Body.Add(new Grid { Spacing = 10, RowSpacing = 22, CellSize = DecorationListButton.CellSize });
        buttons = [.. Enumerable.Range(0, PageSize).Select(_ => itemList.Add(new DecorationListButton(Decide, AskAbout)))];

        pager = Body.Add(new Row
        {
            Spacing = 40,
            Children =
            [
                new IconButton("arrow_left", OnPageBack) { Name = "pageBack" },
                pageText = new Label("", TextStyles.Number),
                new IconButton("arrow_right", OnPageNext) { Name = "pageNext" },
            ],
        });

        Buttons.AddBack("閉じる", Close);
    }

    private int pageMax => ((decoItemList.Count - 1) / PageSize) + 1;

    /// <param name="placed">The decoration that stands in the slot now.</param>
    /// <param name="hasPlaced">Any plant has a decoration; an empty list then means that all are in use.</param>
    /// <param name="decide">Gets the chosen decoration, once the list has closed.</param>
    /// <param name="askAbout">Gets the decoration whose details the player wants, once the list has closed.</param>
    public void SetParmater(int placed, bool hasPlaced, Action<int> decide, Action<int> askAbout)
    {
        (nowItemId, decided, askedAbout) = (placed, decide, askAbout);
        decoItemList = [.. (ItemResources.instance?.GetItems(InteriorImageManager.Kind) ?? []).OrderBy(item => item.id)];
        Buttons.IsActive = emptyMessage.IsActive = decoItemList.Count == 0;
        emptyMessage.Text = hasPlaced
            ? "置物は ぜんぶ 置いてあります。\nコンテストや ミッションで また もらえます。"
            : "置物は まだ ありません。\nコンテストや ミッションで もらえます。";
        itemList.IsActive = decoItemList.Count > 0;
        pager.IsActive = pageMax > 1;
        SetPage(0);
    }

    private void OnPageNext() => SetPage(page + 1);

    private void OnPageBack() => SetPage(page - 1);

    private void SetPage(int wanted)
    {
        page = (wanted + pageMax) % pageMax;
        pageText.Text = $"{page + 1} / {pageMax}";

        for (var i = 0; i < PageSize; i++)
            buttons[i].SetData(decoItemList.ElementAtOrDefault((page * PageSize) + i), nowItemId);
    }

    private void Decide(int itemId) => CloseThen(() => decided?.Invoke(itemId));

    private void AskAbout(int itemId) => CloseThen(() => askedAbout?.Invoke(itemId));
}
