namespace Vivevu.Server.Home;

/// <summary>On which days the player came.</summary>
public sealed class LoginCalendar
{
    /// <summary>Who stays away for so many days is welcomed back with presents.</summary>
    public const int ComebackAfter = 7;

    public int LastDay { get; set; }

    public int Total { get; set; }

    /// <summary>Days in a row, today included.</summary>
    public int Streak { get; set; }

    /// <summary>The day of the welcome, 1 for the first; 0 without one.</summary>
    public int Comeback { get; set; }

    /// <summary>Notes that the player came, and tells whether it is the first time on this day.</summary>
    public bool RecordLogin(int day, int comebackDays)
    {
        if (day <= LastDay)
            return false;

        var away = day - LastDay;
        Streak = away == 1 ? Streak + 1 : 1;

        if (Total > 0 && away > ComebackAfter)
            Comeback = 1;
        else if (Comeback > 0)
            Comeback = Comeback < comebackDays ? Comeback + 1 : 0;

        LastDay = day;
        Total++;
        return true;
    }
}
