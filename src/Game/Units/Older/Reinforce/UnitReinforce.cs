/*
 * Lays out the level-up screen and governs its lifetime. Each enabling runs close, init and
 * ShowPage(0): close empties the last build, init picks the unit, and setData builds bars, slots
 * and grid. The choice is kept in useItemData, from which ShowSelection derives the training plan,
 * the prices, the filled slots and the state of the buttons. Sorting and confirming open popups of
 * their own.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The older level-up screen: the unit, up to eight chosen materials, their price, and two ways to choose them.</summary>
public sealed partial class UnitReinforce : Singleton<UnitReinforce>
{
    private const int Width = 640;
    private const float SELECT_ITEM_SCALE = 0.8f;

    private readonly Sprite unitImage;
    private readonly Label unitNameText;
    private readonly UnitRareImage rareIcon;
    private readonly Label unitCountText;
    private readonly Label payText;
    private readonly Label moneyText;
    private readonly Label consumptionText;
    private readonly Node selectArea;
    private readonly ChoiceRow tabs;
    private readonly UnitItemList kindPage;
    private readonly Node gridPage;
    private readonly ScrollView scroll;
    private readonly GameButton sortButton;
    private readonly GameButton confirmButton;
    private readonly List<UnitReinforceItemData> selectItemDataList = [];
    /// <summary>
    /// Null until init has run; ListMaterials and ShowSelection read it without a check.
    /// </summary>
    private UnitBubbleData nowUnit = null!;
    /// <summary>
    /// True from setData until close, to keep the contents from being built twice.
    /// </summary>
    private bool createJob;

    public UnitReinforce()
    {
        Size = new(Width, 1080);
        // Two rows of 160 are in view; further ones scroll.
        scroll = new ScrollView { Size = new(Width, 2 * DEF_DISTANCE_SIZE) }.At(320, 240);

        gridPage = new Node
        {
            Size = UnitItemList.PageSize,
            Children =
            [
                sortButton = new GameButton("", ButtonTone.Indigo, buttonClickSort) { Name = "sort", Size = new(260, 64) }.At(500, 38),
                scroll,
                new GameScrollbar(scroll.Size.Y) { View = scroll }.At(Width, 240),
                new GameButton("もとに もどす", ButtonTone.Cream, clearSelectItemList) { Size = new(204, 84) }.At(104, 486),
                new GameButton("おまかせ", ButtonTone.Jade, selectAutoItem) { Size = new(204, 84) }.At(320, 486),
                confirmButton = new GameButton("強化する", ButtonTone.Red, buttonClickConfirm) { Size = new(204, 84) }.At(536, 486),
            ],
        };

        // kindPage and gridPage take the same place, and ShowPage activates one of them. The
        // callback given to kindPage leads to the grid.
        Children =
        [
            new Sprite("slot") { Size = new(124), Children = [unitImage = new Sprite { Size = new(104) }] }.At(66, 64),
            unitNameText = Placing.Text("", TextStyles.Large, 146, 38, 490),
            rareIcon = new UnitRareImage(32) { Pivot = Corner.Left }.At(146, 92),
            unitCountText = new Label("", TextStyles.Note) { Pivot = Corner.Right }.At(Width - 6, 92),
            Bars = new UnitBars(Width, showsBefore: true).At(320, 210),
            new Sprite("slot") { Size = new(Width, 96), Children = [selectArea = new Node { Scale = new(0.66f) }] }.At(320, 342),
            tabs = new ChoiceRow(["種類べつ", "いちらん"], Width, 66) { Chosen = ShowPage }.At(320, 510),
            gridPage.At(320, 814),
            kindPage = new UnitItemList(this, () => ShowPage(1)).At(320, 814),
        ];

        (moneyText, payText, consumptionText) = (AddAmount("所持", 0), AddAmount("費用", 1), AddAmount("のこり", 2));
    }

    public UnitBars Bars { get; }

    /// <summary>
    /// Can be static because the popup finds the screen through UnitReinforce.instance.
    /// </summary>
    public static void buttonClickSort() => PopupManager.Show<PopupUnitItemSort>();

    /// <summary>Shows the item that <see cref="UnitVartial.selectItemNumber"/> names.</summary>
    public static void buttonClickItemDetail() => PopupManager.Show<PopupUnitItemDetail>();

    public void buttonClickConfirm()
    {
        // ShowSelection disables the button when nothing is chosen; this check holds for other
        // callers too.
        if (useItemData.Count > 0)
            PopupManager.Show<PopupUnitReinforceConfirmOld>();
    }

    /// <summary>Builds the screen for the selected unit.</summary>
    public void init()
    {
        // Comes before setData, which draws this unit and picks materials by its rarity. It throws
        // when the player has no unit at all.
        nowUnit = OlderScreens.Unit;
        setData();
        unitCountText.Text = $"所持数　{UnitResources.getUserUnitData().Count} / {UserData.unit_capacity}";
        moneyText.Text = $"{UserData.currency_game:#,0}";
    }

    /// <summary>Builds bars, grid and slots; a second time only after <see cref="close"/>.</summary>
    public void setData()
    {
        // A second pass would add eight more slots and list each stack twice.
        if (createJob)
            return;

        createJob = true;
        nowUnit.SetSpriteCutin_1st(unitImage);
        unitNameText.Text = nowUnit.getUnitName();
        rareIcon.setImage(nowUnit.getUnitRare());
        Bars.Show(nowUnit);

        for (var slot = 0; slot < MAX_SELECT_ITEM; slot++)
        {
            // Slots stand 118 apart about the middle, from -3.5 * 118 = -413 to 413. The area's
            // scale of 0.66 brings that to about 273 on either side, inside the strip of 640.
            selectItemDataList.Add(selectArea.Add(new UnitReinforceItemData
            {
                Position = new((slot - ((MAX_SELECT_ITEM - 1) / 2f)) * 118, 0),
                Scale = new(SELECT_ITEM_SCALE),
                IsTouchable = false,
            }));
        }

        // Cells and records must exist before sortData deals them out, and the slots above before
        // the ShowSelection that ends it.
        ListMaterials();
        updateSortTextInfo();
        sortData();
    }

    /// <summary>
    /// Undoes setData: the nodes are destroyed along with the lists that refer to them, and
    /// createJob allows a new build. The chosen pieces go too, while order, direction and filter
    /// stay as they were set.
    /// </summary>
    public void close()
    {
        scroll.Content.DestroyChildren();
        selectArea.DestroyChildren();
        itemDataList.Clear();
        selectItemDataList.Clear();
        itemManagerList.Clear();
        useItemData.Clear();
        createJob = false;
    }

    // Unit and stock may have changed since the screen was last shown.
    protected override void OnEnabled()
    {
        // Has to come first, since setData returns at once while createJob is still true.
        close();
        init();
        ShowPage(0);
    }

    /// <summary>
    /// The columns stand at X 106, 320 and 534, each with its caption over the number. Only the
    /// number's label is returned, as the caption keeps its text.
    /// </summary>
    private Label AddAmount(string caption, int column)
    {
        Add(new Label(caption, TextStyles.Caption).At(106 + (column * 214), 412));
        return Add(new Label("", TextStyles.Number).At(106 + (column * 214), 446));
    }

    private void ShowPage(int page)
    {
        // Page 0 is kindPage and page 1 gridPage, in the order of the tab words. The tab is set
        // here too, because OnEnabled and kindPage change the page without a tap on it.
        tabs.SelectOnly(page);
        (kindPage.IsActive, gridPage.IsActive) = (page == 0, page == 1);
    }
}
