using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The limit is used up, or a trap went off: the player can go on for some フェンディア, or retire.</summary>
[Template("Pazzle_Continue")]
public sealed class PopupPazzleContinue : ColumnPopup
{
    // The clock gets a second more than it says, for the way back into the game.
    private const int ShownSeconds = 10;

    private readonly Node partner;
    private readonly Label continue_data;
    private readonly Label loss;
    private readonly BalancePanel tMoney;
    private readonly PriceButton tNeedMoney;
    private readonly Label totalText;

    public PopupPazzleContinue()
        : base("")
    {
        Body.Add(new Node
        {
            Size = new(BodyWidth, 320),
            Children =
            [
                partner = new Node { Name = "partner", Anchor = Corner.Bottom, Position = new(0, 122), Scale = new(0.5f) },
                new Sprite("panel_violet")
                {
                    Anchor = Corner.Bottom,
                    Pivot = Corner.Bottom,
                    Size = new(BodyWidth, 116),
                    Children = [continue_data = new Label("ふっかつ！", TextStyles.Huge.In(Palette.Gold)) { Size = new(420, 84) }],
                },
            ],
        });
        AddText("スキルも いっぱいに なります");
        loss = AddText(style: TextStyles.Warning);
        tMoney = Body.Add(new BalancePanel());
        totalText = AddText(style: TextStyles.Small);
        Buttons.AddBack("あきらめる", OnTapRetire);
        tNeedMoney = Buttons.Add(new PriceButton("つづける", ButtonTone.Red, OnTapContinue));
    }

    /// <summary>The player chose to continue.</summary>
    public bool isContinue { get; private set; }

    public void Setup(PlayedStage stage)
    {
        Title = IsNearlyWon(stage.Play) ? "あと すこし！" : "つづけますか？";
        loss.IsActive = stage.Event.EndsStreak;
        loss.Text = $"あきらめると {EventPlay.StreakLoss}";
        continue_data.Text = stage.Play.rule.over switch
        {
            OverType.TimeLimit => $"時間 + {ShownSeconds}秒",
            OverType.BubbleRest => $"手玉 + {Const.continueBubble}",
            _ => continue_data.Text,
        };
        Run(IECry(partner.Find<Figure>() ?? partner.Add(new Figure(stage.Figure))));
    }

    public void OnTapContinue() => CloseThen(() => isContinue = true);

    public void OnTapRetire() => Close();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.GuardUntilSeen();
        isContinue = false;
        tMoney.Show(Currency.Prime, StageRules.ContinuePrice);
        tNeedMoney.Price = (Currency.Prime, StageRules.ContinuePrice);
        totalText.Text = Currency.PrimeParts;
    }

    protected override void OnOpened() => SoundManager.PlaySe(SE_PACK00.Cue.ALL_FAIL);

    // A tenth of the few lost children would be none.
    private static bool IsNearlyWon(PazzleManager play)
        => play.pazzle.willbeClear || play.rule is { clear: ClearType.Rescue, scoreClear: 1 };

    // A figure that has just been switched on starts its idle motion first.
    private static IEnumerator IECry(Figure figure)
    {
        yield return null;
        figure.Play("06_gameover_common");
    }
}
