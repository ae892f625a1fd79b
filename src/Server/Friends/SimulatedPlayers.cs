using Vivevu.Rules;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Server.Friends;

/// <summary>The public profile of another player, real or simulated.</summary>
public sealed record OtherPlayer(long Id, string Name, string Message, int Rank, int Stage, long LastLogin, OwnedUnit Unit);

/// <summary>The simulated players, who log in regularly and slowly advance in rank and stage.</summary>
public sealed class SimulatedPlayers(GameTables tables)
{
    private const long DaysARank = 6;
    private const long DaysAStage = 3;

    /// <summary>A simulated player as seen from an account created at the given time; null when none has this id.</summary>
    public OtherPlayer? Find(long id, long createdAt, long now)
    {
        if (!tables.SimulatedPlayers.TryGetValue(id, out var row))
            return null;

        var days = Math.Max(0, now - createdAt) / ServerTime.Days(1);

        // Each logs in at a different minute, at the interval that the table gives.
        var rhythm = ServerTime.Hours(row.Hours);
        var sinceLogin = (now + (id * 977)) % rhythm;

        return new OtherPlayer(
            id, row.FriendName, row.FriendMessage,
            Math.Min(tables.Ranks.Highest, row.FriendRank + (int)(days / DaysARank)),
            Math.Min(tables.Stage.listStage.Count, row.FriendStageId + (int)(days / DaysAStage)),
            now - sinceLogin,
            ShownUnit(row));
    }

    private OwnedUnit ShownUnit(SimulatedPlayerRow row)
    {
        var curve = tables.Unit.dataExp[tables.Unit.dataMaster[row.UnitId].rare].lv_exp_total;

        return new OwnedUnit
        {
            Id = 1,
            Kind = row.UnitId,
            LevelMax = row.UnitLevel,
            Exp = UnitLevels.MostExp(curve, row.UnitLevel),
        };
    }
}
