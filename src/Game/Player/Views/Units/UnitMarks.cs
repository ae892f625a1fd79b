/*
 * Lays small marks over a unit's cell and switches them by changing texts, sources and alpha, so
 * the nodes are built once and reused. Show reads a unit's state and sets all four properties;
 * Clear puts them back for an empty cell. The news mark takes one of two forms, depending on
 * NewPicture, and the prize badge takes its place from the news badge.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>What hangs on the edge of a unit's cell: its flag, the badge for news, and the lock.</summary>
public sealed class UnitMarks : Node
{
    private readonly Sprite flag;
    private readonly Label flagText;
    private readonly Sprite padlock;
    private readonly Badge news;
    private readonly Sprite newsPicture;
    private readonly Badge prize;

    public UnitMarks() => Children =
    [
        flag = new Sprite("cell_flag")
        {
            Anchor = Corner.TopLeft,
            Position = new(33, -8),
            Children = [flagText = new Label("", TextStyles.Small.In(Color.White))],
        },
        padlock = new Sprite("icon_lock") { Anchor = Corner.Right, Position = new(-13, -12), Size = new(36) },
        prize = new Badge(),
        news = new Badge { Position = new(-12, -10), Size = new(38) },
        newsPicture = new Sprite { Anchor = Corner.TopRight, Position = new(-14, -12), Size = new(54), Fit = Fit.Inside },
    ];

    /// <summary>
    /// Show sets this from FlagOf, which doesn't return FirstTime, so a caller who wants "NEW" must
    /// set it after Show.
    /// </summary>
    public UnitFlag Flag
    {
        get;
        set
        {
            field = value;
            flag.Alpha = value == UnitFlag.None ? 0 : 1;

            (flagText.Text, flag.Tint) = value switch
            {
                UnitFlag.Partner => ("お供", Palette.Red),
                UnitFlag.Sub1 => ("控え1", Palette.Indigo),
                UnitFlag.Sub2 => ("控え2", Palette.Indigo),
                UnitFlag.FirstTime => ("NEW", Palette.Red),
                _ => ("", Color.White),
            };
        }
    }

    /// <summary>The player hasn't looked at it yet.</summary>
    public bool IsNew
    {
        get;
        set
        {
            // Stored first, because PlacePrize reads IsNew back.
            field = value;
            // With a NewPicture the letter stays empty and the picture shows instead. Changing
            // NewPicture later has no effect until IsNew is set again.
            news.Text = value && NewPicture is null ? "N" : "";
            newsPicture.Source = value ? NewPicture : null;
            PlacePrize();
        }
    }

    /// <summary>A picture that stands for the "N"; set it before the unit is shown.</summary>
    public string? NewPicture { get; set; }

    /// <summary>A mission's prize waits to be claimed.</summary>
    public bool HasPrize
    {
        get => prize.Text.Length > 0;
        set => prize.Text = value ? "!" : "";
    }

    public bool IsProtected
    {
        get => padlock.Alpha > 0;
        set => padlock.Alpha = value ? 1 : 0;
    }

    public void Show(UnitBubbleData unit)
    {
        Flag = FlagOf(unit.getUnitBubbleID());
        IsNew = unit.getNewFlag();
        HasPrize = unit.IsMissionNoGetPrice();
        IsProtected = unit.IsProtected;
    }

    public void Clear()
    {
        Flag = UnitFlag.None;
        IsNew = HasPrize = IsProtected = false;
    }

    /// <summary>
    /// Compares ids from the top, so a unit that matched several places would get the first flag.
    /// Without UnitResources there is no flag.
    /// </summary>
    private static UnitFlag FlagOf(long uniqueId) => UnitResources.instance switch
    {
        { } units when units.getLikeData() == uniqueId => UnitFlag.Partner,
        { } units when units.getSub1Data() == uniqueId => UnitFlag.Sub1,
        { } units when units.getSub2Data() == uniqueId => UnitFlag.Sub2,
        _ => UnitFlag.None,
    };

    // With both badges, this one steps down.
    private void PlacePrize() => (prize.Position, prize.Size) = (news.Position - new Vector2(0, IsNew ? 34 : 0), news.Size);
}
