using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Stories;

namespace Vivevu.Play;

/// <summary>
/// What a drive can do with stories: <c>story main 1 2</c> plays one (a tutorial over the screen), and <c>read</c> taps through
/// the stories and tutorial pages that show or are about to; <c>read 2</c> gives the second answer to each choice,
/// <c>read talk</c> stops at the pages and <c>read pages</c> at the next story.
/// <c>pages gacha</c> and <c>pages 7</c> open the pages of a key or a piece, and <c>point NAME</c> puts the pointer on a control.
/// </summary>
public static class StoryCommands
{
    // Between a story and its pages nothing shows for a moment.
    private const int QuietFrames = 30;
    private const int MostFrames = 60 * 300;

    public static void AddStories(this Drive drive)
    {
        drive.Add("story", words => Play(Drive.Word(words, 0), (int)Drive.Number(words, 1, 1), (int)Drive.Number(words, 2, 1)));
        drive.Add("read", words => words is ["talk"] or ["pages"]
            ? Read(drive.Driver, answer: 1, readsTalk: words[0] == "talk", readsPages: words[0] == "pages")
            : Read(drive.Driver, (int)Drive.Number(words, 0, 1)));
        drive.Add("pages", words => OpenPages(Drive.Word(words, 0)));
        drive.Add("point", words => Point(drive.Driver, Drive.Word(words, 0)));
    }

    /// <summary>A story or tutorial pages wait to be read.</summary>
    public static bool HasReading(World world) => StoryManager.isPlaying || world.Scenes.Lasting.Find<PopupTutorial>() is { IsLive: true };

    private static IEnumerable OpenPages(string key)
    {
        if (!(int.TryParse(key, out var piece) ? Tutorial.OpenPopup(piece) : Tutorial.OpenPopup(key)))
            throw new DriveException($"There are no pages \"{key}\".");

        yield return null;
    }

    private static IEnumerable Point(Driver driver, string what)
    {
        Tutorial.PointAt(
            driver.Sight.Find(what).FirstOrDefault()?.Above<Button>() ?? throw new DriveException($"No button \"{what}\" shows."));
        yield return null;
    }

    private static IEnumerable Play(string kind, int scenario, int story)
    {
        if (!Enum.TryParse<StoryType>(kind, ignoreCase: true, out var type))
            throw new DriveException($"\"{kind}\" is none of main, event, chara and tutorial.");

        StoryManager.Play(type, scenario, story, isAdditiveToScene: type == StoryType.Tutorial, isSimple: type == StoryType.Tutorial);
        yield return null;
    }

    private static IEnumerable Read(Driver driver, int answer, bool readsTalk = true, bool readsPages = true)
    {
        var world = driver.World;

        for (int frame = 0, quiet = 0; quiet < QuietFrames; frame++)
        {
            if (frame > MostFrames)
                throw new DriveException("The story doesn't end.");

            var target = StoryManager.isPlaying ? (readsTalk ? NextInStory(answer) : null) : (readsPages ? NextOnPage(world) : null);
            quiet = target is not null || SequenceManager.instance is { isLoading: true } ? 0 : quiet + 1;

            // A tap takes two frames, and its effect is seen in the third.
            if (target is not null && frame % 3 == 0)
            {
                var place = target.ToWorld(target.Rect.Centre);

                if (world.Input.FindAt(place) == target)
                {
                    world.Input.PressPointer(place);
                    world.Input.ReleasePointer(place);
                }
            }

            yield return null;
        }
    }

    private static Node NextInStory(int answer)
    {
        var stories = StoryManager.instance!;

        return stories.Find<ChoiceList>()?.All<Button>().Take(answer).LastOrDefault() ?? stories.Find<ScenarioPlayer>() ?? (Node)stories;
    }

    private static Node? NextOnPage(World world)
        => world.Scenes.Lasting.Find<PopupTutorial>() is { IsLive: true } pages ? pages.All<Button>().Last(button => button.IsLive) : null;
}
