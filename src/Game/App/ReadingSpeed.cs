namespace Vivevu.App;

/// <summary>How fast stories are told, for a choice of the settings; without one, for the player's own.</summary>
public static class ReadingSpeed
{
    private static readonly float[] MessageSpeed = [0.05f, 0.025f, 0];
    private static readonly float[] ScenarioSpeed = [2.5f, 1.25f, 0.625f];

    /// <summary>Seconds for each letter; 0 shows the whole line at once.</summary>
    public static float LetterTime(int? choice = null) => Of(MessageSpeed, choice ?? Chosen(SystemFileConfig.Keys.Text_Speed));

    /// <summary>Seconds for which a finished line stays when the story goes on by itself.</summary>
    public static float LineTime(int? choice = null) => Of(ScenarioSpeed, choice ?? Chosen(SystemFileConfig.Keys.Scenario_Speed));

    private static int Chosen(SystemFileConfig.Keys key) => SystemFileConfig.instance.GetData<int>(key);

    private static float Of(float[] speeds, int choice) => speeds[choice >= 0 && choice < speeds.Length ? choice : 1];
}
