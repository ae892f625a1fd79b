namespace Vivevu.StageSelect;

/// <summary>Where the player comes to the map from, as the blackboard has it.</summary>
/// <param name="Chosen">The chapter chosen in the list, or 0.</param>
/// <param name="Next">The stage that opens by itself; 0 after a won stage, -1 for none.</param>
/// <param name="Stage">The stage chosen last, or 0.</param>
/// <param name="Latest">The newest stage of the last map.</param>
public readonly record struct MapReturn(int Chosen, int Next, int Stage, int Latest);
