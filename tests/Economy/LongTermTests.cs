/*
 * Lets a model player live day after day and checks that it reaches a set of goals within a limit
 * of days. Each goal is a named condition on the player and the day's report, and Reaches strikes
 * out goals as they are met, printing the day.
 */
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Economy;

/// <summary>What takes longer than a month really comes. The printout (--output Detailed) tells on which day.</summary>
public class LongTermTests
{
    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));

    private static readonly Dictionary<string, Func<ModelPlayer, DayReport, bool>> goalsButUnits = new()
    {
        ["rank 20"] = (_, day) => day.Rank >= 20,
        ["rank 30"] = (_, day) => day.Rank >= 30,
        ["all cards"] = (_, day) => day.Cards == tables.Cards.dataHanahuda.Count,
        ["all recipes"] = (_, day) => day.Recipes == tables.Recipes.Count,
        ["all decorations"] = (_, day) => day.Decorations == tables.Item.listDecorationItem.Count,
        ["all missions"] = (player, _) => tables.Missions.Keys.All(player.Collecting.Claims.ContainsKey),
    };

    /// <summary>
    /// Copies the goals above and adds the units. Static fields are set in the order they are
    /// written, so this one must stay below goalsButUnits.
    /// </summary>
    private static readonly Dictionary<string, Func<ModelPlayer, DayReport, bool>> allGoals = new(goalsButUnits)
    {
        ["55 units"] = (_, day) => day.Units >= 55,
        ["all units"] = (_, day) => day.Units == tables.Unit.dataMaster.Count,
    };

    [Test]
    public void SkilledPlayerHasAllButTheRarestUnitsInThreeMonths()
        => Reaches(new ModelPlayer(tables, Habits.Skilled, seed: 1), goalsButUnits, mostDays: 90);

    [Test]
    [Explicit("Takes about a minute a seed.")]
    public void SkilledPlayerHasEverythingInAYear([Range(1, 2)] int seed)
        => Reaches(new ModelPlayer(tables, Habits.Skilled, seed), allGoals, mostDays: 365);

    [Test]
    [Explicit("Takes about a minute a seed.")]
    public void CasualPlayerHasEverythingInAYear([Range(1, 2)] int seed)
        => Reaches(new ModelPlayer(tables, Habits.Casual, seed), allGoals, mostDays: 365);

    private static void Reaches(ModelPlayer player, Dictionary<string, Func<ModelPlayer, DayReport, bool>> goals, int mostDays)
    {
        var open = goals.Keys.ToList();

        // Ends early once no goal is open, so the limit costs time only when something is missing.
        for (var day = 1; day <= mostDays && open.Count > 0; day++)
        {
            var report = player.Live(day);

            // FindAll returns a new list, which allows removing from the open goals inside the
            // loop. A goal once met stays met, even if a later day's report would no longer
            // satisfy it.
            foreach (var goal in open.FindAll(goal => goals[goal](player, report)))
            {
                TestContext.Out.WriteLine($"day {day,3}: {goal}");
                open.Remove(goal);
            }
        }

        Assert.That(open, Is.Empty, $"not reached in {mostDays} days");
    }
}
