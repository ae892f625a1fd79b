using Vivevu.Server.Api;

namespace Vivevu.Server.Home;

/// <summary>Counts what a player does: ever, today, this week and in this season. Missions only read it.</summary>
public sealed class Deeds
{
    /// <summary>Missions for a limited time run for two weeks, then they begin anew.</summary>
    public const int WeeksASeason = 2;

    public Tally Ever { get; set; } = new();

    public Tally Today { get; set; } = new();

    public Tally ThisWeek { get; set; } = new();

    public Tally ThisSeason { get; set; } = new();

    /// <summary>Begins new pages where a day, a week or a season has ended.</summary>
    public void Turn(Moment moment)
    {
        Today = Today.For(moment.Day);
        ThisWeek = ThisWeek.For(moment.Week);
        ThisSeason = ThisSeason.For(moment.Week / WeeksASeason);
    }

    /// <summary>Counts something done. A target is for missions that name one story or recipe.</summary>
    public void Add(Deed deed, long count = 1, int target = 0)
    {
        foreach (var tally in Tallies)
            tally.Counts[KeyOf(deed, target)] = tally.Count(deed, target) + count;
    }

    /// <summary>Notes a height that was reached; lower ones change nothing.</summary>
    public void Reach(Deed deed, long height)
    {
        foreach (var tally in Tallies.Where(tally => tally.Count(deed) < height))
            tally.Counts[KeyOf(deed, 0)] = height;
    }

    private Tally[] Tallies => [Ever, Today, ThisWeek, ThisSeason];

    private static string KeyOf(Deed deed, int target) => target == 0 ? $"{(int)deed}" : $"{(int)deed}:{target}";

    /// <summary>The counts of one day, week or season.</summary>
    public sealed class Tally
    {
        public int Period { get; set; }

        public Dictionary<string, long> Counts { get; set; } = [];

        /// <summary>Missions whose rewards were taken within the period.</summary>
        public HashSet<int> Claimed { get; set; } = [];

        public long Count(Deed deed, int target = 0) => Counts.GetValueOrDefault(KeyOf(deed, target));

        public Tally For(int period) => period == Period ? this : new Tally { Period = period };
    }
}
