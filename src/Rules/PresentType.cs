namespace Vivevu.Rules;

/// <summary>The kinds of reward. On the wire every reward carries one, also where its key is called item_type.</summary>
public enum PresentType
{
    CurrencyGame = 0,
    CurrencyPrime = 1,
    Unit = 2,
    ItemPazzle = 3,
    ItemUnit = 4,
    ItemMaterial = 5,
    ItemPeach = 6,
    ItemGoldfishBuild = 7,
    GachaTicket = 8,
    ItemHanafuda = 9,
    Event = 10,
    ItemGoldfishDeco = 11,
    Jewel = 12,
}
