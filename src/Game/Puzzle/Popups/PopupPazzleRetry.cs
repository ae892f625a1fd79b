using System.Globalization;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>Begins the stage anew for some stamina: out of the pause menu, or when the points didn't suffice.</summary>
[Template("Pazzle_Retry")]
[Template("Puzzle_GameOver")]
public sealed class PopupPazzleRetry : PaperPopup
{
    private readonly Label message;
    private readonly Label tStamina;
    private readonly Label tNeedStamina;
    private bool apiCall;

    public PopupPazzleRetry()
        : base("もういちど", height: 560, hasClose: false)
    {
        Paper.Add(message = new Label("", 27) { Anchor = Corner.Top, Position = new(0, -142), Size = new(580, 110), Tint = Palette.Plum });
        Paper.Add(new Sprite("panel_violet")
        {
            Anchor = Corner.Top,
            Position = new(0, -276),
            Size = new(430, 104),
            Children =
            [
                new Label("いまの 体力", 24) { Position = new(-110, 0), Tint = Palette.Gold, Outline = Palette.Ink },
                new Sprite("icon_stamina") { Position = new(22, 2), Size = new(64) },
                tStamina = new Label("", 42) { Position = new(118, 0), Weight = FontWeight.Black, Outline = Palette.Ink },
            ],
        });

        Paper.Add(new GameButton("もどる", ButtonTone.Cream, OnTapClose)
        {
            Anchor = Corner.Bottom,
            Position = new(-176, 112),
            Size = new(236, 104),
            AnswersBack = true,
        });
        var retry = Paper.Add(new GameButton("あそぶ", ButtonTone.Red, OnTapRetry) { Anchor = Corner.Bottom, Position = new(126, 112), Size = new(340, 118) });
        retry.Label.OffsetMax = new Vector2(-120, 0);
        retry.Content.Add(new Sprite("icon_stamina") { Position = new(72, 2), Size = new(54) });
        tNeedStamina = retry.Content.Add(new Label("", 34) { Position = new(122, 2), Outline = Palette.Ink });
    }

    private static bool IsCritical => PlayedStage.Current?.Play.isCriticalGameOver == true;

    public void OnTapRetry()
    {
        if (isAnimation)
            return;

        apiCall = true;
        Close();
    }

    public void OnTapClose() => Close();

    public void UpdateStamina() => tStamina.Text = UserData.stamina.ToString(CultureInfo.InvariantCulture);

    public override void TextUpdate() => UpdateStamina();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        apiCall = false;
        Paper.TitleBar.Title = IsCritical ? "ざんねん！" : "もういちど";
        message.Text = IsCritical ? "目標の 点に とどきませんでした。\nもういちど 遊びますか？" : "このステージを\nはじめから 遊びますか？";
        UserData.StaminaUpdate();
        UpdateStamina();
        tNeedStamina.Text = $"-{StaminaRules.PlayPrice}";
    }

    protected override void OnOpened()
    {
        if (IsCritical)
            SoundManager.PlaySe(SE_PACK00.Cue.ALL_FAIL);
    }

    protected override void OnClosed()
    {
        base.OnClosed();

        if (apiCall)
            PlayedStage.Current?.Break.Retry();
        else if (IsCritical)
            PlayedStage.Current?.Play.SetPhase(Phase._Max);

        apiCall = false;
    }
}
