namespace Vivevu.Server.Home;

/// <summary>The player's login days: total, streak and comeback.</summary>
public sealed class LoginCalendar
{
    /// <summary>An absence of so many days starts the comeback bonus.</summary>
    public const int ComebackAfter = 7;

    public int LastDay { get; set; }

    public int Total { get; set; }

    /// <summary>Days in a row, today included.</summary>
    public int Streak { get; set; }

    /// <summary>The day of the comeback bonus, from 1; 0 without one.</summary>
    public int Comeback { get; set; }

    /// <summary>Records a login, and tells whether it is the first of this day.</summary>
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
