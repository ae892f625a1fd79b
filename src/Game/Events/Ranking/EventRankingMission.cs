/*
 * Lists the ranking event's missions, one EventMissionFrame for each table row, in a frame whose
 * back action the owner supplies. The rows are built in OnStarted from the table manager, which
 * must be loaded by then.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The missions of the ranking event.</summary>
public sealed class EventRankingMission : Node
{
    private readonly ListFrame frame;
    private readonly ScrollColumn view;

    public EventRankingMission(Action back)
    {
        Fill();
        frame = Add(new ListFrame("イベントミッション", back));
        view = frame.AddRows(hasHead: false);
    }

    protected override void OnStarted()
    {
        var missions = EventRankingTableManager.instance!.MissionDatas;
        view.Show(missions.Select(mission => new EventMissionFrame().Show(mission)));
        // Null stands for no notice, so the text appears only when the table has no missions.
        frame.EmptyText = missions.Length == 0 ? "いまは ミッションが\nありません" : null;
    }
}
