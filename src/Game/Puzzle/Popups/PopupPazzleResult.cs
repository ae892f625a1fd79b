using System.Globalization;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>What a cleared stage brought: score, stars, experience and drops, one after the other, and the ways on.</summary>
[Template("Pazzle_Result", NeedsSetup = true)]
[Template(ClearLoop)]
public sealed partial class PopupPazzleResult : PopupBase
{
    /// <summary>The template for the clear-loop event.</summary>
    public const string ClearLoop = "Pazzle_Result_ClearLoop";

    /// <summary>What lies behind the result there.</summary>
    public const string ClearLoopPicture = "bg_popup_ev3_stage_clear";

    private static readonly Vector2 screen = new(750, 1334);
    private static readonly Color titleGold = new(255, 233, 138);

    private readonly Sprite backdrop;
    private readonly Node objClear;
    private readonly ResultStar[] clearLevel;
    private readonly PopupTitleBer tStage;
    private readonly Label tScore;
    private readonly Chip iHighScore;
    private readonly Chip pointRate;
    private readonly Label tCoin;
    private readonly UnitGrowth unitGrowth;
    private readonly RankGrowth rankGrowth;
    private readonly DropRow drops;
    private readonly Label hint;
    private readonly Node cheering;
    private readonly GameButton bNext;
    private readonly GameButton bRetry;

    private StageResult result = null!;
    private bool bSkip;
    private bool bAllSkip;
    private bool isFinish;

    public PopupPazzleResult()
    {
        // The stage's own cheers go on behind the result.
        HaltsScene = false;

        var sheet = new Sprite("popup_frame") { Name = "sheet", Position = new(0, -157), Size = new(680, 980), CatchesTouch = true };
        var paper = Add(new Node
        {
            Name = "paper",
            Size = screen,
            Children =
            [
                backdrop = new Sprite { Size = screen * 1.25f },
                new Sprite("soft_light") { Position = new(0, 500), Size = new(900, 760), Tint = titleGold * 0.55f, IsLight = true },
                new LightRays(1300) { Position = new(0, 500), Tint = titleGold * 0.22f, IsLight = true, DegreesASecond = 6 },
                objClear = new Label("クリア！", TextStyles.Shout.In(titleGold)),
                sheet,
                new Node { Name = "base", FillsParent = true, Touch = { Clicked = _ => OnTapBase() } },
            ],
        });

        clearLevel = [new(124) { Position = new(-179, 529) }, new(160) { Position = new(0, 571) }, new(124) { Position = new(179, 529) }];

        foreach (var star in clearLevel)
            paper.Add(star);

        tStage = sheet.Add(new PopupTitleBer { Anchor = Corner.Top });
        sheet.Add(new Label("スコア", TextStyles.Note) { Position = new(-270, 384) });
        tScore = sheet.Add(new Label("", TextStyles.Counter) { Pivot = Corner.Right, Position = new(-1, 384) });
        iHighScore = sheet.Add(new Chip("ハイスコア！", Palette.Chosen) { Position = new(86, 388) });
        pointRate = sheet.Add(new Chip("", Palette.Chosen, TextStyles.Body.Size) { Position = new(86, 388) });
        sheet.Add(new Sprite("icon_ryo") { Position = new(199, 388), Size = new(50) });
        tCoin = sheet.Add(new Label("", TextStyles.Body) { Pivot = Corner.Right, Position = new(305, 388) });

        unitGrowth = sheet.Add(new UnitGrowth { Position = new(0, 281) });
        rankGrowth = sheet.Add(new RankGrowth { Position = new(0, 147) });
        drops = sheet.Add(new DropRow { Position = new(0, -65) });
        hint = sheet.Add(new Label("", TextStyles.Body) { Position = new(60, -384), Size = new(420, 44) });
        cheering = sheet.Add(new Node { Name = "partner", Position = new(-226, -450), Scale = new(0.28f) });

        bRetry = paper.Add(new GameButton("もういちど", ButtonTone.Cream, OnTapRetry) { Position = new(-203, -402), Size = new(224, 118) });
        bNext = paper.Add(new GameButton("つぎへ", ButtonTone.Red, OnTapNext) { Size = new(392, 140), AnswersBack = true });
    }

    /// <summary>The player has left the result to play the same stage again.</summary>
    public bool WantsRetry { get; private set; }

    private PlayedStage Stage => result.Stage;

    private bool IsHurried => bSkip || bAllSkip;

    private bool HasStars => Stage.IsOnMap;

    public void Show(StageResult shown)
    {
        result = shown;
        bSkip = bAllSkip = isFinish = WantsRetry = false;
        bRetry.IsEnabled = false;
        objClear.IsActive = Stage.Play.isClear;

        // Where no stars are won, it takes their room.
        objClear.Position = new(0, HasStars ? 420 : 500);
        objClear.Scale = new(HasStars ? 1 : 1.4f);

        tStage.Title = TitleOf(Stage);
        backdrop.Source = Name == ClearLoop ? ClearLoopPicture : null;
        tScore.Text = hint.Text = "";
        iHighScore.IsActive = pointRate.IsActive = false;
        tCoin.Text = $"+{result.Reply.Coins}";

        foreach (var star in clearLevel)
        {
            star.IsActive = HasStars;
            star.Share = 0;
        }

        var mayRetry = Stage.IsOnMap && !Stage.EndsChapter && PazzleTutorial.instance is null;
        bRetry.IsActive = mayRetry;
        bNext.Position = new Vector2(mayRetry ? 119 : 0, -401);

        unitGrowth.Begin(Stage.unit, result.unitExp);
        rankGrowth.Begin(result.userExp);
        drops.Clear();

        cheering.DestroyChildren();

        cheering.Add(new PazzleShooter(Stage.Figure, Stage.Play.unit)).PlayAnim(FigureMove.Clear, isCrossFade: false);
    }

    public void OnTapBase() => bSkip = true;

    public void OnTapNext()
    {
        // The first tap shows the rest at once, the second leaves.
        if (!isFinish)
        {
            isFinish = bAllSkip = true;
            return;
        }

        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP2);
        Close();
    }

    public void OnTapRetry() => CloseThen(() => WantsRetry = true);

    protected override void OnOpened() => Run(IEGameResult());

    private static string TitleOf(PlayedStage stage) => stage.Mode == EventType.ClearLoop
        ? EventPlay.LoopStageName
        : string.Create(CultureInfo.InvariantCulture, $"ステージ　{stage.StageId}");
}
