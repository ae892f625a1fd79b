using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The dropped items. Each shows itself in the middle before it takes its place.</summary>
public sealed class DropRow : Node
{
    private const float CellWidth = 158;
    private const int Places = 4;
    private const float PresentTime = 0.85f;

    private readonly List<DropSlot> slots = [];
    private readonly Node showcase;
    private readonly Sprite glow;
    private readonly Sprite picture;

    public DropRow()
    {
        Children =
        [
            .. Enumerable.Range(0, Places)
                .Select(place => new Sprite("slot_empty") { Position = PlaceOf(place, 1), Size = DropSlot.Face, Alpha = 0.5f }),
            new Chip("もらったもの") { Position = new(-239, 119) },
            showcase = new Node
            {
                Name = "presented",
                Order = 1,
                Position = new(0, 10),
                IsActive = false,
                Children =
                [
                    glow = new Sprite("soft_light") { Size = new(440, 440), Tint = Palette.Gold, IsLight = true },
                    picture = new Sprite { Size = new(200, 220), Fit = Fit.Inside },
                ],
            },
        ];
    }

    public void Clear()
    {
        foreach (var slot in slots)
            slot.Destroy();

        slots.Clear();
        showcase.IsActive = false;
    }

    /// <summary>Shows an item in large; cards turn round as they come.</summary>
    public IEnumerator Present(DropItem drop, Func<bool> isSkipped)
    {
        ShowPicture(picture, drop);
        showcase.IsActive = true;
        var isCard = drop.itemType == ItemResources.Type.Hanahuda;

        for (var time = 0f; time < PresentTime && !isSkipped(); time += GameTime.Step)
        {
            var come = Ease.OutBack(Math.Min(1, time / 0.3f));
            picture.Scale = new Vector2(isCard ? come * MathF.Cos(MathF.Min(1, time / 0.45f) * MathF.Tau) : come, come);
            glow.Alpha = Ease.Wave(time / PresentTime);
            yield return null;
        }

        showcase.IsActive = false;
    }

    public DropSlot Put(DropItem drop)
    {
        var slot = Add(new DropSlot(drop));
        slots.Add(slot);

        // More items than places stand closer together.
        var shrink = Math.Min(1, (float)Places / slots.Count);

        for (var i = 0; i < slots.Count; i++)
            slots[i].Settle(PlaceOf(i, shrink), shrink);

        return slot;
    }

    internal static void ShowPicture(Sprite sprite, DropItem drop)
        => ItemResources.instance?.GetItemSprite(LatePicture.For(sprite), drop.itemType, drop.itemId, isLarge: false);

    private static Vector2 PlaceOf(int place, float shrink) => new(((place + 0.5f) * shrink - (Places / 2f)) * CellWidth, 0);
}
