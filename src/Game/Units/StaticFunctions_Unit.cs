using Vivevu.App;

namespace Vivevu.Units;

/// <summary>What buttons do that lead into the unit scene, through it, and out of it.</summary>
public static class StaticFunctions_Unit
{
    public static void OpenMenu(string name) => SceneInitializeUnit.OpenMenu(Enum.Parse<SceneInitializeUnit.MenuIndex>(name));

    /// <summary>The menu with which the next visit to the unit scene begins.</summary>
    public static void SetFirstMenu(string name)
        => DeliveryDataManager.instance?.SetUnitMenu((int)Enum.Parse<SceneInitializeUnit.MenuIndex>(name));

    /// <summary>Leaves for a scene, unless the player came from a stage's start popup: then the way leads back there.</summary>
    public static void NextScene(string sceneName)
    {
        if (SequenceManager.instance is not { } sequence || DeliveryDataManager.instance is not { } board)
            return;

        LockBGM();
        sequence.NextSceneAndAbLoad(board.GetUnitReturnType() switch
        {
            0 when board.GetStageId() == 0 || board.GetNextStageId() == -1 => sceneName,
            0 or 1 => SceneName.Quest,
            _ => SceneName.Event,
        });
    }

    public static void LockBGM() => StaticFunctions.LockBGM();
}
