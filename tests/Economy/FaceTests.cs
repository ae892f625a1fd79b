/*
 * Checks on the built tables that units appear as bubble faces where their skills can charge and
 * suit the stage. The first three tests compare the faces of stages with the units, events and
 * chapters; the last lets an automatic player play the main stages and counts how often a skill is
 * used. StagesOf, Shows and Start supply the stages, the faces and a game ready to play.
 */
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Tables;
using Vivevu.Tests.Puzzle;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Economy;

/// <summary>A partner's skill charges only from bubbles with its own face, so the stages' faces decide what a unit is worth.</summary>
public class FaceTests
{
    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));

    // By rarity.
    private static readonly int[] leastStages = [4, 4, 4, 8, 9];

    private static IEnumerable<PazzleStageData> MainStages => StagesOf(world: 0);

    [Test]
    public void EveryUnitHasItsStagesAndARareOneInEachChapter()
    {
        using (Assert.EnterMultipleScope())
        {
            foreach (var unit in tables.Unit.listMaster)
            {
                var stages = tables.Stage.listStage.Where(stage => Shows(tables.Boards.Find(0, stage.id_data)!, unit.id_unit)).ToList();
                // Rarity counts from 1 and the array from 0, so rarity 1 needs 4 stages and rarity
                // 5 needs 9.
                Assert.That(stages, Has.Count.AtLeast(leastStages[unit.rare - 1]), $"stages of unit {unit.id_unit}");

                if (unit.rare >= 4)
                    Assert.That(stages.Select(stage => stage.id_chapter).Distinct(), Is.EquivalentTo(tables.Stage.dataChapter.Keys));
            }
        }
    }

    [Test]
    public void EveryEventShowsItsBonusUnitsWhoseSkillSuitsIt()
    {
        // Zeros among an event's units are passed over. A unit whose skill suits no stage of the
        // event is excused; otherwise at least four suited stages must show it, so three are
        // reported and none suited is not.
        var absent = from row in tables.Events
                     from unit in row.Units.Where(unit => unit != 0)
                     let suited = StagesOf(row.Id).Where(stage => Start(stage, unit).skill.SuitsStage).ToList()
                     where suited.Count > 0 && suited.Count(stage => Shows(stage, unit)) < 4
                     select $"unit {unit} in event {row.Id}";

        Assert.That(absent, Is.Empty);
    }

    [Test]
    public void StageShowsFourCharactersWhoseSkillsSuitIt()
    {
        // World 0, the main stages, is checked along with the events. Fewer distinct characters
        // than faces means that two faces belong to one character.
        var faulty = from world in tables.Events.Select(row => row.Id).Prepend(0)
                     from stage in StagesOf(world).Index()
                     let faces = Playing.FacesOf(stage.Item)
                     where faces.DistinctBy(unit => tables.Unit.dataMaster[unit].id_chara).Count() < faces.Length
                         || !faces.All(unit => Start(stage.Item, unit).skill.SuitsStage)
                     select PazzleStageData.FileName(world, stage.Index + 1);

        Assert.That(faulty, Is.Empty);
    }

    [Test]
    public void UntrainedUnitsGetToUseTheirSkillsInTheirStages()
    {
        static bool UsesSkill(PazzleStageData stage, int unit, int seed)
        {
            var play = Start(stage, unit, seed);
            new AutoPlayer(play) { ThinkTime = 1, UsesSkill = true }.Play();
            return play.player.countSkill > 0;
        }

        static int PercentWithSkill(int unit)
        {
            var stages = MainStages.Where(stage => Shows(stage, unit)).ToList();
            // The seed also picks the stage, which spreads the plays evenly: with three stages,
            // seeds 3, 4 and 5 take the first, second and third. The unit needs at least one
            // stage, as the remainder by zero throws.
            return Chance.PercentOf(seed => UsesSkill(stages[seed % stages.Count], unit, seed));
        }

        var shares = tables.Unit.dataMaster.Keys.AsParallel().ToDictionary(unit => unit, PercentWithSkill);

        Assert.That(shares.Values.Average(), Is.GreaterThan(75), "percent of the plays with a skill");
        Assert.That(shares.Where(unit => unit.Value < 30), Is.Empty, "units that hardly get to it");
    }

    /// <summary>
    /// Counts up from 1 and stops at the first number without a board, so a gap in the numbering
    /// would hide the stages after it.
    /// </summary>
    private static IEnumerable<PazzleStageData> StagesOf(int world)
        => Enumerable.Range(1, int.MaxValue).Select(stage => tables.Boards.Find(world, stage)).TakeWhile(stage => stage is not null)!;

    private static bool Shows(PazzleStageData stage, int unit) => Playing.FacesOf(stage).Contains(unit);

    /// <summary>
    /// The unit starts at level 1 with skill level 1. Tests that only look at the skill keep the
    /// default seed; the simulated plays pass their own.
    /// </summary>
    private static PazzleManager Start(PazzleStageData stage, int unit, int seed = 1) => new(
        new PazzleOrder(stage)
        {
            Unit = Playing.Describe(tables.Unit.dataMaster[unit], level: 1, skillLevel: 1),
            BoardUnits = Playing.BoardUnits(stage, tables),
        },
        new Random(seed));
}
