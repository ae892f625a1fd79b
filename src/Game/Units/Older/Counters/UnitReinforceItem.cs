/*
 * Shows one material with a count that runs up or down while a button is held. Call init first; it
 * sets the item and the total and puts the count at zero. A press starts the IERepeat routine,
 * which changes useCount within 0 and allCount, and a release stops it. Both buttons share one
 * routine, so pressing one ends what the other began.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Counts one material up and down for as long as a button is held. It keeps the count to itself.</summary>
public sealed class UnitReinforceItem : Node
{
    private const float FirstWait = 0.5f;
    private const float StepWait = 0.01f;

    private readonly ItemCell icon;
    private readonly Label nameText;
    private readonly Label useText;
    private readonly Label allText;
    private readonly GameButton leftButton;
    private readonly GameButton rightButton;
    /// <summary>
    /// Null until init has run, so getItemNumber and a tap on the icon depend on that call.
    /// </summary>
    private UnitItemData myItem = null!;
    private Routine? job;
    private int allCount;
    /// <summary>
    /// Starts as true, so holding works without jobStart; after jobStop, presses are ignored until
    /// jobStart.
    /// </summary>
    private bool jobCheck = true;

    public UnitReinforceItem()
    {
        Size = new(ColumnPopup.BodyWidth, 104);

        Children =
        [
            icon = new ItemCell(new(96), clicked: buttonClickItemDetail).At(52, 52),
            nameText = Placing.Text("", TextStyles.Note, 112, 36, 210),
            Placing.Text("所持", TextStyles.Caption, 112, 72, 50),
            allText = Placing.Text("", TextStyles.Note, 162, 72, 120),
            leftButton = HeldButton("−", "fewer", -1).At(372, 52),
            useText = new Label("000", TextStyles.Number).At(462, 52),
            rightButton = HeldButton("+", "more", 1).At(552, 52),
        ];
    }

    public int useCount { get; private set; }

    public void init(int itemId, int count)
    {
        myItem = new UnitItemData(itemId);
        icon.Show(PresentType.ItemUnit, itemId);
        icon.Name = $"counter_{itemId}";
        // Must come before the texts are set: it writes the total padded, such as "007", and the
        // next line replaces that with "7".
        setItemCount(count);
        (nameText.Text, allText.Text) = (myItem.itemName, $"{count}");
    }

    public void setItemCount(int count)
    {
        (allCount, useCount) = (count, 0);
        (allText.Text, useText.Text) = ($"{count:000}", "000");
        setLeftButtonDisable(false);
    }

    /// <summary>
    /// True enables the button and false disables it; the same goes for the right one.
    /// </summary>
    public void setLeftButtonDisable(bool isEnabled) => leftButton.IsEnabled = isEnabled;

    public void setRightButtonDisable(bool isEnabled)
    {
        rightButton.IsEnabled = isEnabled;

        // The routine doesn't look at the button's state, so a count that is already running has
        // to be stopped here.
        if (!isEnabled)
            job?.Stop();
    }

    public void jobStart() => jobCheck = true;

    public void jobStop()
    {
        jobCheck = false;
        job?.Stop();
    }

    public int getItemNumber() => myItem.itemID;

    public void buttonClickItemDetail()
    {
        // The detail call takes no argument, so the item's id is handed over through this static
        // field beforehand.
        UnitVartial.selectItemNumber = getItemNumber();
        UnitReinforce.buttonClickItemDetail();
    }

    private GameButton HeldButton(string sign, string name, int step)
    {
        var button = new GameButton(sign) { Name = name, Size = new(84, 74) };

        button.Label.FontSize = TextStyles.Title.Size;
        button.Touch.Up += _ => job?.Stop();

        button.Touch.Down += _ =>
        {
            job?.Stop();

            if (jobCheck && button.IsEnabled)
                job = Run(IERepeat(step));
        };

        return button;
    }

    private IEnumerator IERepeat(int step)
    {
        // The count changes before the wait, so a short tap gives one step. With 3 owned, holding
        // plus shows 1, then 2 after 0.51 s and 3 after another 0.01 s; 4 would pass allCount, so
        // the loop ends.
        for (var wait = FirstWait + StepWait; useCount + step >= 0 && useCount + step <= allCount; wait = StepWait)
        {
            useCount += step;
            useText.Text = $"{useCount:000}";
            setLeftButtonDisable(useCount > 0);
            yield return Wait.Seconds(wait);
        }
    }
}
