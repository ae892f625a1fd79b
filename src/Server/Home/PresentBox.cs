using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Home;

/// <summary>A reward in the present box; a deadline of 0 is none.</summary>
public sealed class Present
{
    public int Id { get; set; }

    public Place Place { get; set; }

    public long SentAt { get; set; }

    public long Deadline { get; set; }

    /// <summary>When the player received it; 0 while it is unclaimed.</summary>
    public long TakenAt { get; set; }

    public string Title { get; set; } = "";

    public string Info { get; set; } = "";

    public Reward Reward { get; set; }

    /// <summary>Premium currency in this present counts as bought.</summary>
    public bool IsPaid { get; set; }

    public bool IsOver(long now) => Deadline != 0 && Deadline < now;
}

/// <summary>All unclaimed presents, and the last hundred that were received.</summary>
public sealed class PresentBox
{
    private const int MostTaken = 100;

    public int LastId { get; set; }

    public List<Present> List { get; set; } = [];

    public void Send(Place place, Reward reward, long now, string title = "", string info = "", long deadline = 0, bool isPaid = false)
        => List.Add(new Present
        {
            Id = ++LastId,
            Place = place,
            Reward = reward,
            SentAt = now,
            Title = title,
            Info = info,
            Deadline = deadline,
            IsPaid = isPaid,
        });

    public IEnumerable<Present> Waiting(long now) => List.Where(present => present.TakenAt == 0 && !present.IsOver(now));

    /// <summary>Removes presents that expired over a week ago, and the oldest received ones.</summary>
    public void RemoveOld(long now)
    {
        var kept = List.Where(present => present.TakenAt != 0).OrderByDescending(present => present.TakenAt).Take(MostTaken).ToHashSet();
        List.RemoveAll(present => present.TakenAt != 0 ? !kept.Contains(present) : present.IsOver(now - ServerTime.Days(7)));
    }
}
