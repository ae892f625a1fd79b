using Vivevu.Api;

namespace Vivevu.Events;

/// <summary>A player in the ranking.</summary>
/// <param name="user_unit_id">The unique id of the unit that they show.</param>
/// <param name="friend_status">0 where no friend request is possible.</param>
public sealed record RankingUserData(
    long user_id, string user_name, int user_rank, int user_unit_id, int daily_rank, int event_highscore, int friend_status)
{
    public static RankingUserData Read(Dictionary<string, object?> row) => new(
        row.Long(nameof(user_id)), row.Text(nameof(user_name)), row.Int(nameof(user_rank)), row.Int(nameof(user_unit_id)),
        row.Int(nameof(daily_rank)), row.Int(nameof(event_highscore)), row.Int(nameof(friend_status)));
}
