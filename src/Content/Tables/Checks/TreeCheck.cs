/*
 * Plays through the mission tree of each rarity in order and keeps the level cap, the skill cap
 * and the number of stories told so far. Climb tests a mission's needs against that state through
 * IsPossible, then lets its prizes change the state, and compares the end with the tables for that
 * rarity.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Content.Tables;

/// <summary>Checks a mission tree: each mission must be possible with what those before it have unlocked.</summary>
public sealed class TreeCheck(Sheets sheets, StoryTable stories)
{
    /// <summary>
    /// Indexed by rarity less one, like StoriesOf, so a further rarity needs an entry in all three.
    /// </summary>
    private static readonly int[] lastLevel = [10, 15, 25, 40, 50], lastSkill = [20, 40, 60, 80, 100];

    /// <summary>Stories that a unit of each rarity has to tell.</summary>
    public static readonly IReadOnlyList<int> StoriesOf = [0, 0, 0, 2, 3];

    public void Check(MissionTreeTable trees)
    {
        for (var rare = 1; rare <= UnitTables.Rarities; rare++)
            Climb(trees, rare);
    }

    /// <summary>
    /// Points with a negative line are no missions and are left out. False sorts before true, which
    /// puts the trunk first at each height.
    /// </summary>
    private void Climb(MissionTreeTable trees, int rare)
    {
        var rows = sheets[$"tree{rare}"];
        var (level, skill, told) = (UnitLevels.FirstCap(rare), UnitLevels.FirstSkillCap(rare), 0);

        // From the bottom up, the trunk before its branches.
        var way = trees.GetMissionTreeMap(rare).map.SelectMany(row => row.lineX).Where(point => point.line >= 0)
            .OrderBy(point => point.pos).ThenBy(point => point.line != MissionTreeMap.Trunk)
            .Select(point => trees.GetMission(rare, point.line, point.pos)!).ToList();

        // The index is also the number of missions done before this one, so the fourth mission can
        // ask for at most three cleared.
        for (var cleared = 0; cleared < way.Count; cleared++)
        {
            // Mission ids begin at 1, rows at 0.
            var (mission, row) = (way[cleared], rows[way[cleared].id_mission - 1]);

            // Needs come before prizes, so that a mission can't count on what it unlocks itself.
            foreach (var need in mission.teams)
                row.Must(IsPossible(need, level, skill, cleared), $"{need.type_teams} {need.num} can't be reached here yet.");

            foreach (var prize in mission.price)
            {
                switch (prize.type_price)
                {
                    case PriceType.LevelcapRelease:
                        // With a cap of 10, a prize of 15 passes and becomes the cap; a second 15
                        // is then reported.
                        row.Must(prize.num > level, "this level can be reached already.");
                        level = prize.num;
                        break;

                    case PriceType.SkillLevelcapRelease:
                        row.Must(prize.num > skill, "this skill level can be reached already.");
                        skill = prize.num;
                        break;

                    case PriceType.Story:
                        told++;
                        break;

                    case PriceType.Item:
                        row.Must(HasItem(prize), $"no item {prize.key}:{prize.id}.");
                        break;
                }
            }
        }

        // The totals belong to no single mission, so the sheet's last row carries their faults.
        rows[^1].Must(
            level == lastLevel[rare - 1] && skill == lastSkill[rare - 1],
            $"the tree ends at level {level} and skill level {skill}.");
        rows[^1].Must(told == StoriesOf[rare - 1], $"the tree tells {told} of {StoriesOf[rare - 1]} stories.");
    }

    /// <summary>
    /// Kinds of need without a case here count as possible.
    /// </summary>
    private bool IsPossible(Teams need, int level, int skill, int cleared) => need.type_teams switch
    {
        TeamsType.UnitLv => need.num <= level,
        TeamsType.SkillLv => need.num <= skill,
        TeamsType.MissionClear => need.num <= cleared,
        TeamsType.StageClear => need.id <= sheets.LastStage && need.num <= StageRules.MostStars,
        TeamsType.Item => HasItem(need),
        TeamsType.Story => stories.GetStory(StoryType.Main, need.id, need.num) is not null,
        _ => true,
    };

    /// <summary>
    /// Keys aren't always sheet names: "gokuraku" is looked up in material, and any key not listed
    /// in unit.
    /// </summary>
    private bool HasItem(Teams item)
        => sheets.Has(item.key switch { "pazzle" => "pazzle", "goldfish" => "goldfish", "gokuraku" => "material", _ => "unit" }, item.id);
}
