using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The pause menu: how the stage is won, and the ways out of it.</summary>
[Template("Pazzle_Pause")]
public sealed class PopupPazzlePause : PaperPopup
{
    private readonly Label labelClear;
    private NextPopup next;

    public PopupPazzlePause()
        : base("ひとやすみ", height: 800, hasClose: false)
    {
        Paper.Add(new Sprite("panel_violet")
        {
            Anchor = Corner.Top,
            Position = new(0, -196),
            Size = new(590, 236),
            Children = [labelClear = new Label("", 26) { Size = new(540, 200), Outline = Palette.Ink }],
        });

        Paper.Add(new GameButton("つづける", ButtonTone.Red, OnTapClose)
        {
            Anchor = Corner.Top,
            Position = new(0, -406),
            Size = new(470, 126),
            AnswersBack = true,
        });
        AddChoice("スキル", ButtonTone.Indigo, new(-150, -534), OnTapSkill);
        AddChoice("せってい", ButtonTone.Indigo, new(150, -534), OnTapConfig);
        AddChoice("やめる", ButtonTone.Cream, new(-150, -644), OnTapGiveup);
        AddChoice("もういちど", ButtonTone.Jade, new(150, -644), OnTapRetry);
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

    /// <summary>The menu, or what was chosen in it, holds the game.</summary>
    public static bool isPause { get; private set; }

    public static void SetPauseOff() => isPause = false;

    public static void OnGiveup() => PlayedStage.Current?.Break.GiveUp();

    public void OnTapClose() => Close(NextPopup.None);

    public void OnTapGiveup() => Close(NextPopup.Giveup);

    public void OnTapRetry() => Close(NextPopup.Retry);

    public void OnTapSkill() => Close(NextPopup.Skill);

    public void OnTapConfig() => Close(NextPopup.Config);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        isPause = true;
        next = NextPopup.None;
        labelClear.Text = $"{TextTable.Get("pause_clear")}\n\n{PlayedStage.Current?.Play.rule.clear_rule_text()}";
    }

    protected override void OnClosed()
    {
        isPause = next != NextPopup.None;
        base.OnClosed();

        if (isPause)
            PlayedStage.Current?.Break.Follow(next);
    }

    private void AddChoice(string text, ButtonTone tone, Vector2 place, Action clicked)
        => Paper.Add(new GameButton(text, tone, clicked) { Anchor = Corner.Top, Position = place, Size = new(280, 92) });

    private void Close(NextPopup choice)
    {
        next = choice;
        Close();
    }
}
