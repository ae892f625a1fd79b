using Vivevu.App;

namespace Vivevu.Units;

/// <summary>A manager without state or behaviour; the older level-up itself is <see cref="UnitReinforce"/>.</summary>
public sealed class UnitReinforce_old : Singleton<UnitReinforce_old>;
