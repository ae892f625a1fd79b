using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules.Tables;

namespace Vivevu.StageSelect;

/// <summary>The small map of an event: one screen, without chapters and gates.</summary>
public sealed partial class StageSetupManager
{
    private const float MiniMapHeight = 1334;

    public IEnumerator GenerateEventStages()
    {
        StopOpening();
        map.Size = map.Size with { Y = MiniMapHeight };
        scroller.IsEnabled = false;
        map.Scale = new(MiniMapEvent.MapScale);
        scroller.NormalizedPosition = new(0.5f);

        if (UnitResources.instance?.getUserLikeUnitData() is { } unit)
            yield return character.Show(unit);

        yield return StageResources.instance!.CreateLoadMiniMap(map);
        PlayMapBgm(EventResources.Current?.id ?? 0, isEvent: true);

        StageTable.StagePosition[] stages = [.. EventStageTableManager.instance!.GetStagePosition()
            .Select(row => new StageTable.StagePosition(row.id_stage_data, 1, row.id_stage_data, row.position_x, row.position_y))];
        var board = DeliveryDataManager.instance!;
        var newest = Math.Clamp(UserData.GetLatestStageProgress(), 1, Math.Max(stages.Length, 1));

        // After a complete lap, or the event's end, the stage chosen last is out of reach again.
        if (board.GetStageId() > newest || EventResources.HasEnded)
        {
            board.SetStageId(newest);
            board.SetNextStageId(-1);
        }

        var from = new MapReturn(0, board.GetNextStageId(), board.GetStageId(), board.GetLatestStage());
        Visit = MapVisit.OnMiniMap(from, newest);
        board.SetLatestStage(newest);
        ShowRoad(stages, from);
    }
}
