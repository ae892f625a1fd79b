namespace Vivevu.Server.Tables;

/// <summary>Coins that the shop sells for premium currency; <paramref name="Param"/> is their number.</summary>
public sealed record CoinPack(string Name, int Price, int Param);
