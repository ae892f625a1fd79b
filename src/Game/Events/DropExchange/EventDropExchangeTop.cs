/*
 * Builds the front page of the drop exchange and starts its stages. The constructor lays out the
 * picture, the found items with the way to the shop, and the level buttons, which pass their level
 * to OnClickPlayButton. Playing draws a stage of that level, stores both on DeliveryDataManager
 * and starts the download. OnStarted reads the stored level back, so a return from the unit screen
 * goes on with the level chosen before.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.StageSelect;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The top of the drop exchange: what the player has found, the way to the shop, and the three levels.</summary>
public sealed class EventDropExchangeTop : Node
{
    private const string Picture = "bg_adv_nabezoko";

    private readonly EventChanceupUnit chanceupUnit;

    public EventDropExchangeTop(EventTable.EventData data, Action openExchange)
    {
        // Only ids above 0 stand for an item. The purses and the level buttons share this list, so
        // they show the same items in the same order.
        int[] items = [.. data.event_item_ids.Where(id => id > 0)];
        Fill();
        Children = [new Backdrop(Picture) { Tint = new(190, 170, 210) }, new Motes { FillsParent = true }];

        var page = Add(new EventPage());
        page.Put(new Sprite(data.main_sprite) { Size = new(750, 420) }, 375, 316);

        // Where the window is tall, the header doesn't hide the picture's upper edge.
        page.Put(new Panel { Size = new(750, 30), Tint = Palette.Ink }, 375, 91);
        page.Put(new Panel { Size = new(750, 4), Tint = Palette.Gold }, 375, 104);
        page.Put(new Panel { Size = new(750, 50), Tint = Palette.Ink }, 375, 548);
        page.Put(new Panel { Size = new(750, 4), Tint = Palette.Gold }, 375, 527);
        page.Put(new EventDateLabel(), 375, 551);
        page.Put(EventButtons.Guide(), 688, 178);

        var found = page.Put(new Sprite("sheet") { Size = new(726, 150) }, 375, 658);
        found.Add(new Chip("ひろった おとしもの") { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(24, -36) });
        found.Add(new EventItemPurses(items, width: 490) { Position = new(-100, -24) });
        var exchange = found.Add(new GameButton("交換所", ButtonTone.Gold, openExchange) { Position = new(252, 0), Size = new(186, 110) });
        exchange.Label.FontSize = TextStyles.Large.Size;

        chanceupUnit = page.Put(new EventChanceupUnit("おとしものが ふえる 仲間", 404), 216, 808);
        page.Put(new PopupEventMenuBalloonAnim(new Balloon("むずかしいほど\nたくさん 見つかるよ") { Tip = 0.66f }), 584, 802);

        // The limits on these buttons are fixed words and aren't worked out from the level, so a
        // change to the levels in EventRules may need a change here too.
        page.Put(LevelButton("ふつう", "いつもの 手玉", ButtonTone.Jade, EventRules.NormalLevel, items), 132, 1036);
        page.Put(LevelButton("難問", "手玉・時間 7割", ButtonTone.Indigo, EventRules.HardLevel, items), 375, 1036);
        page.Put(LevelButton("鬼ムズ", "手玉・時間 半分", ButtonTone.Red, EventRules.HardestLevel, items), 618, 1036);
    }

    public void OnClickPlayButton(float level) => this.RunGuarded(IEPlayDropExchange(level));

    protected override void OnStarted()
    {
        chanceupUnit.Setup(EventType.DropExchange);

        // This starts a play without a click, maybe before the scene can be seen, which is why
        // IEPlayDropExchange waits for SceneShown before it launches.
        if (SceneInitializeEvent.TakeUnitReturn())
            OnClickPlayButton(DeliveryDataManager.instance!.GetEventStageLevel());
    }

    /// <summary>
    /// Runs whenever this node is enabled, not just at the first start, so the event's music is
    /// asked for again each time.
    /// </summary>
    protected override void OnEnabled() => SceneInitializeEvent.PlayEventBGM(EventType.DropExchange);

    private IEnumerator IEPlayDropExchange(float level)
    {
        // Next gives 0 up to StagesALevel - 1, so the stage stays within its level's run: with a
        // first stage of 101 and 10 stages a level, it would be one of 101 to 110.
        var (board, stage) = (DeliveryDataManager.instance!, EventRules.FirstStageOf(level) + World!.Random.Next(EventRules.StagesALevel));
        board.SetEventStageLevel(level);
        board.SetStageId(stage);
        ItemResources.instance!.SetUseItemPazzle(null);
        yield return SequenceManager.SceneShown;
        // The callback carries the level and not the stage, so when it is called it goes through
        // the whole method again and draws anew.
        yield return StageLauncher.IEDownloadStageAsset(this, stage, () => OnClickPlayButton(level));
    }

    /// <summary>
    /// The click handler keeps the level it was made with, so each button starts its own. The items
    /// only serve for the icons, and the negative spacing moves these closer together to fit the
    /// button.
    /// </summary>
    private GameButton LevelButton(string name, string limit, ButtonTone tone, float level, IEnumerable<int> finds)
    {
        var button = new GameButton(name, tone, () => OnClickPlayButton(level)) { Size = new(232, 290) };
        (button.Label.FontSize, button.Label.Position) = (TextStyles.Title.Size, new(0, 90));
        button.Content.Add(new Label(limit, TextStyles.NoteOutlined) { Position = new(0, -42) });

        var icons = button.Content.Add(new Row { Position = new(0, 18), Spacing = -10 });

        foreach (var item in finds)
            icons.Add(new Sprite(Currency.Item(ItemResources.Type.Event, item).Icon) { Size = new(72), Fit = Fit.Inside });

        // The price on the plate comes from the same StaminaRules value for each level; only name,
        // limit and tone tell the buttons apart.
        button.Content.Add(new Sprite("plate_small")
        {
            Position = new(0, -92),
            Size = new(104, 42),
            Tint = Palette.Ink,
            Children =
            [
                new Sprite(Currency.Stamina.Icon) { Position = new(-22, 2), Size = new(44) },
                new Label($"{StaminaRules.PlayPrice}", TextStyles.BodyOutlined) { Position = new(22, 0) },
            ],
        });

        return button;
    }
}
