using Vivevu.Rules;
using Vivevu.Rules.Features;

namespace Vivevu.App;

/// <summary>Who plays here, and the check lists of everything that was downloaded.</summary>
public sealed class SystemFileUser() : SystemFileKeyed<SystemFileUser.Keys>("user.dat", Settings.Current.Files.User)
{
    public enum Keys
    {
        User_Id,
        User_Key,
        CRC_Movie,
        CRC_Sound,
        CRC_Main,
        CRC_Table,
        CRC_Gacha,
        CRC_Chara,
        CRC_Voice,
    }

    public static SystemFileUser instance => SystemFiles.Get(() => new SystemFileUser());

    /// <summary>
    /// Why the player has given up their place on this device, if they have. The file keeps them until somebody takes it, so
    /// whoever turns back has lost nothing.
    /// </summary>
    public LoginCode? GivenUp { get; set; }

    protected override bool IsWide => true;

    public void ReSetData(Keys key) => SetData(key, GetDefault(key)!);

    protected override string GetKey(Keys key) => key.ToString().ToLowerInvariant();

    protected override object? GetDefault(Keys key) => key switch
    {
        Keys.User_Id => 0L,
        _ when Enum.IsDefined(key) => "",
        _ => null,
    };
}
