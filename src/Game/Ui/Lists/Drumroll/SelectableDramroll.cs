using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// A carousel without an end: a few cells side by side show the ids from 0 to <see cref="arrayMax"/> - 1, round and round.
/// The one in the middle is the selected one. Its own size is where it can be grabbed; it doesn't clip its cells.
/// </summary>
public sealed partial class SelectableDramroll : Node
{
    private const int UsualViewCount = 5;

    private readonly Func<ListItemBase> originItem;
    private readonly Node viewPort;
    private readonly List<ListItemBase> items = [];
    private bool isScrolleObjectOnly;

    /// <param name="originItem">Makes a new cell, with its size.</param>
    public SelectableDramroll(Func<ListItemBase> originItem)
    {
        this.originItem = originItem;
        viewPort = Add(new Node { Name = "viewPort" });
        Listen(Touch, OnPointerDown, OnDrag, OnPointerUp);
    }

    public Vector2 selectedScale { get; init; } = Vector2.One;

    /// <summary>The scale of a cell that is one place or more from the middle.</summary>
    public Vector2 nonSelectScale { get; init; } = Vector2.One;

    /// <summary>The scale of far cells; see <see cref="SetConditionOtherItem"/>.</summary>
    public Vector2 OtherScale { get; init; } = Vector2.One;

    /// <summary>How many cells can be seen; an even number counts as the next one. A spare cell is made for each end.</summary>
    public int viewCount { get; set; } = UsualViewCount;

    /// <summary>How many ids there are. Set it before <see cref="Initialized"/>.</summary>
    public int arrayMax { get; set; } = 30;

    /// <summary>The gap between two cells.</summary>
    public float border { get; init; } = 10;

    public Color nonCenterColor { get; init; } = Color.Black;

    public Color OtherColor { get; init; } = Color.Black;

    /// <summary>The part of a cell that a stroke must cross to bring the next one to the middle; no more than a half.</summary>
    public float TurnShare { get; init; } = 0.5f;

    public bool initOnAwake { get; init; }

    public SelectableDramrollSynchro? synchro { get; init; }

    public PageControll? pageCtrl { get; init; }

    /// <summary>The cells by their slots. They are a ring: the next slot stands to the right, and the first follows the last.</summary>
    public IReadOnlyList<ListItemBase> listItems => items;

    /// <summary>From the middle of a cell to the middle of the next.</summary>
    public float space { get; private set; }

    public bool isInit { get; private set; }

    public bool isDrag { get; set; }

    /// <summary>The roll glides onto a cell.</summary>
    public bool isAuto { get; set; }

    public bool isMove => isDrag || isAuto;

    /// <summary>The last selection came from a tap or a step, not from a drag.</summary>
    public bool isClickOnly { get; set; } = true;

    /// <summary>Lays the cells out round an id, without <see cref="onSelect"/>. A roll without ids stays as it is.</summary>
    public void Initialized(int startId)
    {
        if (arrayMax < 1)
            return;

        StopSnap();
        viewPort.Position = Vector2.Zero;

        if (items.Count == 0)
            MakeItems();

        space = (items[0].Size.X * Math.Max(selectedScale.X, nonSelectScale.X)) + border;
        selectedId = startId;

        foreach (var item in items)
        {
            var fromMiddle = item.arrayId - (items.Count / 2);
            item.Position = new(fromMiddle * space, 0);
            item.OnUpdateId(Wrap(startId + fromMiddle, arrayMax));
        }

        pageCtrl?.pageCount = arrayMax;
        pageCtrl?.page = startId;
        OnConditionItem();
        isInit = true;
    }

    /// <summary>Throws the cells away and builds the usual number of them anew, round id 0.</summary>
    public void UpdateALLItem()
    {
        isInit = false;

        foreach (var item in items)
        {
            item.IsActive = false;
            item.Destroy();
        }

        items.Clear();
        viewCount = UsualViewCount;
        Initialized(0);
    }

    /// <summary>The slot of the cell nearest the middle; 0 before the roll is built.</summary>
    public int GetCenterItem()
    {
        var best = 0;

        for (var slot = 1; slot < items.Count; slot++)
        {
            if (Math.Abs(PlaceOf(items[slot])) < Math.Abs(PlaceOf(items[best])))
                best = slot;
        }

        return best;
    }

    /// <summary>The ids to the left and to the right of the middle one.</summary>
    public (int Before, int After) GetNextItem()
    {
        var id = items[GetCenterItem()].id;
        return (Wrap(id - 1, arrayMax), Wrap(id + 1, arrayMax));
    }

    /// <summary>For a cell to call when it is neither in the middle nor beside it: gives it the look of a far one.</summary>
    public void SetConditionOtherItem(ListItemBase item) => Shade(item, (2 * space) - (border * item.Scale.X), OtherScale, OtherColor);

    public void OnPointerDown(Pointer pointer) => isScrolleObjectOnly = true;

    public void OnDrag(Pointer pointer)
    {
        if (isAuto || !isInit || !isScrolleObjectOnly)
            return;

        if (!isDrag)
        {
            UiSound.Play(UiSound.Scroll);
            isClickOnly = false;
        }

        isDrag = true;
        isUnitCheck = false;
        var way = ToLocal(pointer.Place).X - ToLocal(pointer.Place - pointer.Travel).X;

        // A finger that only slips up or down keeps its direction.
        if (way != 0)
            isRightward = way > 0;

        OnMoveItem(way);
    }

    public void OnPointerUp(Pointer? pointer = null)
    {
        if (isDrag && isInit)
        {
            var centre = items[GetCenterItem()];
            var isShortStroke = centre.id == selectedId && Math.Abs(PlaceOf(centre)) > TurnShare * space;
            Select(isShortStroke && TurnShare < 0.5f ? ItemAt(centre.arrayId - Math.Sign(PlaceOf(centre))) : centre);
            synchro?.OnMoveEnd(this);
        }

        isDrag = isScrolleObjectOnly = false;
    }

    /// <summary>Begins a drag without a finger; <see cref="MovePosOffset"/> moves it and <see cref="OnPointerUp"/> ends it.</summary>
    public void SemiAuto() => isDrag = true;

    /// <summary>Moves the roll to the right by so many cells.</summary>
    public void MovePosOffset(float offset)
    {
        if (isInit)
            OnMoveItem(offset * space);
    }

    public override void Update(float seconds)
    {
        // A press that was no drag ends unheard, and so does one on a cell that has hidden itself since.
        if (isScrolleObjectOnly && !World!.Input.Pointer.IsDown)
            OnPointerUp();
    }

    protected override void OnCreated()
    {
        synchro?.AddDramroll(this);

        if (initOnAwake)
            Initialized(0);
    }

    private static void Listen(Touch touch, Action<Pointer> down, Action<Pointer> drag, Action<Pointer> up)
    {
        touch.TakesDrag = static way => Math.Abs(way.X) >= Math.Abs(way.Y);
        touch.Grabbed += down;
        touch.Dragged += drag;
        touch.DragEnded += up;
    }

    private static int Wrap(int number, int count) => ((number % count) + count) % count;

    private void MakeItems()
    {
        for (var slot = 0; slot < (viewCount | 1) + 2; slot++)
        {
            var item = originItem();
            item.SetArrayId(slot);
            item.parent = this;
            Listen(item.Touch, item.OnPointerDown, item.OnDrag, item.OnPointerUp);
            item.Touch.Clicked += _ => OnSelect(item);
            items.Add(viewPort.Add(item));
        }
    }

    /// <summary>How far a cell stands to the right of the middle.</summary>
    private float PlaceOf(ListItemBase item) => viewPort.Position.X + item.Position.X;

    private void OnMoveItem(float way)
    {
        viewPort.Position += new Vector2(way, 0);
        synchro?.OnMove(this, way / space);
        OnConditionItem();
    }

    /// <summary>Brings cells that have left at one end back at the other, and gives each the look of its place.</summary>
    private void OnConditionItem()
    {
        var ring = items.Count * space;
        var bound = (ring + space) / 2;

        foreach (var item in items)
        {
            var place = PlaceOf(item);
            var rounds = Math.Abs(place) > bound ? -Math.Sign(place) * (int)MathF.Ceiling((Math.Abs(place) - bound) / ring) : 0;

            if (rounds != 0)
            {
                item.Position += new Vector2(rounds * ring, 0);
                item.OnUpdateId(Wrap(item.id + (rounds * items.Count), arrayMax));
            }

            Shade(item, space, nonSelectScale, nonCenterColor);
        }

        var centre = GetCenterItem();

        foreach (var item in items)
        {
            if (item.arrayId == centre)
                item.OnCenter();
            else
                item.OnNotCenter();
        }
    }

    private void Shade(ListItemBase item, float reach, Vector2 farScale, Color farColour)
    {
        var share = Math.Min(Math.Abs(PlaceOf(item)) / reach, 1);
        item.Scale = Vector2.Lerp(selectedScale, farScale, share);
        item.SetColor(Color.Lerp(Color.White, farColour, share));
    }
}
