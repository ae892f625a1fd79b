/*
 * Previews the chosen materials on the current unit. Each time it is enabled it takes one plan
 * from UnitReinforce and fills the bars, the words, the price and the grid from it, so the popup
 * around it passes nothing in.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What the older screen's materials will do, and what they cost.</summary>
public sealed class UnitReinforceConfirm : Column
{
    private const string defPayText = "消費通貨：";

    private readonly Grid materials;
    private readonly UnitBars bars;
    private readonly GrowthWords words;
    private readonly Label payText;

    public UnitReinforceConfirm()
    {
        Spacing = 18;

        Children =
        [
            materials = new Grid { Columns = 4, Spacing = 10, CentresLastRow = true },
            bars = new UnitBars(620, showsBefore: true),
            words = new GrowthWords(),
            payText = new Label("", TextStyles.Large),
        ];
    }

    protected override void OnEnabled()
    {
        var unit = OlderScreens.Unit;
        var plan = UnitReinforce.getSelectItemLogic(unit);

        bars.Show(unit);
        // Must come before the words, which take the coming levels from the bars: a unit at level
        // 5 that would reach 8 gives them 3 levels.
        bars.Preview(plan);
        words.Show(
            unit,
            bars.unitLevel.getResultLevel() - unit.getUnitLevel(),
            bars.unitLevel.getResultSkillLevel() - unit.getUnitSkillLevel());
        payText.Text = $"{defPayText}{plan.Price}両";
        // Cells of an earlier showing would otherwise stay beside the new ones.
        materials.DestroyChildren();

        foreach (var (item, count) in UnitReinforce.Chosen)
            materials.Add(new UnitReinforceItemS()).setData(item, count);

        base.OnEnabled();
    }
}
