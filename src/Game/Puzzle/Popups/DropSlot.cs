using System.Globalization;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>One dropped item, with its name. Flower cards glow, and tell their name a moment later.</summary>
public sealed class DropSlot : Node
{
    public static readonly Vector2 Face = new(148, 182);

    private readonly Node? hanafudaNameFrame;

    public DropSlot(DropItem drop)
    {
        IsCard = drop.itemType == ItemResources.Type.Hanahuda;
        var name = ItemResources.GetItemName(drop.itemType, drop.itemId) ?? "";
        Size = Face;

        // The glow of a chosen slot lies outside its edge.
        Add(new Sprite(IsCard ? "slot_chosen" : "slot") { Size = Face + new Vector2(IsCard ? 32 : 0) });
        var icon = Add(new Sprite
        {
            Name = "ItemIcon",
            Position = new(0, IsCard ? 26 : 20),
            Size = IsCard ? new(82, 112) : new(104),
            Fit = Fit.Inside,
        });
        DropRow.ShowPicture(icon, drop);
        Add(new CountTag(string.Create(CultureInfo.InvariantCulture, $"x{drop.itemNum}")) { Position = new(68, IsCard ? -14 : -26) });

        if (!IsCard)
        {
            Add(new ThingName(126) { Name = "ItemName", Position = new(0, -64) }).Show(name);
            return;
        }

        hanafudaNameFrame = Add(new Sprite("plate_small")
        {
            Name = "hanafudaNameFrame",
            Position = new(0, -60),
            Size = new(140, 54),
            Tint = Palette.Violet,
            Children = [new Label($"{name}\n獲得", TextStyles.Small.In(Color.White)) { Size = new(130, 50), LineSpacing = 1.2f }],
        });
        hanafudaNameFrame.IsActive = false;
    }

    public bool IsCard { get; }

    public void ShowName()
    {
        if (hanafudaNameFrame is { } frame)
            frame.IsActive = true;
    }

    /// <summary>Takes its place with a small bounce; later ones push it aside.</summary>
    public void Settle(Vector2 place, float scale)
    {
        if (Position == place)
            return;

        Position = place;
        this.StopMotions();
        this.Change(0.25f, share => Scale = new Vector2(scale * (1 + (0.15f * Ease.Wave(share)))));
    }
}
