using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The pause menu: how the stage is won, and the ways out of it.</summary>
[Template("Pazzle_Pause")]
public sealed class PopupPazzlePause : ColumnPopup
{
    private readonly Label labelClear;

    public PopupPazzlePause()
        : base("ひとやすみ")
    {
        Body.Add(new Sprite("panel_violet")
        {
            Size = new(BodyWidth, 236),
            Children = [labelClear = new Label("", TextStyles.BodyOutlined) { Size = new(540, 200) }],
        });
        Body.Add(new GameButton("つづける", ButtonTone.Red, OnTapClose) { Size = new(470, 126), AnswersBack = true });

        var extras = Body.Add(new ButtonRow(BodyWidth));
        extras.Add("スキル", ButtonTone.Indigo, OnTapSkill);
        extras.Add("設定", ButtonTone.Indigo, OnTapConfig);
        Buttons.Add("やめる", ButtonTone.Cream, OnTapGiveup);
        Buttons.Add("もういちど", ButtonTone.Jade, OnTapRetry);
    }

    /// <summary>What opens after the menu has closed.</summary>
    public enum NextPopup
    {
        None,
        Giveup,
        Retry,
        Skill,
        Config,
    }

    /// <summary>The menu, or what was chosen in it, holds the game. It ends with the stage, however that is left.</summary>
    public static bool isPause => PlayedStage.Current?.Break.IsOn == true;

    /// <summary>The player's choice, once the menu has closed.</summary>
    public NextPopup next { get; private set; }

    public void Setup(string rule)
    {
        next = NextPopup.None;
        labelClear.Text = $"{TextTable.Get("pause_clear")}\n\n{rule}";
    }

    public void OnTapClose() => Choose(NextPopup.None);

    public void OnTapGiveup() => Choose(NextPopup.Giveup);

    public void OnTapRetry() => Choose(NextPopup.Retry);

    public void OnTapSkill() => Choose(NextPopup.Skill);

    public void OnTapConfig() => Choose(NextPopup.Config);

    private void Choose(NextPopup choice) => CloseThen(() => next = choice);
}
