using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>Offers to begin the stage anew for some stamina: out of the pause menu, or when the points didn't suffice.</summary>
[Template("Pazzle_Retry")]
[Template(GameOver)]
public sealed class PopupPazzleRetry : ColumnPopup
{
    /// <summary>The template for a play whose points didn't suffice.</summary>
    public const string GameOver = "Puzzle_GameOver";

    private readonly Label message;
    private readonly Label loss;
    private readonly BalancePanel tStamina;
    private readonly PriceButton tNeedStamina;

    public PopupPazzleRetry()
        : base("")
    {
        message = AddText();
        loss = AddText(EventPlay.StreakLoss, TextStyles.Warning);
        tStamina = Body.Add(new BalancePanel("体力"));
        Buttons.AddBack("もどる", OnTapClose);
        tNeedStamina = Buttons.Add(new PriceButton("あそぶ", ButtonTone.Red, OnTapRetry));
    }

    /// <summary>The player chose to retry.</summary>
    public bool apiCall { get; private set; }

    private bool IsGameOver => Name == GameOver;

    public void OnTapRetry() => CloseThen(() => apiCall = true);

    public void OnTapClose() => Close();

    public void UpdateStamina() => tStamina.Show(Currency.Stamina, StaminaRules.PlayPrice);

    public override void TextUpdate() => UpdateStamina();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        apiCall = false;
        Title = IsGameOver ? "ざんねん！" : "もういちど";
        loss.IsActive = PlayedStage.Current?.Event.EndsStreak == true;
        message.Text = IsGameOver ? "目標の 点に とどきませんでした。\nもういちど 遊びますか？" : "このステージを\nはじめから 遊びますか？";
        UserData.StaminaUpdate();
        UpdateStamina();
        tNeedStamina.Price = (Currency.Stamina, StaminaRules.PlayPrice);

        if (IsGameOver)
            this.GuardUntilSeen();
    }

    protected override void OnOpened()
    {
        if (IsGameOver)
            SoundManager.PlaySe(SE_PACK00.Cue.ALL_FAIL);
    }
}
