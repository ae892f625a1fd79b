/*
 * Builds the garden's lower bar and passes its taps on to TrainingManager, which does the work.
 * The bar keeps no plant: Show derives buttons, rest time and hint from the record it is given, so
 * it has to be called again after a change. TrainingManager does so when a frame is selected, when
 * a record is replaced and on each counted second.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>What can be done for the selected frame: the four cares and the rest's end, a revival, or a new fry.</summary>
public sealed class CareBar : Node
{
    private const float Height = 222;

    private readonly CareButton[] cares;
    private readonly Label hint;
    private readonly CooltimeWindow windowCooltime;
    private readonly GameButton quickEnd;
    private readonly GameButton objBtnRecover;
    private readonly PriceButton objBtnBuy;

    public CareBar(TrainingManager training)
    {
        Fill();
        var bar = Add(new GardenBar("お世話", Height, () => StaticFunctions.BackToMenus(SceneName.Home)));
        var row = bar.Add(new Row { Anchor = Corner.Bottom, Position = new(0, 70), Spacing = 10 });
        cares = [.. Enum.GetValues<CareItem>().Select(item => row.Add(new CareButton(item, () => training.LevelUp(item))))];

        hint = bar.Add(new Label("", GardenBar.HintStyle)
        {
            Anchor = Corner.TopRight,
            Pivot = Corner.Right,
            Position = new(-20, GardenBar.HeadLine),
        });

        windowCooltime = bar.Add(new CooltimeWindow { Anchor = Corner.TopRight, Position = new(-186, GardenBar.HeadLine) });

        quickEnd = bar.Add(new GameButton("いそぐ", ButtonTone.Jade, training.CooltimeQuickEnd)
        {
            Anchor = Corner.TopRight,
            Position = new(-92, GardenBar.HeadLine),
            Size = new(156, 66),
        });

        // This button and the next share one place above the pot and start hidden, until Show
        // finds a withered plant or an empty frame.
        objBtnRecover = AddAbovePot(new GameButton("たすける", ButtonTone.Red, training.OpenRecovery));
        objBtnBuy = AddAbovePot(new PriceButton("稚魚を むかえる", ButtonTone.Red, training.OpenBuy));
        objBtnBuy.Price = (Currency.Game, GardenRules.PlantPrice);
    }

    public void Show(TrainingManager.GoldfishParam plant)
    {
        foreach (var care in cares)
            care.Show(plant.TakesCare);

        windowCooltime.Setup(plant);
        // Hurrying is offered just as long as the rest time shows, so Setup has to come first.
        quickEnd.IsActive = windowCooltime.IsActive;
        objBtnRecover.IsActive = plant.IsWithered;
        objBtnBuy.IsActive = plant.IsEmpty;

        // The first matching case wins, so the order matters. A plant that takes no care gets an
        // empty hint before the daily limit is looked at; the limit is therefore told only to a
        // plant that could otherwise be cared for.
        hint.Text = plant switch
        {
            { IsEmpty: true } => "はちが あいています",
            { IsWithered: true } => "枯れて しまいました",
            { TakesCare: false } => "",
            { training_limit_flag: true } => "つづきは また あした",
            _ => "いま お世話 できます",
        };
    }

    // High enough to stay clear of a visiting resident's balloon.
    private T AddAbovePot<T>(T button)
        where T : GameButton
    {
        (button.Anchor, button.Position, button.Size, button.IsActive) = (Corner.Bottom, new(0, 830), new(440, 112), false);
        return Add(button);
    }
}
