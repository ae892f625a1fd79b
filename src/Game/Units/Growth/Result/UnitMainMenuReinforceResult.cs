/*
 * Shows the state of the selected unit after training: levels before and after, experience bars,
 * details and the figure. IEOnLoading fills in texts and gauges first and then waits for the
 * figure, so the numbers don't depend on its loading. OnMenuStart adds the sound and a hop. The
 * old experience comes from UnitInfoControl, while everything current is read from the unit
 * itself, so the training must have been applied to it before this page loads.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The unit after its level-up. It leads back to the materials, or to the unit top once nothing can grow any more.</summary>
[Template("Prefab/Unit/Menu/Unit_03_Reinforce_Result")]
public sealed class UnitMainMenuReinforceResult : UnitMainMenuBase
{
    private readonly LoadedFigure figure;
    private readonly Label unitName;
    private readonly GrowthRow level;
    private readonly GrowthRow skill;
    private readonly GrowthDetails details;

    public UnitMainMenuReinforceResult()
    {
        isViewFotter = false;
        Children =
        [
            new Spotlight { Position = new(0, 270) },
            figure = new LoadedFigure { Position = new(0, 86) },
            new Sprite("popup_ribbon")
            {
                Position = new(0, 584),
                Size = new(520, 108),
                Children = [new Label("強化 完了", TextStyles.Title) { Position = new(0, 6) }],
            },
            new Sprite("sheet")
            {
                Position = new(0, -218),
                Size = new(730, 560),
                Children =
                [
                    unitName = new Label("", TextStyles.Large) { Size = new(660, 50) }.At(365, 52),
                    level = new GrowthRow(isSkill: false, 660).At(365, 146),
                    skill = new GrowthRow(isSkill: true, 660).At(365, 268),
                    details = new GrowthDetails(680).At(365, 438),
                ],
            },
            new GameButton("OK", ButtonTone.Red, OnButtonCheck) { Position = new(0, -578), Size = new(420, 118), AnswersBack = true },
        ];
    }

    public override IEnumerator IEOnLoading()
    {
        var unit = SelectedUnit;
        SetupText(unit);
        SetupGauge(unit);
        yield return figure.Show(unit.getUnitCharacterID(), unit.getSelectUnitMainImageNumber());
    }

    public override void OnMenuStart()
    {
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP);
        // The figure may be missing if it could not be loaded; the fanfare plays regardless.
        figure.Figure?.Hop();
    }

    /// <summary>
    /// Reads the selected unit at the time of the tap. While it can still grow, the player returns
    /// to the materials for another round; a fully grown unit would have no use for them.
    /// </summary>
    public static void OnButtonCheck() => Open(SelectedUnit.IsFullyGrown
        ? SceneInitializeUnit.MenuIndex.Unit_00_Top
        : SceneInitializeUnit.MenuIndex.Unit_01_Reinforce_new);

    private static void ShowLevel(GrowthRow row, LevelTrack now, long expBefore)
    {
        // Recomputes the old level from the old experience on a copy, leaving the current track as
        // it is. If the experience rose without reaching a new level, both numbers are equal and
        // the row is told that nothing was won.
        var before = (now with { Exp = expBefore }).Level;
        row.Before.Text = $"Lv.{before}";
        row.ShowAfter(TextTable.Get("unit_detail_level", now.Level, now.Cap), now.Level > before);
    }

    private static void ShowBar(UnitProgress bar, LevelTrack now)
    {
        // The bar takes the whole track, and the text beside it the experience still missing, with
        // digits grouped by thousands.
        bar.Show(now);
        bar.remnantAddText($"{now.Missing:N0}");
    }

    private void SetupText(UnitBubbleData unit)
    {
        var (now, info) = (unit.BeginTraining(), UnitInfoControl.instance!);
        unitName.Text = unit.getUnitName();
        ShowLevel(level, now.Level, info.GetBeforeExp());
        ShowLevel(skill, now.Skill, info.GetBeforeSkillExp());
        // The same unit goes in twice: the training is done, so there is no planned state to set
        // against the present one.
        details.Show(unit, unit);
    }

    private void SetupGauge(UnitBubbleData unit)
    {
        var now = unit.BeginTraining();
        ShowBar(level.Bar, now.Level);
        ShowBar(skill.Bar, now.Skill);
    }
}
