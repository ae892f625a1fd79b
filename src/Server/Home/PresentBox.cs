using Vivevu.Rules.Features;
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

/// <summary>All unclaimed presents, and the last hundred each that were received or expired.</summary>
public sealed class PresentBox
{
    private const int MostOld = 100;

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

    /// <summary>Sends what the player can't hold. All of that thing then waits in one present, or a full shelf would fill the box.</summary>
    public void SendRest(Place place, Reward rest, long now, string info, bool isPaid)
    {
        var same = List.FindAll(present => present is { TakenAt: 0, Deadline: 0, Title: "" } && present.IsPaid == isPaid
            && (present.Reward.ItemType, present.Reward.ItemId) == (rest.ItemType, rest.ItemId));

        foreach (var present in same)
        {
            if (present.Reward.ItemNum > int.MaxValue - rest.ItemNum)
                continue;

            rest = rest with { ItemNum = rest.ItemNum + present.Reward.ItemNum };
            List.Remove(present);
        }

        Send(place, rest, now, info: info, isPaid: isPaid);
    }

    public IEnumerable<Present> Waiting(long now) => List.Where(present => present.TakenAt == 0 && !present.IsOver(now));

    /// <summary>Removes the oldest of the received and of the expired presents.</summary>
    /// <remarks>The expired ones go by number and not by age, or one evening under a wrong clock would empty the box for good.</remarks>
    public void RemoveOld(long now)
    {
        RemoveOldest(present => present.TakenAt != 0, present => present.TakenAt);
        RemoveOldest(present => present.TakenAt == 0 && present.IsOver(now), present => present.Deadline);
    }

    private void RemoveOldest(Func<Present, bool> isOld, Func<Present, long> timeOf)
    {
        var oldest = List.Where(isOld).OrderByDescending(timeOf).Skip(MostOld).ToHashSet();
        List.RemoveAll(oldest.Contains);
    }
}
