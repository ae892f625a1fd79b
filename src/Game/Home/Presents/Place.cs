namespace Vivevu.Home.Presents;

/// <summary>Where a present came from.</summary>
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
