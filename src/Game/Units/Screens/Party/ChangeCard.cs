/*
 * Fills a fixed layout from one unit, or with placeholders when there is none.
 * PopupUintChangeConfirm stacks two of these, the current holder above the candidate, and calls
 * Show on both each time it is enabled. Both get the same isPartner, so like is compared with
 * like.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One side of a change in the party: a unit with its values, and the skill that counts in that place.</summary>
public sealed class ChangeCard : Sprite
{
    private readonly UnitBubbleColorImage icon;
    private readonly Label name;
    private readonly Label level;
    private readonly Label skillLevel;
    private readonly Label score;
    private readonly Label skillName;
    private readonly Label skillText;

    public ChangeCard(string heading, Color colour)
        : base("slot")
    {
        Size = new(ColumnPopup.BodyWidth, 226);
        Children =
        [
            new Chip(heading, colour).At(82, 36),
            icon = new UnitBubbleColorImage(124).At(82, 130),
            name = Placing.Text("", TextStyles.Body, 160, 38, 420),
            level = Placing.Text("", TextStyles.Note, 160, 78, 84),
            skillLevel = Placing.Text("", TextStyles.Note, 254, 78, 156),
            score = Placing.Text("", TextStyles.Note, 420, 78, 160),
            skillName = Placing.Text("", TextStyles.Warning, 160, 122, 420),
            skillText = Placing.Text("", TextStyles.Reading, 160, 172, 420, lines: 2),
        ];
        skillText.Align = Corner.TopLeft;
    }

    /// <summary>
    /// A null unit is normal here: the place may be empty. Each call writes every text, so nothing
    /// of the previous unit remains.
    /// </summary>
    public void Show(UnitBubbleData? unit, bool isPartner)
    {
        icon.ShowShooter(unit);
        name.Text = unit?.getUnitName() ?? "-----";
        level.Text = unit is null ? "Lv:---" : $"Lv:{unit.getUnitLevel()}";
        skillLevel.Text = unit is null ? "スキルLv:--" : $"スキルLv:{unit.getUnitSkillLevel()}";
        score.Text = unit is null ? "スコア:---" : $"スコア:{unit.GetScoreBonus()}";
        // The partner counts with the active skill, a sub with the passive one. The fallback
        // covers a missing unit and a null name alike: an empty sub place reads "-----" here and
        // "なし" below.
        skillName.Text = (isPartner ? unit?.GetSkillName() : unit?.GetPassiveSkillName()) ?? "-----";
        skillText.Text = (isPartner ? unit?.GetSkillText() : unit?.GetPassiveSkillText()) ?? "なし";
    }
}
