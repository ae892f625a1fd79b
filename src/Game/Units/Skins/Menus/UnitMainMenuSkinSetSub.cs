/*
 * Lists the skins of one part in pages and lets the player mark one before accepting it. The mark,
 * selectId, is a draft: taps, reset and chance change only that, OnButtonOk copies it into the
 * shared outfit, and going back by the title drops it. Sorting reorders the list in UnitVartial,
 * which then calls OnSort to redraw the cells and labels. The part has to be set in UnitVartial
 * before this menu opens, since the title, the list and the first mark all depend on it.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The skins for one part, page by page. The one with the edge becomes the choice only when the player agrees.</summary>
[Template("Prefab/Unit/Menu/Unit_22_Skin_Set_Sub")]
public sealed class UnitMainMenuSkinSetSub : UnitMainMenuBase
{
    private readonly PageListView pageList;
    private readonly Node pageButtons;
    private readonly GameButton sortButton;
    private readonly GameButton orderButton;
    private readonly TitleBar title;

    public UnitMainMenuSkinSetSub()
    {
        isViewFotter = false;
        // Made ahead of the list because they are used twice: the list takes them as its page
        // buttons, and pageButtons hides them together.
        var left = new IconButton("arrow_left") { Name = "previous", Position = new(-338, 0) };
        var right = new IconButton("arrow_right") { Name = "next", Position = new(338, 0) };
        pageList = new PageListView(() => new UnitListSkinItem(this))
        {
            Size = new(700, 820),
            gridXCount = 2,
            gridYCount = 2,
            borderX = 20,
            borderY = 20,
            btnLeft = left,
            btnRight = right,
        };
        Children =
        [
            new Sprite("sheet")
            {
                Anchor = Corner.Top,
                Position = new(0, -558),
                Size = new(730, 908),
                Children =
                [
                    sortButton = new GameButton("", ButtonTone.Indigo, OnButtonSortSetting) { Name = "sort", Size = new(240, 66) }
                        .At(144, 50),
                    orderButton = new GameButton("", ButtonTone.Cream, OnButtonSortChange) { Name = "reverse", Size = new(150, 66) }
                        .At(348, 50),
                    pageList.At(365, 486),
                    pageButtons = new Node { Children = [left, right] }.At(365, 486),
                ],
            },
            new SkinTools(OnReset, OnRandom) { Anchor = Corner.Top, Position = new(0, -1060) },
            new ActionBar("決定", OnButtonOk) { Hint = "仲間に なった すがたが ここに ならびます" },
            title = new TitleBar("", GoBack),
        ];
    }

    /// <summary>0 stands for each unit's own skin; then no cell has the edge.</summary>
    public int selectId { get; private set; }

    private static Skin_Parts parts => UnitVartial.select_skin_parts;

    public override IEnumerator IEOnLoading()
    {
        title.Title = parts switch
        {
            Skin_Parts.Main => "-- 立ち絵一覧 --",
            Skin_Parts.Bubble => "-- バブル一覧 --",
            Skin_Parts.Cutin => "-- スキルカットイン一覧 --",
            _ => "-- SD一覧 --",
        };
        // Comes before Initialize so that the first page is filled in the right order. The sort
        // calls back only if act_skin_sort is set, so the labels are written by ShowOrder below.
        UnitVartial.ExcuteSkinSort();
        selectId = UnitVartial.select_skin_ids[parts];
        // Rounds up: at 4 cells a page, 9 skins give (9 + 3) / 4 = 3 pages and 8 give 2. No skins
        // would give 0, so the count is raised to 1.
        pageList.pageCount = Math.Max((UnitVartial.GetCurrentSkinCount() + pageList.onePageItemCount - 1) / pageList.onePageItemCount, 1);
        pageButtons.IsActive = pageList.pageCount > 1;
        pageList.Initialize(0);
        ShowOrder();
        yield break;
    }

    public void OnSelect(UnitListSkinItem cell)
    {
        // A cell that holds no skin ignores the tap and makes no sound.
        if (cell.Entry is not { } skin)
            return;

        UiSound.Play(UiSound.Button);
        // Cleared before Select, so that its redraw already finds the skin no longer new.
        skin.IsNew = false;
        Select(skin.Id);
    }

    // A sort popup that was cancelled leaves the callback set, and with it this whole scene in memory.
    protected override void OnDisabled() => UnitVartial.act_skin_sort = null;

    private static void GoBack() => Open(SceneInitializeUnit.MenuIndex.Unit_21_Skin_Set_Main);

    private void Select(int skin)
    {
        // Set before the cells are updated, since they are given this menu and its selectId tells
        // which one has the edge.
        selectId = skin;
        pageList.ExcuteUpdateItems();
    }

    private void OnReset() => Select(0);

    /// <summary>
    /// Draws from all skins of the part, not just the page in view, and can hit the one already
    /// marked.
    /// </summary>
    private void OnRandom(Random random) => Select(UnitVartial.GetRandomSkinId(parts, random));

    private void OnButtonOk()
    {
        // Replaces this part and leaves the other three alone. Choose counts as an edit even when
        // the skin is the same, so leaving the dressing menu will then write the outfit.
        UnitVartial.Choose(UnitVartial.select_skin_ids.With(parts, selectId));
        GoBack();
    }

    private void OnButtonSortSetting()
    {
        // Has to be set anew for each sort, because ExcuteSkinSort clears the callback as it runs
        // it.
        UnitVartial.act_skin_sort = OnSort;
        PopupManager.Show<PopupUnitSkinSort>();
    }

    private void OnButtonSortChange()
    {
        // Flipped before the sort, whose comparers take their sign from it.
        UnitVartial.select_skin_sort_down = !UnitVartial.select_skin_sort_down;
        UnitVartial.act_skin_sort = OnSort;
        UnitVartial.ExcuteSkinSort();
    }

    private void OnSort()
    {
        pageList.ExcuteUpdateItems();
        ShowOrder();
    }

    private void ShowOrder()
    {
        sortButton.Text = PopupUnitSkinSort.NameOf(UnitVartial.select_skin_sort);
        orderButton.Text = UnitVartial.getOrderText(UnitVartial.select_skin_sort_down ? 0 : 1);
    }
}
