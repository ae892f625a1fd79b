using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Home.Missions;

/// <summary>One mission: what to do for what, how far it is, and the button for its reward or the way to it.</summary>
public sealed class ReuseScrollMissionItem : BaseCell<ReuseScrollMissionData>
{
    private readonly ListRow row;
    private readonly Node contents;
    private readonly RewardIcon icon;
    private readonly Chip labelType;
    private readonly Label labelName;
    private readonly Label labelDetail;
    private readonly Label labelProgress;
    private readonly Gauge gauge;
    private readonly GameButton btnGet;
    private readonly GameButton btnChallenge;

    public ReuseScrollMissionItem(Action<ReuseScrollMissionItem> claimed)
    {
        Add(row = new ListRow { FillsParent = true });
        contents = row.Add(new Node
        {
            FillsParent = true,
            Children =
            [
                icon = new RewardIcon(84) { Anchor = Corner.Left, Position = new(62, 0) },
                labelType = new Chip("") { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(118, -31) },
                labelName = Line(-31),
                labelDetail = Line(-65),
                gauge = new Gauge { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(118, -100), Size = new(250, 24) },
                labelProgress = new Label("", TextStyles.Small)
                {
                    Anchor = Corner.TopLeft,
                    Pivot = Corner.Left,
                    Position = new(376, -100),
                    Size = new(148, 28),
                    Align = Corner.Left,
                },
            ],
        });

        btnGet = row.AddButton("うけとる", ButtonTone.Jade, () => claimed(this));
        btnGet.Add(new Badge("!") { Position = new(-10, -8) });
        btnChallenge = row.AddButton("挑戦する", ButtonTone.Cream, Challenge);
    }

    public ReuseScrollMissionData data { get; private set; } = null!;

    public override void UpdateContent(ReuseScrollMissionData item)
    {
        data = item;
        icon.Show(item);
        labelType.Text = item.tabId switch
        {
            TabId.Daily => "毎日",
            TabId.Weekly => "毎週",
            TabId.Time => "期間限定",
            _ => "その他",
        };
        labelName.Text = item.GetName();
        labelName.Position = new Vector2(128 + labelType.Size.X, labelName.Position.Y);
        labelName.Size = new Vector2(392 - labelType.Size.X, 32);
        labelDetail.Text = TextTable.Get($"mission_type_{item.mission_type:D3}", TargetOf(item));
        labelProgress.Text = $"{item.progress_now}/{item.progress_max}";
        gauge.JumpTo(item.progress_max > 0 ? (float)item.progress_now / item.progress_max : 1);

        row.IsDone = item.is_clear;
        contents.Alpha = item.is_clear ? 0.55f : 1;
        btnGet.IsActive = item.CanBeClaimed;
        btnChallenge.IsActive = !item.is_clear && !item.CanBeClaimed;
    }

    /// <summary>Stamps the mission while its reward is on the way.</summary>
    public void Stamp()
    {
        btnGet.IsActive = false;
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_TAP);
        row.PressStamp();
    }

    private static Label Line(float y) => new("", TextStyles.Note)
    {
        Anchor = Corner.TopLeft,
        Pivot = Corner.Left,
        Position = new(120, y),
        Size = new(400, 32),
        Align = Corner.Left,
    };

    /// <summary>What the mission's text names: a story, something to mix, or a number.</summary>
    private static object? TargetOf(ReuseScrollMissionData item) => item.mission_type switch
    {
        20 => StoryTableManager.GetStory(StoryType.Chara, item.mission_table_id)?.name,
        38 or 39 when GokurakuTableManager.instance?.GetRecipe(item.mission_table_id) is { } recipe
            => ItemResources.GetItemName((ItemResources.Type)recipe.item_type, recipe.item_id),
        _ => item.progress_max,
    };

    private void Challenge()
    {
        var scene = MissionPlace.SceneOf(data.mission_type);

        if (scene == SceneName.Quest)
            StaticFunctions.SetEventType(0);

        StaticFunctions.NextScene(scene);
    }
}
