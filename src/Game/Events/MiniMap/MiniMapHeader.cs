/*
 * Surrounds the event's map with its title, end date, buttons and progress towards the next
 * reward. The constructor places empty parts, and SetEventButton fills them, which needs the
 * tables and the title's picture to be loaded. OnStarted then spreads the parts to match the map's
 * scale.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>What stands round an event's map: its title and end, the laps so far, and the next reward.</summary>
public sealed class MiniMapHeader : EventPage
{
    private readonly Sprite EventTitle;
    private readonly Chip EventDate;
    private readonly Label EventScore;
    private readonly RewardIcon nextIcon;

    public MiniMapHeader()
    {
        EventTitle = Put(new Sprite { Size = new(560, 160) }, 375, 194);
        EventDate = Put(new Chip("", Palette.Dusk, TextStyles.Note.Size), 375, 298);
        Put(EventButtons.Guide(), 66, 366);
        Put(EventButtons.Rewards(), 684, 366);

        var sheet = Put(new Sprite("sheet") { Size = new(714, 176) }, 375, 1232);
        sheet.Add(new Sprite("soft_light") { Position = new(-256, 0), Size = new(220, 180), Tint = Palette.Gold });
        nextIcon = sheet.Add(new RewardIcon(116) { Position = new(-256, 2) });
        EventScore = sheet.Add(new Label("", TextStyles.Body) { Position = new(72, 2), Size = new(510, 146), LineSpacing = 1.25f });
    }

    /// <summary>
    /// Gives the laps still missing as a difference: with 3 laps done and the next reward at 5, it
    /// says 2 more. A null next means that every reward has been earned.
    /// </summary>
    public static string ScoreText(int laps, EventStageTable.ClearReward? next) => $"現在<color=red>{laps}</color>周達成!\n" + (next is null
        ? "報酬は全て獲得済です。"
        : $"あと<color=red>{next.clear_count - laps}</color>周達成すれば\n「<color=red>{next.Reward.GetName()}</color>」\nを獲得できます。");

    public void SetEventButton()
    {
        var rewards = EventStageTableManager.instance!.GetClearReward();
        // The first row beyond the laps done is the nearest reward only while the table runs in
        // rising order of clear_count.
        var next = rewards.FirstOrDefault(reward => reward.clear_count > MiniMapEvent.Laps);
        EventTitle.Source = EventTitleSprite.instance?.titleSprite;
        EventDate.Text = $"{EventResources.instance!.GetEventEndDate(EventType.MiniMap):yyyy年MM月dd日 HH時}まで";
        EventScore.Text = ScoreText(MiniMapEvent.Laps, next);
        // When all are earned, the last reward stays on show; an empty table passes null.
        nextIcon.Show((next ?? rewards.LastOrDefault())?.Reward);
    }

    /// <summary>Makes room for a map that has grown.</summary>
    protected override void OnStarted()
    {
        // Distances from the middle grow with the map: at a scale of 1.19, a part 400 away moves
        // 76 further out, while one in the middle stays.
        var middle = ToWorld(Rect.Centre).Y;

        foreach (var child in Children)
            child.WorldPosition += new Vector2(0, (child.WorldPosition.Y - middle) * (MiniMapEvent.MapScale - 1));
    }
}
