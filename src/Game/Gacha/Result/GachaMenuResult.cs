/*
 * Shows the prizes of the last draw and offers another. IEOnLoading fills the cells from
 * GachaResources, has the grid place them and sets up the two retry buttons; OnMenuStart then
 * reveals the cells one after another and starts the recurring shine. Cells are kept between
 * visits and reused, so all later steps go through Cells, which leaves out the inactive ones.
 * During the guided draw, OK is the only one of the three buttons left enabled, and it leads home.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>All that a draw has brought, and the buttons to draw again.</summary>
[Template("Prefab/Gacha/Menu/Gacha_02_Result")]
public sealed class GachaMenuResult : SceneSubMenuBase
{
    /// <summary>
    /// Seconds between the starts of two neighbouring cells. With ten prizes the last starts after
    /// 9 × 2/15 = 1.2 seconds, and the first common shine comes after 10 × 2/15 + 2, about 3.3
    /// seconds.
    /// </summary>
    private const float RevealStep = 2f / 15;
    private const float FirstShine = 2;
    private const float ShinePause = 4;

    private readonly List<GachaResultItem> resultItem = [];
    private readonly GachaGrid grid;
    private readonly GachaButton btnRetry;
    private readonly GachaButton btnRetry10;
    private readonly GameButton ok;

    public GachaMenuResult()
    {
        Fill();
        Children =
        [
            new Backdrop("bg_menu_gacha_result"),
            new Motes { FillsParent = true },
            new Label("仲間が ふえました！", TextStyles.Title) { Anchor = Corner.Top, Position = new(0, -170), Scale = new(1.14f) },
            grid = new GachaGrid { Position = new(0, 78) },
            btnRetry = new GachaButton("もう1回", ButtonTone.Cream, new(232, 92), TextStyles.Body) { Position = new(-239, 284) },
            btnRetry10 = new GachaButton("もう10回", ButtonTone.Indigo, new(232, 92), TextStyles.Body) { Position = new(-239, 184) },
            ok = new GameButton("OK", ButtonTone.Red, OnButtonOK)
            {
                Anchor = Corner.Bottom,
                Position = new(125, 234),
                Size = new(460, 190),
                AnswersBack = true,
            },
        ];
        btnRetry.Anchor = btnRetry10.Anchor = Corner.Bottom;
    }

    /// <summary>
    /// Without a GachaResources instance the comparison is with null, so this is false.
    /// </summary>
    private static bool IsGuided => GachaResources.instance?.tutorial_id == GachaResources.TutorialId.True;

    private IEnumerable<GachaResultItem> Cells => resultItem.Where(cell => cell.IsActive);

    public override IEnumerator IEOnLoading()
    {
        var gacha = GachaResources.instance!;

        // The pool only grows. After a draw of ten, a single draw finds ten cells, fills the first
        // and switches the other nine off below.
        while (resultItem.Count < gacha.Result.Count)
            resultItem.Add(grid.Add(new GachaResultItem()));

        foreach (var (place, cell) in resultItem.Index())
        {
            cell.IsActive = place < gacha.Result.Count;

            if (cell.IsActive)
                cell.Setup(gacha.Result[place]);
        }

        // Must follow the loop above, because the grid counts and places only the active children.
        grid.OnSetup();
        OfferAgain(btnRetry, gacha.Select, count: 1);
        OfferAgain(btnRetry10, gacha.Select, GachaRules.TenDraws);
        SoundManager.PlayBgm(SceneInitializeBase.instance!.bgmCurId);
        yield return null;
    }

    public override void OnMenuStart()
    {
        SingleAnimator.instance?.Play("out");

        foreach (var (place, cell) in Cells.Index())
            cell.Run(cell.IEPlayEffect(place * RevealStep));

        Run(IEPlayEffectLoop(Cells.Count() * RevealStep));

        if (IsGuided)
            Tutorial.PointWithin(ok);
    }

    private static void OfferAgain(GachaButton button, GachaSelect? last, int count)
    {
        // The copy changes only the count and keeps the gacha and IsPrimeOnly. After a draw with
        // IsPrimeOnly, the offer of ten therefore has IsOffered false and can't be paid.
        button.Offer = last is null ? null : last with { Count = count };
        button.IsEnabled = !button.isDimmer && !IsGuided;
    }

    private static void OnButtonOK()
    {
        // Outside the tutorial OK returns to the top menu. In it, GoHome is handed to the tutorial
        // popup, or called at once if OpenPopup returns false.
        if (!IsGuided)
            SceneInitializeGacha.OpenMenu(SceneInitializeGacha.MenuIndex.Gacha_00_Top);
        else if (!Tutorial.OpenPopup("gacha", GoHome))
            GoHome();
    }

    private static void GoHome() => SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Home);

    private IEnumerator IEPlayEffectLoop(float delay)
    {
        yield return Wait.Seconds(delay + FirstShine);

        // Runs without an end of its own, and asks for Cells anew each round.
        while (true)
        {
            foreach (var cell in Cells)
                cell.PlayEffectOnce();

            yield return Wait.Seconds(ShinePause);
        }
    }
}
