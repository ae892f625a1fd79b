using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The foot of the level-up menu: the price, what is left after it, and the three buttons.</summary>
public sealed class LevelUpBar : BottomBar
{
    private const string FormatOver = "<color=red>{0:N0}</color>";

    private readonly Label labelUseCurrency;
    private readonly Label labelAfterCurrency;
    private readonly GameButton btnExecute;
    private readonly Label outlook;
    private readonly Label hint;

    public LevelUpBar(Action clear, Action autoSelect, Action execute)
        : base(354)
    {
        var caption = TextStyles.Note.In(Palette.Gold);
        var amount = TextStyles.LargeOutlined with { Weight = FontWeight.Black };
        Children =
        [
            new Sprite("icon_ryo") { Size = new(56) }.At(62, 62),
            Placing.Text("費用", caption, 100, 62, 60),
            labelUseCurrency = new Label("", amount) { Pivot = Corner.Right }.At(340, 62),
            Placing.Text("のこり", caption, 410, 62, 90),
            labelAfterCurrency = new Label("", amount) { Pivot = Corner.Right }.At(716, 62),
            new GameButton("もとに もどす", ButtonTone.Cream, clear) { Size = new(216, 80) }.At(132, 146),
            new GameButton("おまかせ", ButtonTone.Jade, autoSelect) { Size = new(216, 80) }.At(132, 238),
            btnExecute = new GameButton("強化する", ButtonTone.Red, execute) { Size = new(472, 172) }.At(490, 192),
            hint = new Label("", TextStyles.BarHint).At(375, 314),
        ];
        btnExecute.Label.FontSize = TextStyles.Huge.Size;
        btnExecute.Label.Position = new(0, 20);
        outlook = btnExecute.Content.Add(new Label("", TextStyles.NoteOutlined.In(Palette.Gold)) { Position = new(0, -36) });
    }

    public void Show(Training plan, long coinsLeft)
    {
        var isChosen = plan.Exp > 0 || plan.SkillExp > 0;
        labelUseCurrency.Text = $"{plan.Price:N0}";
        labelAfterCurrency.Text = string.Format(null, coinsLeft < 0 ? FormatOver : "{0:N0}", coinsLeft);
        btnExecute.IsEnabled = isChosen && coinsLeft >= 0;
        hint.Text = coinsLeft < 0 ? "両が たりません" : "経験は レベル上限まで ふえます";
        outlook.Text = !isChosen ? "素を えらんでください"
            : plan.Level.Level > plan.LevelBefore.Level ? $"Lv.{plan.LevelBefore.Level} → Lv.{plan.Level.Level}"
            : plan.Skill.Level > plan.SkillBefore.Level ? $"スキルLv.{plan.SkillBefore.Level} → Lv.{plan.Skill.Level}"
            : "経験が たまります";
    }
}
