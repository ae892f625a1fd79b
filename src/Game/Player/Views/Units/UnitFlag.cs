namespace Vivevu.Player;

/// <summary>The flag on the upper left corner of a unit's cell.</summary>
public enum UnitFlag
{
    None,
    Partner,
    Sub1,
    Sub2,

    /// <summary>A gacha or a reward has brought this kind of unit for the first time.</summary>
    FirstTime,
}
