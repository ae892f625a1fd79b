/*
 * Translates a unit's experience into the level, bar fill and texts of a growth row. Begin puts
 * the row at the experience held before the gain, while Goal and the one-argument FillOf work from
 * the unit's present total. Cap limits the starting level and also decides when the bar counts as
 * full and the MAX label shows.
 */
using System.Globalization;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The partner's experience, up to the level that the unit can reach at present.</summary>
public sealed class UnitGrowth : GrowthRow
{
    private static readonly UnitLevelData unitlevelData = new();

    private readonly Sprite glass;
    private readonly Sprite iUnitIcon;
    private readonly UnitRareImage iUnitRare;
    private readonly Label iUnitExpMaxText;
    /// <summary>
    /// Null until Begin; Goal, Cap and FillOf all read it, so Begin has to come first.
    /// </summary>
    private UnitBubbleData unit = null!;

    public UnitGrowth()
        : base("green", "レベルアップ！")
    {
        Portrait.Add(glass = new Sprite { FillsParent = true });
        Portrait.Add(iUnitIcon = new Sprite { Size = new(76), Fit = Fit.Inside });
        Portrait.Add(iUnitRare = new UnitRareImage(22) { Position = new(0, -42) });
        iUnitExpMaxText = Add(new Label("MAX", TextStyles.SmallOutlined) { Position = new(260, -11) });
    }

    /// <summary>Nothing is left to gain.</summary>
    public bool IsAtCap => Level >= Cap;

    protected override string LevelFormat => "Lv.{0}";

    /// <summary>
    /// Comes from the unit's present experience, so the gain must already be in the unit.
    /// </summary>
    protected override int Goal => unitlevelData.getExptoLevel(unit.getUnitRare(), unit.getUnitExp(), 1);

    protected override int Cap => unit.GetUnitLevelMax();

    /// <summary>Shows the unit as it was with this experience.</summary>
    public void Begin(UnitBubbleData played, long expBefore)
    {
        unit = played;
        Restart(Math.Min(unitlevelData.getExptoLevel(unit.getUnitRare(), expBefore, 1), Cap));
        // Passes the old experience explicitly, because the override of FillOf would use the new
        // total.
        Progress = FillOf(Level, expBefore);
        iUnitExpMaxText.IsActive = IsAtCap;
        NameLabel.Text = unit.getUnitName();
        // With 900 before and 1250 now the note reads +350; it stays blank when the row starts at
        // the cap.
        Note.Text = IsAtCap ? "" : string.Create(CultureInfo.InvariantCulture, $"経験 +{unit.getUnitExp() - expBefore}");

        var look = unit.myUnitData;
        UnitResources.instance?.getSpriteBubble(unit.getUnitID(), LatePicture.For(glass));
        UnitResources.instance?.getSpriteMainIcon(look.characterNumber, look.unitImage, LatePicture.For(iUnitIcon));
        iUnitRare.setImage(unit.getUnitRare());
    }

    protected override void OnLevelUp() => iUnitExpMaxText.IsActive = IsAtCap;

    protected override float FillOf(int level) => FillOf(level, unit.getUnitExp());

    private float FillOf(int level, long exp)
    {
        var rare = unit.getUnitRare();
        // From the cap on the bar is simply full, and the tables are not asked about a further
        // level.
        return level >= Cap ? 1 : Share(unitlevelData.getLevelupNeedExp(rare, level), unitlevelData.getToNextLevelExp(rare, level, exp));
    }
}
