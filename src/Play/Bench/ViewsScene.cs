/*
 * Shows a list frame filled with text styles, balance panels and price buttons. All is built once
 * in the constructor, and the actions of the frame and of the cancel button are empty, so the page
 * is there to be looked at.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>The views that most screens are made of, on one page: list frame, text styles, prices and balances.</summary>
[Scene("Views")]
public sealed class ViewsScene : Node
{
    public ViewsScene()
    {
        // The balance is a function with a fixed answer, so no player is needed.
        var purse = new Currency("icon_gem", () => 1230);
        var frame = Add(new ListFrame("見本", () => { }) { Heading = "文字と ねだん" });
        frame.TitleBar.Add(new PurseView(purse));
        frame.AddAction("けってい", () => { }, "ひとこと そえられます");

        var column = frame.AddList(new Column { Spacing = 10 });
        TextStyle[] onPaper = [TextStyles.Small, TextStyles.Note, TextStyles.Warning, TextStyles.Body, TextStyles.Large];
        TextStyle[] outlined = [TextStyles.SmallOutlined, TextStyles.BodyOutlined, TextStyles.Title, TextStyles.Huge];

        foreach (var styles in new[] { onPaper, outlined })
            column.Add(new Row { Spacing = 20, Children = [.. styles.Select(style => new Label("宵まつり", style))] });

        // A balance of 1230 covers the price of 20 but not the 3000 below, so both cases can be
        // seen. The third panel is given two amounts in place of a price.
        column.Add(new BalancePanel()).Show(purse, price: 20);
        column.Add(new BalancePanel()).Show(purse, price: 3000);
        column.Add(new BalancePanel()).Show(Currency.Game, from: 128450, to: 138450);
        column.Add(new PriceButton("10回 ひく", ButtonTone.Red) { Price = (purse, 3000), Size = new(450, 126) });
        column.Add(new PriceButton("", ButtonTone.Gold) { Price = (purse, 100), Size = new(170, 78) });

        var buttons = column.Add(new ButtonRow(ColumnPopup.BodyWidth));
        buttons.Add("やめる", ButtonTone.Cream, () => { });
        buttons.Add(new PriceButton("つづける", ButtonTone.Jade) { Price = (purse, 20) });
    }
}
