using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One place of the party: who has it, the skill that counts there, and the buttons to change or empty it.</summary>
public sealed class PartyRow : Sprite
{
    private readonly bool isPartner;
    private readonly Sprite empty;
    private readonly UnitBubbleColorImage chara;
    private readonly Label name;
    private readonly Label level;
    private readonly Label title;
    private readonly GameButton change;
    private readonly GameButton unset;

    /// <param name="place">0 for the partner, 1 and 2 for the subs.</param>
    /// <param name="choose">Opens the choice for the place.</param>
    /// <param name="clear">Empties the place; none for the partner's.</param>
    public PartyRow(int place, Action choose, Action? clear)
        : base("row")
    {
        isPartner = place == 0;
        Size = new(726, 198);
        Children =
        [
            empty = new Sprite("slot_empty") { Size = new(116) }.At(90, 112),
            chara = new UnitBubbleColorImage(124).At(90, 112),
            new Chip(isPartner ? "お供" : $"控え{place}", isPartner ? Palette.Red : Palette.Indigo, TextStyles.Note.Size).At(90, 36),
            name = Placing.Text("", TextStyles.Body, 172, 42, 280),
            level = Placing.Text("", TextStyles.Warning, 460, 43, 80),
            title = Placing.Text("", TextStyles.Reading, 172, 120, 366, lines: 3),
            change = new GameButton("変更", ButtonTone.Jade, choose) { Name = $"change_{place}", Size = new(156, 76) },
            unset = new GameButton("はずす", ButtonTone.Cream, clear) { Name = $"unset_{place}", Size = new(156, 70) }.At(628, 138),
        ];
    }

    public void Show(UnitBubbleData? unit)
    {
        empty.IsActive = unit is null;
        chara.ShowShooter(unit);
        name.Text = unit?.getUnitName() ?? "あいています";
        level.Text = unit is null ? "" : $"Lv.{unit.getUnitLevel()}";
        title.Text = unit is null ? "パッシブスキル\n未装備"
            : isPartner ? $"{unit.GetSkillName()}(アクティブ)\n{unit.GetSkillText()}"
            : $"{unit.GetPassiveSkillName()}(パッシブ)\n{unit.GetPassiveSkillText()}";
        unset.IsActive = !isPartner && unit is not null;
        change.At(628, unset.IsActive ? 58 : 98);
    }
}
