namespace Vivevu.App;

/// <summary>The times of day for which residents have a greeting.</summary>
public enum DayPart
{
    LateNight,
    Morning,
    Noon,
    Night,
}

public static class DayParts
{
    public static DayPart Of(int hour) => hour switch
    {
        < 5 => DayPart.LateNight,
        < 11 => DayPart.Morning,
        < 18 => DayPart.Noon,
        _ => DayPart.Night,
    };
}
