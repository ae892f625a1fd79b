/*
 * Shows the points that are about to be banked, their split into score and bonus, and what the
 * next reward still needs after them. The constructor lays out the texts; Setup fills them and
 * hides the parts that don't apply.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The points that the last plays earned, and how many more the next reward needs.</summary>
[Template("Event_ClearLoopGetPoint")]
public sealed class PopupEventClearLoopGetPoint : ColumnPopup
{
    private readonly Label getPointText;
    private readonly Label bonusPointText;
    private readonly RewardIcon nextPointReward = new(96) { Position = new(-214, 2) };
    private readonly Label nextPointRewardName = new("", TextStyles.Body) { Position = new(60, 24), Size = new(420, 36) };
    private readonly Label nextPointText = new("", TextStyles.Number.In(Palette.Red)) { Position = new(60, -20) };
    private readonly Node next;

    public PopupEventClearLoopGetPoint()
        : base("点を 獲得！")
    {
        getPointText = AddText(style: TextStyles.Verdict);
        bonusPointText = AddText();
        next = AddSection("つぎの ほうび", new Sprite("slot")
        {
            Size = new(BodyWidth, 132), Children = [nextPointReward, nextPointRewardName, nextPointText],
        }).Parent!;
        Buttons.AddBack("ためる", Close, ButtonTone.Red);
    }

    /// <param name="progress">Where the player stands without these points.</param>
    public void Setup(int getPoint, LoopProgress progress)
    {
        // After a restart the last score isn't known any more.
        var score = DeliveryDataManager.instance!.GetClearLoopBeforeScore();
        // The split shows only if the score fits into the total: 1,000 of 1,500 points leave a
        // bonus of 500. A score of 0, or one above the total, which would give a negative bonus,
        // hides the line.
        bonusPointText.IsActive = score > 0 && score <= getPoint;
        bonusPointText.Text = TextTable.Get("clearloop_get_point_main", $"{score:N0}", $"{getPoint - score:N0}");
        getPointText.Text = TextTable.Get("clearloop_get_point_top", getPoint);

        next.IsActive = progress.Next is not null;
        nextPointReward.Show(progress.Next?.Reward);
        nextPointRewardName.Text = progress.Next?.Reward.GetName() ?? "";
        // Missing doesn't count the new points yet, so they are taken off here: 800 missing and
        // 500 earned leave 300, while 800 earned make the reward claimable. With no reward left
        // Missing is 0 as well, but then the section is hidden.
        nextPointText.Text = progress.Missing > getPoint
            ? TextTable.Get("clearloop_get_point_next", progress.Missing - getPoint)
            : "うけとれます！";
    }
}
