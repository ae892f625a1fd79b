/*
 * Lays out the level rows, the skill, the passive skill, the score bonus and the three action
 * buttons on one sheet. The constructor builds them empty, and the info panel calls Show on each
 * redraw to fill them. The sheet doesn't know the party: the panel passes in the two sub unit
 * actions and tells it whether each is allowed. Only the level-up button acts on its own, by
 * opening its menu.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The lower half of the info panel: levels, skills, score bonus, and the buttons to raise the unit or make it a sub.</summary>
public sealed class UnitInfoSheet : Sprite
{
    private readonly UnitLevelRows unitLevel;
    private readonly Label unitSkillNameText;
    private readonly Chip unitSkillCostText;
    private readonly Label unitSkillText;
    private readonly Label passiveName;
    private readonly Label passiveText;
    /// <summary>
    /// Gets the character's name, which stands above the score bonus.
    /// </summary>
    private readonly Label SubUnitNameText;
    private readonly Label unitScoreBonusText;
    private readonly GameButton sub1Button;
    private readonly GameButton sub2Button;
    private readonly GameButton reinforceButton;
    private readonly Label hint;

    public UnitInfoSheet(Action makeSub1, Action makeSub2)
        : base("sheet")
    {
        (Anchor, Pivot, Position, Size) = (Corner.Bottom, Corner.Bottom, new(0, Placing.FooterHeight + 2), new(734, 584));
        // The positions are worked out for a width of 734 and mostly mark the middle of a child.
        // The buttons thus reach from 24 to 186, 192 to 354 and 364 to 710, so widening one means
        // moving its neighbours. Children of an inner panel are placed relative to that panel.
        Children =
        [
            unitLevel = new UnitLevelRows(686).At(367, 80),
            new Sprite("panel_violet")
            {
                Size = new(690, 150),
                Children =
                [
                    new Sprite("icon_star") { Size = new(84) }.At(62, 74),
                    unitSkillNameText = Placing.Text("", TextStyles.BodyOutlined, 120, 38, 340),
                    unitSkillCostText = new Chip("", Palette.Night) { Pivot = Corner.Right }.At(668, 38),
                    unitSkillText = Placing.Text("", TextStyles.Reading.In(Color.White), 120, 96, 548, lines: 2),
                ],
            }.At(367, 214),
            new Sprite("slot")
            {
                Size = new(410, 102),
                Children =
                [
                    new Sprite("icon_friend") { Size = new(58) }.At(48, 50),
                    passiveName = Placing.Text("", TextStyles.Note, 88, 27, 304),
                    passiveText = Placing.Text("", TextStyles.Small, 88, 66, 304, lines: 2),
                ],
            }.At(227, 348),
            new Sprite("slot")
            {
                Size = new(274, 102),
                Children =
                [
                    new Sprite("icon_contest") { Size = new(58) }.At(46, 50),
                    SubUnitNameText = Placing.Text("", TextStyles.Small, 86, 33, 172),
                    unitScoreBonusText = Placing.Text("", TextStyles.Number, 86, 66, 172),
                ],
            }.At(575, 348),
            sub1Button = new GameButton("控え1へ", ButtonTone.Cream, makeSub1) { Size = new(162, 92) }.At(105, 470),
            sub2Button = new GameButton("控え2へ", ButtonTone.Cream, makeSub2) { Size = new(162, 92) }.At(273, 470),
            reinforceButton = new GameButton("強化する", ButtonTone.Red, OpenLevelUp) { Size = new(346, 118) }.At(537, 470),
            hint = new Label("", TextStyles.Small).At(367, 548),
        ];
        passiveText.LineSpacing = 1.2f;
        sub1Button.Label.FontSize = sub2Button.Label.FontSize = TextStyles.Body.Size;
    }

    /// <summary>
    /// Every text and button state is set on each call, so nothing of the unit before remains. The
    /// two flags come from the caller because they depend on the party, not on the unit alone.
    /// </summary>
    public void Show(UnitBubbleData unit, bool canBeSub1, bool canBeSub2)
    {
        unitLevel.Show(unit);
        unitSkillNameText.Text = unit.GetSkillName();
        unitSkillCostText.Text = $"必要バブル:{unit.GetSkillGauge(0)}個";
        unitSkillText.Text = unit.GetSkillText();
        passiveName.Text = unit.GetPassiveSkillName();
        passiveText.Text = unit.GetPassiveSkillText();
        SubUnitNameText.Text = unit.CharacterName;
        unitScoreBonusText.Text = $"スコア<color=red>+{unit.GetScoreBonus()}</color>";
        (sub1Button.IsEnabled, sub2Button.IsEnabled) = (canBeSub1, canBeSub2);
        // The button and the hint follow the same test: a fully grown unit has the button disabled
        // and the hint says that level and skill are at their cap. Otherwise the hint shows the
        // stock of materials.
        reinforceButton.IsEnabled = !unit.IsFullyGrown;
        hint.Text = unit.IsFullyGrown ? "レベルも スキルも いまの 上限です" : MaterialBar.StockText;
    }

    /// <summary>
    /// No unit is passed along; the info panel goes on holding the selected one while it is hidden.
    /// </summary>
    private static void OpenLevelUp() => SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_01_Reinforce_new);
}
