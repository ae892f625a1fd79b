using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>The player's options.</summary>
public sealed class SystemFileConfig() : SystemFileKeyed<SystemFileConfig.Keys>("config.dat", Settings.Current.Files.Config)
{
    public enum Keys
    {
        PlayerCtrl,
        BGM_Vol,
        SE_Vol,
        Voice_Vol,
        Quality,
        Skill_Check,
        Scenario_Speed,
        Text_Speed,
        Push_Login,
        Push_Stamina,
        Push_Gokuraku,
        Push_Goldfish,
        Push_Friend,
        Push_Remote,
    }

    public static SystemFileConfig instance => SystemFiles.Get(() => new SystemFileConfig());

    protected override string GetKey(Keys key) => key switch
    {
        Keys.PlayerCtrl => "player_ctrl",
        _ when Enum.IsDefined(key) => key.ToString().ToLowerInvariant(),
        _ => "other",
    };

    protected override object? GetDefault(Keys key) => key switch
    {
        Keys.PlayerCtrl or Keys.Quality or Keys.Skill_Check or Keys.Text_Speed => 0,
        Keys.Scenario_Speed => 1,
        Keys.BGM_Vol or Keys.SE_Vol or Keys.Voice_Vol => 1.0,
        >= Keys.Push_Login and <= Keys.Push_Remote => true,
        _ => null,
    };
}
