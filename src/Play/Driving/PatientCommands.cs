using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Play;

/// <summary>
/// Commands for long drives, which can't know what chance puts in their way. Both read the stories and pages that come up.
/// <c>onward GOAL "つぎへ" "閉じる"</c> taps whichever of these controls shows, until the goal can be touched and stays so;
/// with <c>back</c> among them it presses the back key where none does.
/// <c>win</c> is <c>autoplay</c>, with the same words, but buys a continue where that would lose.
/// </summary>
public static class PatientCommands
{
    private const string Back = "back";

    // A popup may still open on a screen that has just come to rest.
    private const int QuietLooks = 8;
    private const float LookSeconds = 0.1f;
    private const int MostLooks = 900;

    public static void AddPatience(this Drive drive)
    {
        drive.Add("onward", words => Onward(drive, Drive.Word(words, 0), [.. words.Skip(1)]));
        drive.Add("win", words => Win(drive, string.Join(' ', ["autoplay", .. words])));
    }

    private static IEnumerable Onward(Drive drive, string goal, string[] controls)
    {
        var driver = drive.Driver;
        var steps = new DriverSteps(driver);

        for (int looks = 0, quiet = 0, stuck = 0; quiet < QuietLooks; looks++)
        {
            if (looks > MostLooks)
                throw new DriveException($"Nothing leads on to \"{goal}\". There is {driver.Sight.Tell()}.");

            // Behind a fade the goal may be coming, and one more press of the back key would lead past it.
            var isLoading = SequenceManager.instance is { isLoading: true } or { fadeUI.isPlay: true };
            var isReading = StoryCommands.HasReading(driver.World);
            quiet = !isLoading && !isReading && driver.CanTouch(goal) ? quiet + 1 : 0;

            stuck = quiet == 0 && !isLoading && !isReading ? stuck + 1 : 0;

            var next = isReading ? drive.Steps("read")
                : stuck > 0 && controls.FirstOrDefault(driver.CanTouch) is { } control ? steps.Tap(control)
                : stuck % QuietLooks == QuietLooks - 1 && controls.Contains(Back) ? steps.Back()
                : steps.Wait(LookSeconds);

            foreach (var frame in next)
                yield return frame;
        }
    }

    private static IEnumerable Win(Drive drive, string autoplay)
    {
        var world = drive.Driver.World;
        var play = world.Root.Find<PazzleView>()?.Play ?? throw new DriveException("There is no board.");

        while (play.phase is not (Phase.GameClear or Phase._Max))
        {
            if (play.phase == Phase.GameOver)
                throw new DriveException("The stage is lost.");

            foreach (var frame in drive.Steps(play.phase == Phase.Continue ? "onward pause つづける" : autoplay))
            {
                yield return frame;

                foreach (var page in StoryCommands.HasReading(world) ? drive.Steps("read") : Array.Empty<object>())
                    yield return page;
            }
        }
    }
}
