using Vivevu.Rules.Features;
using Vivevu.Server.Api;

namespace Vivevu.Server.Missions;

/// <summary>Counts what a player does: in total, today, this week and this season. Missions only read it.</summary>
public sealed class MissionCounters
{
    /// <summary>Limited-time missions run for two weeks, then they are reset.</summary>
    public const int WeeksASeason = 2;

    public Tally Ever { get; set; } = new();

    public Tally Today { get; set; } = new();

    public Tally ThisWeek { get; set; } = new();

    public Tally ThisSeason { get; set; } = new();

    /// <summary>Resets the counters of a day, a week or a season that has ended.</summary>
    public void StartNewPeriods(ServerTime time)
    {
        Today = Today.For(time.Day);
        ThisWeek = ThisWeek.For(time.Week);
        ThisSeason = ThisSeason.For(SeasonOf(time));
    }

    /// <summary>Counts up by one whenever a season begins.</summary>
    public static int SeasonOf(ServerTime time) => time.Week / WeeksASeason;

    /// <summary>Counts an action. A target is for missions that name one story or recipe.</summary>
    public void Add(MissionGoal goal, long count = 1, int target = 0)
    {
        foreach (var tally in Tallies)
            tally.Counts[KeyOf(goal, target)] = tally.Count(goal, target) + count;
    }

    /// <summary>Records a best value, such as a rank or a score; lower ones change nothing.</summary>
    public void Reach(MissionGoal goal, long height)
    {
        foreach (var tally in Tallies.Where(tally => tally.Count(goal) < height))
            tally.Counts[KeyOf(goal, 0)] = height;
    }

    private Tally[] Tallies => [Ever, Today, ThisWeek, ThisSeason];

    // Ranks and levels begin at 1, also before the first win.
    private static long FirstOf(MissionGoal goal)
        => goal is MissionGoal.ReachRank or MissionGoal.ReachUnitLevel or MissionGoal.ReachSkillLevel ? 1 : 0;

    private static string KeyOf(MissionGoal goal, int target) => target == 0 ? $"{(int)goal}" : $"{(int)goal}:{target}";

    /// <summary>The counts of one day, week or season.</summary>
    public sealed class Tally
    {
        public int Period { get; set; }

        public Dictionary<string, long> Counts { get; set; } = [];

        /// <summary>Missions whose rewards were taken within the period.</summary>
        public HashSet<int> Claimed { get; set; } = [];

        public long Count(MissionGoal goal, int target = 0) => Counts.GetValueOrDefault(KeyOf(goal, target), FirstOf(goal));

        /// <summary>A later period stays, or a clock that goes back would wipe its counts and offer its rewards again.</summary>
        public Tally For(int period) => period <= Period ? this : new Tally { Period = period };
    }
}
