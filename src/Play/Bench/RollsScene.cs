/*
 * Lays out three drum rolls and a paged grid to be tried by hand. Build runs once the page's start
 * coroutine does, and places each view by its distance from the top edge. Roll gives the drum
 * rolls their common settings, while the nested cell classes decide what an id looks like and how
 * a cell changes in the centre.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>Drum rolls, alone and coupled, and the page list with its buttons and scrollbar.</summary>
[Scene("Rolls")]
public sealed class RollsScene : TablePage
{
    /// <summary>
    /// Shared by the page count and the cells, which have to agree: (29 / 8) + 1 = 4 pages, of
    /// which the last holds 5 things.
    /// </summary>
    private const int Things = 29;

    protected override void Build()
    {
        // Made ahead of the banners, because the roll takes its dots when it is built.
        var dots = Place(new PageControll("dot", "dot_on") { space = new(10, 0) }, 0, 250);
        var banners = Place(Roll(() => new Banner(), 200, ids: 6, dots: dots), 0, 125);
        Place(new IconButton("arrow_left", () => banners.OnSelectLeft(true)) { Name = "left" }, -325, 125);
        Place(new IconButton("arrow_right", () => banners.OnSelectRight(true)) { Name = "right" }, 325, 125);

        // Handing the same object to both rolls is what couples them, though one has 60 ids and
        // the other 8.
        var synchro = new SelectableDramrollSynchro();
        var heard = Place(new Label("No.1", TextStyles.BodyOutlined), 0, 690);
        // Ids count from zero and labels from one, so id 4 reads No.5. Place returns the roll
        // itself, which lets the handler be set on it.
        Place(Roll(() => new UnitItem(190), 200, ids: 60, synchro), 0, 400).onSelect = id => heard.Text = $"No.{id + 1}";
        Place(Roll(() => new UnitItem(140), 150, ids: 8, synchro), 0, 585);

        Place(new Sprite("sheet") { Size = new(722, 570) }, 0, 1020);
        // The scrollbar and arrows are placed while this initializer runs, so they join the page
        // before the list does.
        var pages = Place(new PageListView(() => new ThingItem())
        {
            Size = new(600, 380),
            gridYCount = 2,
            pageCount = (Things / 8) + 1,
            scrollbar = Place(new GameScrollbar(400, isVertical: false), 0, 1225),
            btnLeft = Place(new IconButton("arrow_left") { Name = "back" }, -270, 1225),
            btnRight = Place(new IconButton("arrow_right") { Name = "next" }, 270, 1225),
        }, 0, 970);
        // Comes after the grid, page count and controls are set.
        pages.Initialize(0);
    }

    private static SelectableDramroll Roll(
        Func<ListItemBase> cell, float height, int ids, SelectableDramrollSynchro? synchro = null, PageControll? dots = null) => new(cell)
        {
            Size = new(750, height),
            arrayMax = ids,
            border = -8,
            nonSelectScale = new(0.78f),
            nonCenterColor = new(150, 135, 185),
            easeType = Ease.OutBack,
            easeTime = 0.3f,
            synchro = synchro,
            pageCtrl = dots,
            initOnAwake = true,
        };

    private T Place<T>(T node, float x, float fromTop)
        where T : Node
    {
        node.Anchor = Corner.Top;
        // Heights are given downwards but positions count upwards, hence the sign: 250 from the
        // top becomes -250.
        node.Position = new(x, -fromTop);
        return Add(node);
    }

    private sealed class Banner : ListItemBase
    {
        private readonly Sprite picture;

        /// <summary>
        /// The cell takes the size of its picture, so the sprite has to be made first.
        /// </summary>
        public Banner() => Size = (picture = Add(new Sprite("loading_back"))).Size;

        public override void SetColor(Color col) => picture.Tint = col;
    }

    private sealed class UnitItem : ListItemBase
    {
        private readonly UnitCell cell;

        public UnitItem(float size) => Size = (cell = Add(new UnitCell(size) { IsTouchable = false })).Size;

        public override void OnUpdate() => cell.Show(id + 1, $"No.{id + 1}");

        public override void OnCenter() => cell.IsDimmed = false;

        /// <summary>
        /// Dims the cell itself, where the banner tints its picture through SetColor.
        /// </summary>
        public override void OnNotCenter() => cell.IsDimmed = true;
    }

    private sealed class ThingItem : ListItemBase
    {
        private readonly ItemCell cell;

        public ThingItem() => cell = Add(new ItemCell(new(146, 176), hasName: true));

        public override void OnUpdate()
        {
            // The last page has room for ids up to 31; 29 to 31 are hidden. Activity is set both
            // ways, so a cell given a valid id again comes back.
            IsActive = id < Things;

            if (IsActive)
                cell.Show(PresentType.ItemPazzle, id + 1, id % 5);
        }
    }
}
