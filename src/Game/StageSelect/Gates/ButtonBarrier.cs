/*
 * Draws a closed gate on the stage road and takes it from closed to gone. BarrierInit supplies the
 * data and star count and places the keeper, who is loaded in a coroutine and may come later than
 * the first tap. A tap opens PopupStageBarrier, which gets SetBarrierOff as its EndAction; that
 * call marks the gate open, informs the listener and starts the animation at whose end the node
 * destroys itself.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>A closed gate on the road, with its keeper. It shows the player's stars and how many it needs.</summary>
public sealed class ButtonBarrier : Button
{
    private const string Keeper = "skin_sd_0025_0001";
    /// <summary>
    /// Length of the whole opening, from the sound to the removal of the node.
    /// </summary>
    private const float SecondsUntilGone = 5;
    private const float KeeperReach = 80;

    private readonly Sprite gate;
    private readonly Sprite seal;
    private readonly Label now_soul_num;
    private readonly Sprite objBloom;
    private readonly Node plate;
    private StageTable.BarrierData? data;
    private Figure? keeper;
    private Vector2 keeperPlace;
    private int soul_count;
    /// <summary>
    /// Set as soon as opening begins. The gate stays on the road for some seconds after that, and
    /// this keeps taps from showing the popup again.
    /// </summary>
    private bool isOpen;

    public ButtonBarrier()
    {
        Name = "gate";
        Size = new(170, 150);
        Clicked = OnTapBarrier;
        Children =
        [
            gate = new Sprite { Position = new(0, 22), Size = new(168, 133) },
            seal = new Sprite { Position = new(0, 8), Size = new(106, 62) },
            plate = new Sprite("purse")
            {
                Name = "stars",
                Size = new(138, 38),
                Children =
                [
                    now_soul_num = new Label("", TextStyles.Note) { Position = new(14, 0), Size = new(96, 30), Weight = FontWeight.Black },
                    new Sprite("icon_star") { Anchor = Corner.Left, Position = new(4, 2), Size = new(44) },
                ],
            },
            objBloom = new Sprite { Name = "fukidasi", Size = new(58, 51), IsActive = false },
        ];
    }

    /// <summary>Raised when the gate has opened.</summary>
    public Action? Opened { get; set; }

    /// <summary>
    /// The gate must already have its Position and its parent, because the keeper's place is worked
    /// out from both.
    /// </summary>
    public void BarrierInit(StageTable.BarrierData data, int stars)
    {
        this.data = data;
        soul_count = stars;
        now_soul_num.Text = $"{stars} / {data.soul_num}";
        StageResources.Show("gate", gate);
        StageResources.Show("gate_seal", seal);

        // The chapter's stages in order of their id, so that their places follow one another along
        // the road.
        var stages = LoadedTables.Stage.dataStage.Values.Where(stage => stage.id_chapter == data.id_chapter).OrderBy(stage => stage.id_data);
        keeperPlace = KeeperPlace.Find(Position, [.. stages.Select(RoadCurve.PlaceOf)], data.end_id_stage, Parent!.Size.X);
        plate.Position = keeperPlace + new Vector2(0, -26);

        // The keeper and his balloon appear only once the InGame tutorial flag is set. Until then
        // the gate and its star count stand alone, and can still be tapped.
        if (Tutorial.GetFlag(Tutorial.MainID.InGame))
            Run(IEPlaceKeeper());
    }

    public void OnTapBarrier()
    {
        if (isOpen || data is null)
            return;

        UiSound.Play(UiSound.Button);

        var popup = PopupManager.Show<PopupStageBarrier>();
        // The popup is shown first and gets its values afterwards, so Init comes last, when all of
        // them are set.
        popup.barrier_id = data.id_data;
        popup.require_soul_num = data.soul_num;
        popup.now_soul_count = soul_count;
        popup.EndAction = SetBarrierOff;
        popup.Init();
    }

    /// <summary>Opens the gate. If the stage before it is cleared, the one behind it can be chosen at once.</summary>
    public void SetBarrierOff()
    {
        // Needs an earlier BarrierInit, since data is used below without a test for null.
        isOpen = true;
        var behind = data!.FirstBehind;

        if (UserData.GetLatestStageProgress() == behind)
            DeliveryDataManager.instance?.SetLatestStage(behind);

        // Raised at the start of the animation, not at its end, and after the latest stage has
        // been set, so a listener already finds the new choice.
        Opened?.Invoke();
        Run(IEOpen());
    }

    // A tap on the keeper or the star count is a tap on the gate.
    protected override bool Covers(Vector2 place)
        => base.Covers(place) || Vector2.Distance(place, keeperPlace + new Vector2(0, 40)) < KeeperReach;

    private IEnumerator IEPlaceKeeper()
    {
        // Without an asset manager there is no keeper or balloon, and the gate works without them.
        if (AssetBundleManager.instance is not { } assets)
            yield break;

        yield return assets.IECachAssetBundle(null, AB_Category.Chara, Keeper);

        // Beside the road there may be no ground.
        StageResources.Show("gate_cloud", Add(new Sprite { Position = keeperPlace + new Vector2(0, -8), Size = new(180, 76) }));
        keeper = Add(new Figure(Keeper) { Position = keeperPlace, Scale = new(0.3f), IsTouchable = false });
        // The cloud and the keeper were added after the plate, so it is brought forward again to
        // keep the star count readable.
        plate.BringToFront();
        // The balloon's picture tells whether the stars suffice: with 30 needed, 30 already counts
        // as enough.
        StageResources.Show(soul_count >= data!.soul_num ? "fukidashi_pass" : "fukidashi", objBloom);
        // The gate may have been opened while the keeper was loading; then the balloon stays
        // hidden.
        objBloom.IsActive = !isOpen;
        objBloom.IsFlippedX = keeperPlace.X < 0;
        // The balloon leans outwards: 44 to the right of a keeper whose X is above 0, 44 to the
        // left of one below it, where the picture is mirrored too.
        var balloonPlace = keeperPlace + new Vector2(Math.Sign(keeperPlace.X) * 44, 124);
        objBloom.Change(1.1f, share => objBloom.Position = balloonPlace + new Vector2(0, 6 * share), Ease.InOutSine).Swinging();
    }

    private IEnumerator IEOpen()
    {
        objBloom.IsActive = false;
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_DOOR);
        seal.FadeTo(0, 0.5f);
        seal.ScaleTo(1.8f, 0.5f, Ease.OutCubic);
        // The keeper may be missing or still loading when the gate opens, hence the test for null
        // here and at his walk.
        keeper?.Hop();
        yield return Wait.Seconds(0.8f);
        keeper?.MoveTo(keeperPlace + new Vector2(Math.Sign(keeperPlace.X) * 40, 0), 0.8f, Ease.InOutSine);
        // The waits add up to SecondsUntilGone: 0.8 before the walk, 5 - 1.4 = 3.6 here and 0.6
        // for the fade. Whoever changes one of them must adjust the 1.4.
        yield return Wait.Seconds(SecondsUntilGone - 1.4f);
        yield return this.FadeTo(0, 0.6f);
        Destroy();
    }
}
