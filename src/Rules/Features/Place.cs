namespace Vivevu.Rules.Features;

/// <summary>Where a present came from. The numbers are sent and stored.</summary>
public enum Place
{
    Other,
    Official,
    Tutorial,
    LoginBonus,
    Shop,
    Gacha,
    Pazzle,
    MissionTree,
    Goldfish,
    Gokuraku,
    Hanafuda,
    MAX,
}
