/*
 * Shows the player's id with a copy button, and below it a column of rows that lead to other
 * pages. The page knows none of those pages: its owner calls AddWay for each, gives the action to
 * run, and keeps the returned badge to mark the row. Rows appear in the order of the calls, always
 * under the id panel.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The player's own id, and the ways to new friends.</summary>
public sealed class FriendAddPage : Node
{
    private readonly Column ways;
    private readonly Label myIDNumber;

    public FriendAddPage()
    {
        var myId = new Sprite("panel_violet")
        {
            Size = new(696, 136),
            Children =
            [
                Placing.Text("あなたの ID", TextStyles.Note.In(Palette.Gold), x: 40, y: 42, width: 300),
                myIDNumber = Placing.Text("", TextStyles.Title, x: 40, y: 86, width: 420),
                new GameButton("コピー", ButtonTone.Cream, CopyMyID) { Size = new(170, 76) }.At(580, 68),
            ],
        };

        // The id panel is the column's first child, which keeps it above the rows added later.
        ways = Add(new Column { Anchor = Corner.Top, Pivot = Corner.Top, Spacing = 10, Children = [myId] });
    }

    /// <summary>Adds a row that leads to another page, and gives its badge.</summary>
    public Badge AddWay(string icon, string title, string hint, Action open)
    {
        // Made apart from the row so that it can be returned; it is the last child and so lies
        // over the row's picture.
        var badge = new Badge { Position = new(-22, -14) };

        ways.Add(new PictureButton(open)
        {
            Size = new(700, 138),
            Children =
            [
                new Sprite("row") { FillsParent = true },
                new Sprite("round") { Size = new(100), Children = [new Sprite(icon) { Size = new(64), Position = new(0, 3) }] }.At(76, 68),
                Placing.Text(title, TextStyles.Large, x: 146, y: 50, width: 460),
                Placing.Text(hint, TextStyles.Reading, x: 146, y: 92, width: 460),
                new Sprite("arrow_right") { Size = new(52), Fit = Fit.Inside }.At(648, 68),
                badge,
            ],
        });

        return badge;
    }

    /// <summary>
    /// Read at each showing rather than in the constructor, so the label follows the id known at
    /// that time.
    /// </summary>
    protected override void OnEnabled() => myIDNumber.Text = $"{UserData.user_id}";

    private void CopyMyID()
    {
        // Copies the label's text, so the clipboard gets exactly what the player sees. World is
        // there only while the page is part of a running tree, which a press of the button
        // implies.
        World!.Input.Clipboard.Text = myIDNumber.Text;
        PopupFriendNotification.Open().IDCopy();
    }
}
