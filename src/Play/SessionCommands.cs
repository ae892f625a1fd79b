/*
 * Teaches a drive the words "clock" and "server", which move a MovedClock on and open or close a
 * LocalServer. Both handlers are iterators, so neither the work nor the check of the argument
 * happens before their sequence is enumerated.
 */
using System.Collections;
using System.Globalization;
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>What a drive can do to the evening around the game.</summary>
internal static class SessionCommands
{
    public static void AddSession(this Drive drive, MovedClock clock, LocalServer server)
    {
        // With no argument, or more than one, the handler gets an empty text, which fails its
        // check and ends in a DriveException.
        drive.Add("clock", words => MoveOn(clock, words is [var time] ? time : ""));
        drive.Add("server", words => Switch(server, words is [var state] ? state : ""));
    }

    private static IEnumerable MoveOn(MovedClock clock, string time)
    {
        // For +1.5h the count is "1.5" and the unit 'h', so the clock passes 90 minutes; the
        // invariant culture reads the point alike whatever the system's language.
        if (time is not ['+', .. var count, var unit] || !double.TryParse(count, CultureInfo.InvariantCulture, out var number))
            throw new DriveException($"\"{time}\" is no time such as +8h, +30m or +2d.");

        clock.Pass(unit switch
        {
            's' => TimeSpan.FromSeconds(number),
            'm' => TimeSpan.FromMinutes(number),
            'h' => TimeSpan.FromHours(number),
            'd' => TimeSpan.FromDays(number),
            _ => throw new DriveException($"\"{unit}\" is none of s, m, h and d."),
        });

        yield break;
    }

    private static IEnumerable Switch(LocalServer server, string state)
    {
        switch (state)
        {
            case "on":
                server.Open();
                break;
            case "off":
                server.Close();
                break;
            default:
                throw new DriveException("The server can go on or off.");
        }

        yield break;
    }
}
