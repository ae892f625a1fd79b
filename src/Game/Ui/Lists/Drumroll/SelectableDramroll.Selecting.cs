using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Taps, steps, and the glide onto the selected cell.</summary>
public sealed partial class SelectableDramroll
{
    private int selectedId;
    private Tween? snap;

    public Easing easeType { get; set; } = Ease.OutBounce;

    public float easeTime { get; set; } = 0.2f;

    /// <summary>Told of each selection, also when the id stays the same.</summary>
    public Action<int>? onSelect { get; set; }

    /// <summary>The slot that the next <see cref="currentId"/> glides onto; -1 to find it by its id.</summary>
    public int criticalId { get; set; } = -1;

    /// <summary>The selected id. Setting it glides there, the shorter way.</summary>
    public int currentId
    {
        get => selectedId;
        set
        {
            selectedId = value;
            pageCtrl?.page = value;
            var way = isInit ? WayTo(value) : null;
            criticalId = -1;

            if (way is not null)
                Snap(way.Value);

            if (!isClickOnly && !isUnitCheck)
                GoToNextUnitItem(null);

            onSelect?.Invoke(selectedId);
        }
    }

    /// <summary>What a tap on a cell does; the roll binds it itself. A roll that moves takes no taps.</summary>
    public void OnSelect(ListItemBase item)
    {
        if (isMove || !isInit)
            return;

        isClickOnly = true;
        var steps = (int)MathF.Round(PlaceOf(item) / space);

        if (isUnit)
        {
            isRightward = steps > 0;
            GoToNextUnitItem(item);
            return;
        }

        Select(item);
        synchro?.OnMoveCritical(this, steps);
    }

    /// <summary>Selects the cell in a slot; slots beyond the ends go round.</summary>
    public void OnSelect(int arrayId)
    {
        if (isInit)
            OnSelect(ItemAt(arrayId));
    }

    public void OnSelectLeft(bool isPlaySound) => StepOn(-1, isPlaySound);

    public void OnSelectRight(bool isPlaySound) => StepOn(1, isPlaySound);

    public void SetPos(float posX)
    {
        if (!isInit)
            return;

        viewPort.Position = new(posX, 0);
        OnConditionItem();
    }

    public void ItOnComplete() => isAuto = false;

    private ListItemBase ItemAt(int slot) => items[Wrap(slot, items.Count)];

    private void Select(ListItemBase item)
    {
        criticalId = item.arrayId;
        currentId = item.id;
    }

    private void StepOn(int side, bool isPlaySound)
    {
        if (isMove || !isInit)
            return;

        isClickOnly = true;

        // By slot, not by id: with one or two ids, both neighbours show the same.
        var neighbour = ItemAt(GetCenterItem() + side);

        if (isUnit && arrayMax == FewestUnitIds)
        {
            isRightward = side > 0;
            GoToNextUnitItem(neighbour);
            isUnitCheck = false;
        }
        else
        {
            Select(neighbour);
        }

        if (isPlaySound)
            UiSound.Play(UiSound.Scroll);
    }

    /// <summary>How far the roll must move to the right to have an id in the middle; none for an id that it doesn't have.</summary>
    private float? WayTo(int id)
    {
        if (criticalId >= 0)
            return -PlaceOf(ItemAt(criticalId));

        var centre = GetCenterItem();

        for (var step = 1; step <= items.Count; step++)
        {
            if (ItemAt(centre - step).id == id)
                return -PlaceOf(ItemAt(centre - step));

            if (ItemAt(centre + step).id == id)
                return -PlaceOf(ItemAt(centre + step));
        }

        if (id < 0 || id >= arrayMax)
            return null;

        var down = Wrap(items[centre].id - id, arrayMax);
        var up = arrayMax - down;
        return -PlaceOf(items[centre]) + ((down <= up ? down : -up) * space);
    }

    private void Snap(float way)
    {
        StopSnap();
        var start = viewPort.Position.X;

        if (World is null)
        {
            SetPos(start + way);
            return;
        }

        isAuto = true;
        snap = this.Change(easeTime, share => SetPos(start + (way * share)), easeType).Then(ItOnComplete);
    }

    private void StopSnap()
    {
        snap?.Stop();
        isAuto = false;
    }
}
