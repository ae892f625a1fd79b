/*
 * Holds a simulated player with a unit and a plant, which GameTables indexes by FriendId.
 */
namespace Vivevu.Server.Tables;

public sealed record SimulatedPlayerRow(
    long FriendId, string FriendName, int FriendRank, int FriendStageId, string FriendMessage, int FriendStatus,
    int UnitId, int UnitLevel, int Hours, PlantRow Plant);

public sealed record PlantRow(int Improvement, int MutationColor, int Size);
