using System.Collections;
using System.Globalization;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The limit is used up, or a trap went off: the player can go on for some フェンディア, or retire.</summary>
[Template("Pazzle_Continue")]
public sealed class PopupPazzleContinue : PaperPopup
{
    // The clock gets a second more than it says, for the way back into the game.
    private const int ShownSeconds = 10;

    private readonly Node stage;
    private readonly Label continue_data;
    private readonly Label tMoney;
    private readonly Label tNeedMoney;
    private readonly Label totalText;
    private bool isContinue;

    public PopupPazzleContinue()
        : base("あと すこし！", height: 760, hasClose: false)
    {
        Paper.Add(stage = new Node { Name = "partner", Anchor = Corner.Top, Position = new(0, -250), Scale = new(0.42f) });
        Paper.Add(new Sprite("panel_gold")
        {
            Anchor = Corner.Top,
            Position = new(0, -322),
            Size = new(470, 106),
            Children = [continue_data = new Label("ふっかつ！", 50) { Position = new(0, 2), Weight = FontWeight.Black, Outline = Palette.Ink }],
        });
        Paper.Add(new Label("スキルも いっぱいに なります", 22) { Anchor = Corner.Top, Position = new(0, -404), Tint = Palette.Plum });
        Paper.Add(new Sprite("icon_gem") { Anchor = Corner.Top, Position = new(-74, -460), Size = new(54) });
        Paper.Add(tMoney = new Label("", 34)
        {
            Anchor = Corner.Top,
            Pivot = Corner.Left,
            Position = new(-34, -460),
            Tint = Palette.Plum,
            Weight = FontWeight.Black,
        });
        Paper.Add(totalText = new Label("", 20) { Anchor = Corner.Top, Position = new(0, -504), Tint = Palette.Plum, Weight = FontWeight.Bold });

        Paper.Add(new GameButton("あきらめる", ButtonTone.Cream, OnTapRetire)
        {
            Anchor = Corner.Bottom,
            Position = new(-186, 116),
            Size = new(230, 104),
            AnswersBack = true,
        });
        var go = Paper.Add(new GameButton("つづける", ButtonTone.Red, OnTapContinue) { Anchor = Corner.Bottom, Position = new(120, 116), Size = new(364, 122) });
        go.Label.OffsetMax = new Vector2(-130, 0);
        go.Content.Add(new Sprite("icon_gem") { Position = new(74, 2), Size = new(52) });
        tNeedMoney = go.Content.Add(new Label("", 34) { Position = new(126, 2), Outline = Palette.Ink });
    }

    public void OnTapContinue() => Close(isGoingOn: true);

    public void OnTapRetire() => Close(isGoingOn: false);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        isContinue = false;

        continue_data.Text = PlayedStage.Current?.Play.rule.over switch
        {
            OverType.TimeLimit => $"時間 + {ShownSeconds}秒",
            OverType.BubbleRest => $"手玉 + {Const.continueBubble}",
            _ => continue_data.Text,
        };
        tMoney.Text = UserData.currency_prime.ToString("#,0", CultureInfo.InvariantCulture);
        tNeedMoney.Text = Const.continueMoney.ToString(CultureInfo.InvariantCulture);
        totalText.Text = TextTable.Get("team_currency_have", UserData.currency_prime_buy, UserData.currency_prime_free);

        if (stage.Children.Count == 0 && PlayedStage.Current is { } played)
            stage.Add(new Figure(played.Figure));

        Run(IESob());
    }

    protected override void OnOpened() => SoundManager.PlaySe(SE_PACK00.Cue.ALL_FAIL);

    protected override void OnClosed()
    {
        base.OnClosed();

        if (isContinue)
            PlayedStage.Current?.End.OnContinue();
        else
            PlayedStage.Current?.Play.SetPhase(Phase.GameOver);
    }

    // The figure begins each time at rest, once it is there.
    private IEnumerator IESob()
    {
        yield return null;
        stage.Find<Figure>()?.Play("06_gameover_common");
    }

    private void Close(bool isGoingOn)
    {
        if (isAnimation)
            return;

        isContinue = isGoingOn;
        Close();
    }
}
