using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>A row for one condition or one prize of a mission.</summary>
public sealed class UnitMissionTeamsListItem : SoundButton
{
    private const float Height = 100;
    private const float Gap = 8;
    private const int RowsInSight = 8;

    private readonly bool isTeams;
    private readonly Sprite image;
    private readonly Label label;
    private readonly Label labelName;
    private readonly Label progress;
    private readonly Sprite tick;

    /// <param name="isTeams">A condition; otherwise a prize.</param>
    /// <param name="tapped">None for a row that only shows.</param>
    public UnitMissionTeamsListItem(bool isTeams, Action<UnitMissionTeamsListItem>? tapped = null)
    {
        this.isTeams = isTeams;
        Size = new(ColumnPopup.BodyWidth, Height);
        IsTouchable = tapped is not null;
        Clicked = () => tapped?.Invoke(this);
        Children =
        [
            new Sprite("slot") { FillsParent = true },
            image = new Sprite { Size = new(76), Fit = Fit.Inside }.At(76, 50),
            label = new Label("", TextStyles.Number.In(Palette.Violet)) { Size = new(116, 38) }.At(76, 50),
            labelName = Placing.Text("", TextStyles.Body, 146, 50, isTeams ? 290 : 430, lines: 2),
            progress = new Label("", TextStyles.Warning) { Size = new(154, 32), Align = Corner.Right }.At(503, 50),
            tick = new Sprite("tick").At(552, 50),
        ];
    }

    public int id { get; private set; }

    public Teams? teams { get; private set; }

    /// <summary>A list for such rows, which scrolls when they are too many.</summary>
    public static ScrollColumn NewList() => new(ColumnPopup.BodyWidth, RowsInSight * (Height + Gap));

    /// <summary>A row for each entry; none is judged.</summary>
    public static List<UnitMissionTeamsListItem> RowsOf(
        IEnumerable<Teams> entries, bool isTeams, Action<UnitMissionTeamsListItem>? tapped = null)
        => [.. entries.Select((entry, at) =>
        {
            var row = new UnitMissionTeamsListItem(isTeams, tapped);
            row.Setup(null, entry, at);
            return row;
        })];

    /// <summary>Shows an entry. False only for a condition that the given unit doesn't meet.</summary>
    public bool Setup(UnitBubbleData? unit, Teams entry, int rowId)
    {
        (teams, id) = (entry, rowId);
        Name = $"{(isTeams ? "condition" : "prize")}_{id}";

        if (isTeams)
            ShowCondition(entry);
        else
            ShowPrize(entry);

        var judged = isTeams ? unit : null;
        var holds = judged is null || entry.IsJudge(new UnitTreeProgress(judged));
        tick.IsActive = judged is not null && holds;
        progress.Text = holds ? "" : UnitMissionTexts.Progress(entry, judged!);
        return holds;
    }

    /// <summary>Ticks a condition whatever it counts now: the items of an achieved mission have been handed over.</summary>
    public void ShowAchieved() => (tick.IsActive, progress.Text) = (true, "");

    /// <summary>The picture hops.</summary>
    public void Celebrate(float delay) => image.Swell(by: 0.35f, seconds: 0.4f, Ease.OutQuad).Delayed(delay);

    private void ShowCondition(Teams condition)
    {
        label.Text = UnitMissionTexts.Amount(condition);
        labelName.Text = UnitMissionTexts.Task(condition);

        // The amount stands in the picture's place.
        image.IsActive = label.Text.Length == 0;
        UnitMissionResources.ShowCondition(condition, image);
    }

    private void ShowPrize(Teams prize)
    {
        labelName.Text = UnitMissionTexts.Prize(prize);
        UnitMissionResources.ShowPrize(prize, image);
    }
}
