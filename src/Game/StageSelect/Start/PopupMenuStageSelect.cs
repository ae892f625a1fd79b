/*
 * Shows a chosen stage before it is played and starts the play. The stage must already be set in
 * DeliveryDataManager: the constructor lays out empty nodes, and OnCreated fills them from there.
 * Whoever opens the popup then hands over the drops and the action for missing stamina. A tap on
 * play runs through the event's end, the skill check, the storing of items and colours, and the
 * stamina payment, and ends in the puzzle scene or a caution. Closing forgets the chosen stage
 * unless keepsStage was set first.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>The start popup: a stage's rules and drops, the partner, and the items to take along.</summary>
[Template("Menu_Stage")]
[Template("Event_Menu_Stage")]
[Template("Menu_Stage_DropExchange")]
[Template("Menu_Stage_ClearLoop")]
public sealed class PopupMenuStageSelect : PaperPopup
{
    private const int ItemPlaces = PazzleItemManage.Slots;

    private readonly Node record;
    private readonly Sprite[] imgScoreIcon;
    private readonly Label highScoreText;
    private readonly Label maxStarText;
    private readonly TiledImage maxStars;
    private readonly StageRulePanel rule;
    private readonly StageFaces faces;
    private readonly DropIcons dropItems;
    private readonly PartnerCard partner;
    private readonly GameButton gokurakuButton;
    private readonly StartItemSlot[] items;
    private readonly PriceButton play;
    private PazzleStageData pazzleData = new();
    /// <summary>
    /// Has no places until OnCreated builds the real one; until then Chosen is empty and Rented is
    /// 0.
    /// </summary>
    private StartItems useItem = new([], _ => 0, 0, 0);
    private string[] bubbleColor = [];
    /// <summary>
    /// Kept for IEChangePartner, which passes the list to the popup it opens anew instead of
    /// fetching it again.
    /// </summary>
    private DropItemList? drops;
    private Action? healCloseAction;
    /// <summary>
    /// Set through the skill caution's checkAction. It stays set for this popup's lifetime, so the
    /// partner's skill isn't checked again; a popup opened anew starts with the check on.
    /// </summary>
    private bool isCheck;
    private bool keepsStage;

    public PopupMenuStageSelect()
        : base("", height: 984)
    {
        Paper.Position = new(0, -24);
        record = At(new Node { Name = "record" }, 0, 0);
        // The array holds the lit stars, which lie inside their dark sockets. IEShowStars can
        // therefore hide and turn them while the sockets stay visible. The middle one is larger
        // and sits higher.
        imgScoreIcon = [.. Enumerable.Range(0, StageRules.MostStars).Select(i =>
        {
            var socket = At(new Sprite("icon_star_off") { Size = new(i == 1 ? 100 : 84) }, -248 + (i * 90), i == 1 ? -100 : -114, record);
            return socket.Add(new Sprite("icon_star") { FillsParent = true });
        })];

        At(new Label("ハイスコア", TextStyles.Note) { Pivot = Corner.Right }, 294, -70, record);
        highScoreText = At(new Label("", TextStyles.Large.In(Palette.Red)) { Pivot = Corner.Right }, 294, -106, record);
        highScoreText.Weight = FontWeight.Black;
        maxStarText = At(new Label("", TextStyles.Small) { Pivot = Corner.Right }, 294, -143, record);
        // The 0 for x is provisional: OnCreated moves the row once the width of the text beside it
        // is known.
        maxStars = At(
            new TiledImage("icon_star") { Pivot = Corner.Right, Size = new(22), space = new(-2, 0), tileCountX = StageRules.MostStars }, 0, -142, record);

        rule = At(new StageRulePanel(), 0, -224);
        At(new Chip("でてくるバブル"), -223, -310);
        faces = At(new StageFaces(), -158, -376);
        At(new Chip("もらえるもの"), 94, -310);
        dropItems = At(new DropIcons(), 162, -374);
        partner = At(new PartnerCard(GotoUnitScene, OnButtonUnitAuto), 0, -506);
        At(new Chip("もっていくアイテム"), -206, -616);
        gokurakuButton = At(new GameButton("調合屋へ", ButtonTone.Indigo, () => Visit(SceneName.MixingShop)) { Size = new(150, 50) }, 76, -615);
        At(new GameButton("せつめい", ButtonTone.Cream, OpenDiscription) { Size = new(150, 50) }, 236, -615);
        // Subtracting 1.5 centres four places on the paper: x is -238.5, -79.5, 79.5 and 238.5.
        items = [.. Enumerable.Range(0, ItemPlaces)
            .Select(place => At(new StartItemSlot(() => SetBool(place)), (place - 1.5f) * 159, -708))];

        play = new PriceButton("あそぶ", ButtonTone.Red, OnTapPlay)
        {
            Price = (Currency.Stamina, StaminaRules.PlayPrice),
            Size = new(434, 124),
        };
        At(play, 0, -864);
    }

    /// <summary>
    /// Called after the popup is shown, since the drops aren't read in OnCreated. With a running
    /// clear loop the list is ignored and the loop's next reward is shown.
    /// </summary>
    public void SetDropItemSprite(DropItemList? list)
    {
        drops = list;

        if (EventClearLoopManager.instance is { } loop)
            dropItems.ShowNextReward(loop.Progress.Next?.Reward);
        else
            dropItems.Show(list, keepsCardPlace: EventResources.Selected != EventType.DropExchange);
    }

    /// <summary>What to do when the player is out of stamina and doesn't fill it.</summary>
    public void SetHealCloseAction(Action? action) => healCloseAction = action;

    /// <summary>The chosen stage is kept, so the popup opens again when the player comes back.</summary>
    public static void GotoUnitScene() => Visit(SceneName.Unit);

    /// <summary>The item of each slot in the chosen stage; 0 is an empty slot.</summary>
    public static int[] OfferedItems()
    {
        // Until the InGame tutorial flag is set, or without stage data, the places are all empty,
        // so nothing can be taken along.
        if (!Tutorial.GetFlag(Tutorial.MainID.InGame) || DeliveryDataManager.instance?.GetStageData() is not { } stage)
            return new int[ItemPlaces];

        return EventResources.Selected == EventType.ClearLoop
            ? EventStartPanel.LoopItems()
            : [stage.itemId1, stage.itemId2, stage.itemId3, stage.itemId4];
    }

    // The event's page has its title where this popup has its banner; through the usual shade both would be read at once.
    public override void SetFilterColor(Color color) => base.SetFilterColor(EventResources.Current is null ? color : Palette.Night * 0.94f);

    /// <summary>
    /// Also the ReturnAction of the skill caution, so a play resumed from there goes through the
    /// steps from the start.
    /// </summary>
    public void OnTapPlay() => this.RunGuarded(IEOnTapPlay());

    /// <summary>
    /// The routine is started on the scene's object, because closing destroys this popup. The stage
    /// is kept, as the same one is to be shown again with the new partner.
    /// </summary>
    public void OnButtonUnitAuto() => CloseKeepingStage(() => SceneInitializeBase.instance?.RunGuarded(IEChangePartner()));

    protected override void OnCreated()
    {
        base.OnCreated();

        var board = DeliveryDataManager.instance!;
        var units = UnitResources.instance!;
        var stage = board.GetStageId();
        // False while the guided first play isn't done: the partner buttons and the shop button
        // are then disabled.
        var mayChoose = Tutorial.GetFlag(Tutorial.MainID.InGame);
        pazzleData = board.GetStageData() ?? pazzleData;

        var evType = (EventType)board.GetEventType();
        Paper.TitleBar.Title = evType switch
        {
            EventType.ClearLoop => EventPlay.LoopStageName,
            EventType.DropExchange => GetDropEventLevel(board.GetEventStageLevel()),
            _ => $"ステージ  {stage}",
        };

        ShowEvent(evType);
        highScoreText.Text = $"{UserData.GetStageHighScore(stage):N0}";
        maxStarText.Text = $"スコア {pazzleData.scoreS3:N0} 以上獲得";
        // The text must be set before this, as its width counts. Both nodes have their pivot at
        // the right: a text 150 wide at x 294 puts the stars' right edge at 294 - 150 - 6 = 138.
        maxStars.Position = maxStars.Position with { X = maxStarText.Position.X - maxStarText.TextSize.X - 6 };
        rule.Show(new PazzleOrder(pazzleData)
        {
            EventType = evType,
            EventLevel = board.GetEventStageLevel(),
            ClearLoopRest = board.GetClearLoopRest(),
        });

        // Ids and colours belong together by index. The colours go into a field because
        // IEOnTapPlay hands the same ones on for the play, so bubbles keep the colours shown here.
        units.GetPazzleUnits(out _, out bubbleColor, out var ids, pazzleData);

        // The guided stage has bubbles of three characters only.
        if (!mayChoose)
            ids[^1] = 0;

        faces.Show(ids, bubbleColor);
        partner.unitButton.IsEnabled = partner.unitButtonAuto.IsEnabled = gokurakuButton.IsEnabled = mayChoose;

        if (units.getUserLikeUnitData() is { } unit)
        {
            // Compares characters, not units, so another unit of the partner's character counts
            // too. A partner whose own unit isn't in the stage gets index -1, and thus no colour.
            var hasRelative = ids.Any(id => units.getUnitData(id)?.characterNumber == unit.getUnitCharacterID());
            partner.Show(unit, bubbleColor.ElementAtOrDefault(Array.IndexOf(ids, unit.getUnitID())), hasRelative);
        }

        // The rental price concerns the first place alone, and there only a player who owns none
        // of that item. At a price of 300 with 250 coins the item is marked as a rental but can't
        // be taken.
        useItem = new StartItems(
            OfferedItems(),
            id => ItemResources.instance?.GetItemNum(ItemResources.Type.Pazzle, id) ?? 0,
            pazzleData.itemId1Rental,
            UserData.currency_game);

        // Needs at least as many offered ids as there are slots. The tip is the slot's middle as a
        // share of the row: 0.125, 0.375, 0.625 and 0.875 for four slots.
        for (var place = 0; place < items.Length; place++)
            items[place].Show(useItem.Places[place], tip: (place + 0.5f) / items.Length);

        Run(IEShowStars(UserData.GetStageProgress(stage)));
    }

    protected override void OnOpened()
    {
        if (!Tutorial.GetFlag(Tutorial.MainID.InGame))
            Tutorial.PointWithin(play);
    }

    protected override void OnClosed()
    {
        base.OnClosed();

        // Plain closing forgets the stage. That includes an ended event and unpaid stamina, which
        // don't go through CloseKeepingStage.
        if (!keepsStage && DeliveryDataManager.instance is { } board)
        {
            board.SetStageId(0);
            board.SetNextStageId(-1);
        }

        Destroy();
    }

    private static void Visit(string scene)
    {
        DeliveryDataManager.instance?.SetUnitReturnType(DeliveryDataManager.instance.GetEventType());
        SequenceManager.instance?.NextSceneAndAbLoad(scene);
    }

    /// <summary>
    /// An unknown unit gives null, which equals no character id, so SkillCheck doesn't take it for
    /// the partner.
    /// </summary>
    private static int? CharacterOf(int unit) => LoadedTables.Unit.dataMaster.GetValueOrDefault(unit)?.id_chara;

    private static string GetDropEventLevel(float level) => level switch
    {
        EventRules.NormalLevel => "ふつう",
        EventRules.HardLevel => "難問",
        EventRules.HardestLevel => "鬼ムズ",
        _ => "普通",
    };

    // Drawn and generated stages keep no stars and no high score.
    private void ShowEvent(EventType type)
    {
        // The event panel takes the place of the record, so just one of them is visible.
        record.IsActive = type is not (EventType.DropExchange or EventType.ClearLoop);

        if (!record.IsActive)
            At(new EventStartPanel(type), 0, -106);

        if (EventTitleSprite.instance?.titleSprite is { } imgEventTitle)
            At(new Sprite(imgEventTitle) { Size = new(420, 120) }, 0, 116);
    }

    /// <summary>Closes without forgetting the chosen stage, which the puzzle plays and the map opens again.</summary>
    private void CloseKeepingStage(Action then)
    {
        // Must be set before closing, since OnClosed reads it to decide whether the stage is
        // forgotten.
        keepsStage = true;
        CloseThen(then);
    }

    private IEnumerator IEChangePartner()
    {
        // The selection reports back through a callback; the flag lets the routine wait for it
        // before anything is shown anew.
        var isDone = false;

        // Where a bonus unit brings more, the choice mustn't put it aside.
        var bonusUnits = EventResources.Selected > EventType.MiniMap ? EventResources.Current?.effect_ids : null;
        UnitResources.instance!.AutoSelectLikeUnit(_ => isDone = true, pazzleData, bonusUnits);
        yield return Wait.Until(() => isDone);

        // The map is built anew for its marker, and then opens this popup by itself.
        if (SceneInitializeBase.instance is SceneInitializeMenu)
        {
            SceneInitializeMenu.OpenMenu(SceneInitializeMenu.MenuIndex.Stage_01_Map);
            yield break;
        }

        yield return EventClearLoopManager.instance?.IEShowPartner();

        // Name picks the same template as before. The new popup starts without drops and heal
        // action, so both are carried over from this one.
        var popup = PopupManager.Show<PopupMenuStageSelect>(Name);
        popup.SetDropItemSprite(drops);
        popup.SetHealCloseAction(healCloseAction);
    }

    private static void OpenDiscription() => PopupManager.Show<PopupItemDiscription>();

    /// <summary>
    /// StartItems decides, and the slot shows its answer: a tap beyond the owned number leaves the
    /// slot unchosen.
    /// </summary>
    private void SetBool(int place) => items[place].ShowChosen(useItem.Toggle(place));

    /// <summary>
    /// The stars overlap in their movement. With three, the last starts at 0.22 + 2 × 0.12 = 0.46
    /// seconds and rests at 0.91. With 0 stars the sockets stay dark.
    /// </summary>
    private IEnumerator IEShowStars(int stars)
    {
        foreach (var star in imgScoreIcon)
            star.IsActive = false;

        yield return Wait.Seconds(0.22f);

        foreach (var star in imgScoreIcon.Take(stars))
        {
            star.IsActive = true;
            star.Scale = Vector2.Zero;
            star.Rotation = -160;
            star.TurnTo(0, 0.45f, Ease.OutBack);
            star.ScaleTo(1, 0.45f, Ease.OutBack);
            yield return Wait.Seconds(0.12f);
        }
    }

    private IEnumerator IEOnTapPlay()
    {
        // The event's screen tells it as soon as nothing is open any more.
        if (EventResources.HasEnded)
        {
            Close();
            yield break;
        }

        // Without a partner there is no skill to check, and the play goes on.
        if (!isCheck && UnitResources.instance?.getUserLikeUnitData() is { } unit)
        {
            var result = SkillCheck.Check(unit.GetSkillKey(), unit.getUnitCharacterID(), pazzleData, CharacterOf);

            if (result != SkillCheck.Result.Fine)
            {
                Warn(result);
                yield break;
            }
        }

        // Items, retry flag and colours are stored before the payment, so they are in place when
        // the puzzle scene loads.
        ItemResources.instance?.SetUseItemPazzle(useItem.Chosen, useItem.Rented);
        DeliveryDataManager.instance?.SetRetryFlag(false);
        DeliveryDataManager.instance?.SetStageBubbleColor(bubbleColor);

        // Starts as false, so a payment that ends without an answer counts as unpaid. The popup
        // then closes and the stamina caution gets healCloseAction, with which
        // StageLauncher.Launch starts the same stage again.
        var isPaid = false;
        yield return StaticAPI.IEStaminaUse(this, isPazzle: false, result => isPaid = result);

        if (isPaid)
            CloseKeepingStage(() => SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Puzzle));
        else
            CloseThen(() => PopupManager.Show<PopupCautionStamina>().SetCloseAction(healCloseAction));
    }

    /// <summary>
    /// Ends the current attempt: IEOnTapPlay stops after this, and a play goes on only through a
    /// new OnTapPlay. Once checkAction has set isCheck, that one passes the check.
    /// </summary>
    private void Warn(SkillCheck.Result result)
    {
        var caution = PopupManager.Show<PopupCautionSkill>();
        caution.Setting((int)result);
        caution.ReturnAction = OnTapPlay;
        caution.checkAction = () => isCheck = true;
    }

    /// <summary>
    /// Measures from the top centre of the parent, with negative y going down. Anchor and Position
    /// from an initializer are overwritten here, whereas Pivot and Size stay.
    /// </summary>
    private T At<T>(T node, float x, float y, Node? parent = null)
        where T : Node
    {
        node.Anchor = Corner.Top;
        node.Position = new Vector2(x, y);
        return (parent ?? Paper).Add(node);
    }
}
