using Vivevu.App;
using Vivevu.Player;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>What the player brings to a stage: the partner, the rank, and the faces and glasses of the bubbles.</summary>
public sealed class PlayerOrder
{
    public PlayerOrder(PazzleStageData stage)
    {
        var units = UnitResources.instance!;
        Unit = units.getUserLikeUnitData()!;
        units.GetPazzleUnits(out var faces, out var glasses, out var ids, stage);

        if (DeliveryDataManager.instance?.GetStageBubbleColor() is { } chosen)
            glasses = chosen;

        Files = [.. faces.OfType<string>().Concat(glasses).Distinct()];
        Figure = string.Format(UnitResources.AbName.SD, Unit.getUnitCharacterID(), Unit.getSelectUnitSDImageNumber());

        Looks = new BoardLooks([.. glasses.Select(NumberOf)], [.. faces.Select(face => face ?? "")]);
        Order = new PazzleOrder(stage)
        {
            Unit = Describe(Unit),
            BoardUnits =
            [
                .. ids.Select(id => units.getUnitData(id) is { } data ? new PazzleUnit(data.unitID, data.characterNumber) : null),
            ],
            Rank = UserData.rank,
            FirstBubbles = PazzleTutorial.instance?.fixBubbleId ?? [],
            EventType = (EventType)(DeliveryDataManager.instance?.GetEventType() ?? 0),
            EventLevel = DeliveryDataManager.instance?.GetEventStageLevel() ?? 1,
            ClearLoopRest = DeliveryDataManager.instance?.GetClearLoopRest() ?? 0,
            Grid = DeliveryDataManager.instance?.pazzledata,
        };
    }

    public PazzleOrder Order { get; }

    public BoardLooks Looks { get; }

    public UnitBubbleData Unit { get; }

    /// <summary>The files with everything that the player's choice makes the stage show, but for the figure.</summary>
    public IReadOnlyList<string> Files { get; }

    /// <summary>The pictures of the partner's moving figure, or of its stand-in.</summary>
    public string Figure { get; set; }

    private static PazzleUnit Describe(UnitBubbleData unit) => new(unit.getUnitID(), unit.getUnitCharacterID())
    {
        Rarity = unit.getUnitRare(),
        ScoreBonus = unit.GetScoreBonus(),
        SkillGauge = unit.GetSkillGauge(0),
        SkillType = Enum.Parse<PazzleSkillManager.SkillType>(unit.GetSkillKey()),
        SkillParam0 = unit.GetSkillParam0(0),
        SkillParam1 = unit.GetSkillParam1(0),
    };

    // The glasses' names end in their number: bubble_color_0003.
    private static int NumberOf(string glass) => int.Parse(glass[^4..]);
}
