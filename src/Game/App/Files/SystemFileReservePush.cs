using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>The times of reminders, in Unix seconds; 0 is none.</summary>
public sealed class SystemFileReservePush() : SystemFileKeyed<SystemFileReservePush.Keys>("reserve.dat", Settings.Current.Files.Reserve)
{
    public enum Keys
    {
        Login,
        Stamina,
        Gokuraku1,
        Gokuraku2,
        Gokuraku3,
        Goldfish1,
        Goldfish2,
        Goldfish3,
    }

    public static SystemFileReservePush instance => SystemFiles.Get(() => new SystemFileReservePush());

    protected override bool IsWide => true;

    public void Reset()
    {
        foreach (var key in Enum.GetValues<Keys>())
            SetData(key, 0L);
    }

    protected override string GetKey(Keys key) => Enum.IsDefined(key) ? key.ToString().ToLowerInvariant() : "other";

    protected override object? GetDefault(Keys key) => Enum.IsDefined(key) ? 0L : null;
}
