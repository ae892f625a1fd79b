using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The last look before a level-up: the materials, the levels before and after, what changes, and the price.</summary>
[Template("Unit_ReinforceConfirm")]
public sealed class PopupUnitReinforceConfirm : ColumnPopup
{
    private const float CellScale = 0.76f;

    private readonly Grid materials;
    private readonly GrowthRow level;
    private readonly GrowthRow skill;
    private readonly GrowthDetails details;
    private readonly BalancePanel balance;
    private readonly Label labelPay;
    private Action? confirmed;

    public PopupUnitReinforceConfirm()
        : base("強化の 確認")
    {
        materials = AddSection("使う 素", new Grid { Columns = 6, Spacing = 6, CellSize = UnitLvupItem.UsualSize * CellScale });
        level = Body.Add(new GrowthRow(isSkill: false, (int)BodyWidth));
        skill = Body.Add(new GrowthRow(isSkill: true, (int)BodyWidth));
        details = Body.Add(new GrowthDetails(BodyWidth));
        labelPay = new Label("", TextStyles.Large.In(Palette.Red));
        Body.Add(new Row { Spacing = 16, Children = [new Chip("費用"), labelPay] });
        balance = Body.Add(new BalancePanel());
        Buttons.AddBack("やめる", buttonClickCancel);
        Buttons.AddDecisive("強化する", ButtonTone.Red, clickButtonConfirm);
    }

    public void Setup(UnitBubbleData unit, UnitLvupUnitInfo info, IReadOnlyList<UnitLvupItem> items, Action confirmed)
    {
        var plan = info.Plan;
        this.confirmed = confirmed;
        UnitInfoControl.instance?.SetBeforeExp(unit.getUnitExp(), unit.getUnitSkillExp());

        Show(level, plan.LevelBefore, plan.Level);
        Show(skill, plan.SkillBefore, plan.Skill);
        info.GaugeCopy(level.Bar, skill.Bar);
        details.Show(unit, unit.After(plan));
        labelPay.Text = TextTable.Get("unit_detail_use_currancy", plan.Price);
        balance.Show(Currency.Game, plan.Price);
        ShowMaterials(items);
    }

    public void clickButtonConfirm() => CloseThen(confirmed);

    public void buttonClickCancel() => Close();

    private static void Show(GrowthRow row, LevelTrack before, LevelTrack after)
    {
        row.Before.Text = TextTable.Get("unit_detail_common_level", before.Level, before.Cap);
        row.ShowAfter(TextTable.Get("unit_detail_level", after.Level, after.Cap), after.Level > before.Level);
    }

    private void ShowMaterials(IReadOnlyList<UnitLvupItem> items)
    {
        materials.DestroyChildren();

        foreach (var chosen in items)
        {
            var cell = materials.Add(new Node()).Add(new UnitLvupItem { IsTouchable = false, Scale = new(CellScale) });
            cell.Setup(chosen.tableId);
            cell.useCount = chosen.useCount;
        }
    }
}
