using Vivevu.Rules;
using Vivevu.Rules.Features;

namespace Vivevu.Server.Units;

/// <summary>The player's units, and the party of three.</summary>
public sealed class Roster
{
    /// <summary>Ids are never used again, so that the game can't take a new unit for one that left.</summary>
    public long LastId { get; set; }

    public List<OwnedUnit> List { get; set; } = [];

    public Party Party { get; set; }

    /// <summary>Slots bought beyond the first hundred.</summary>
    public int MoreCapacity { get; set; }

    /// <summary>Every kind of unit that the player ever owned, in the order of getting them.</summary>
    public List<int> Met { get; set; } = [];

    public int Capacity => UnitRules.FirstPlaces + MoreCapacity;

    public OwnedUnit? Find(long id) => List.Find(unit => unit.Id == id);

    public OwnedUnit? FindPartner() => Find(Party.Partner);

    /// <summary>Adds a unit, also beyond the capacity: a unit that was won is never lost.</summary>
    public OwnedUnit Add(int kind, int levelMax, int skillLevelMax, long now)
    {
        var unit = new OwnedUnit
        {
            Id = ++LastId,
            Kind = kind,
            LevelMax = levelMax,
            SkillLevelMax = skillLevelMax,
            IsNew = true,
            GotAt = now,
        };
        List.Add(unit);

        if (!Met.Contains(kind))
            Met.Add(kind);

        return unit;
    }
}
