/*
 * Runs short command scripts through a Drive against a small World built for each test, then
 * checks whether the drive failed and what it wrote. Begin makes a new world and output, each test
 * adds the nodes its script needs, and the Play helper reads the lines and plays them to the end.
 * Failures show in HasFailed and in the text written to the output, so the tests pass that text
 * along as the assertion message. The last two tests use Driver more directly, to count frames and
 * to ask which texts can be seen.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Driving;

public class DriveTests
{
    private World world = null!;
    private StringWriter output = null!;

    [SetUp]
    public void Begin()
    {
        world = new World();
        output = new StringWriter();
    }

    [Test]
    public void PlaysCommandsUntilTheLast()
    {
        var door = world.Root.Add(new Button { Name = "door", Size = new(100, 100), Children = [new Sign("あける")] });
        // The sign comes 2 seconds after the click, within the 3 that the script allows. Its line
        // break has to match the space in the script's text.
        door.Clicked = () => door.After(2, () => world.Root.Add(new Sign("いらっしゃい\nませ")));

        var drive = Play("""
            # A customer comes.
            tap "あける"
            until "いらっしゃい ませ" 3
            expect door
            greet "鬼 太郎" twice
            """);

        Assert.That(drive.HasFailed, Is.False, output.ToString());
        Assert.That(output.ToString(), Does.Contain("greeted 鬼 太郎, twice"));
    }

    [Test]
    public void RepeatsLinesUntilTheGoalShows()
    {
        var knocks = 0;
        var sign = world.Root.Add(new Node { Name = "open", IsActive = false });
        // The sign turns active on the third click, when ++knocks gives 3.
        world.Root.Add(new Button { Name = "door", Size = new(100, 100), Clicked = () => sign.IsActive = ++knocks >= 3 });

        // The second loop finds its goal already showing, so it must not tap at all; one more tap
        // would make knocks 4.
        var drive = Play("repeat until open\ntap door\nwait 0.5\nend\nrepeat until open\ntap door\nend");

        Assert.That((drive.HasFailed, knocks), Is.EqualTo((false, 3)), output.ToString());
    }

    [TestCase("repeat until never\nwait 0.1\nend", "\"never\" didn't show within 200 rounds")]
    [TestCase("repeat until never", "has no \"end\"")]
    [TestCase("tap \"閉じる\"", "\"閉じる\" doesn't show. There is \"あける\".")]
    [TestCase("until \"閉じる\" 0.5", "\"閉じる\" didn't show within 0.5 s")]
    [TestCase("tap \"かげ\"", "\"かげ\" is behind front")]
    [TestCase("type \"a\"", "nothing to type into")]
    [TestCase("hang", "\"hang\" didn't end")]
    [TestCase("fly", "There is no command \"fly\"")]
    public void StopsAtTheFirstStepThatFails(string line, string reason)
    {
        var node = world.Root.Add(new Sign("あける") { Size = new(10, 10) });
        // Moved aside so that the front button below covers only かげ.
        node.Position = new(200, 0);

        if (line.Contains("かげ"))
        {
            world.Root.Add(new Sign("かげ"));
            world.Root.Add(new Button { Name = "front", Size = new(50, 50) });
        }

        // The added line must leave no trace in the output, which shows that nothing runs after
        // the failed step.
        var drive = Play(line + "\nwait 1");

        Assert.That(drive.HasFailed);
        Assert.That(output.ToString(), Does.Contain(reason).And.Not.Contain("wait 1"));
    }

    [Test]
    public void GameStandsStillUntilTheNextLineComes()
    {
        var frames = 0;
        var drive = new Drive(new Driver(world) { MoveOn = () => frames++ }, output);

        // With no line read yet, these calls must not move a single frame. The wait of 0.5 s then
        // takes 30 frames, at 60 a second.
        for (var tries = 0; tries < 5; tries++)
            drive.Play();

        drive.Read(new StringReader("wait 0.5"));
        drive.PlayOut();

        Assert.That(frames, Is.EqualTo(30));
    }

    [Test]
    public void TextsOutsideTheirFrameDontShow()
    {
        var view = world.Root.Add(new ScrollView { Size = new(200, 200) });
        view.Content.Size = new(200, 500);
        // The two signs stand 400 apart in a content 500 high, so a view of 200 can't show both.
        view.Content.Add(new Sign("うえ") { Anchor = Corner.Top, Position = new(0, -50) });
        view.Content.Add(new Sign("した") { Anchor = Corner.Bottom, Position = new(0, 50) });
        var driver = new Driver(world);

        Assert.That((driver.Sees("うえ"), driver.Sees("した")), Is.EqualTo((true, false)));

        view.VerticalPosition = 0;
        Assert.That((driver.Sees("うえ"), driver.Sees("した")), Is.EqualTo((false, true)));
    }

    private Drive Play(string lines)
    {
        var drive = new Drive(new Driver(world), output);
        drive.Add("greet", words => Greet(words[0], words[1]));
        // Yields far more steps than a drive can wait for, so it must give up by itself.
        drive.Add("hang", _ => Enumerable.Repeat(0, int.MaxValue));
        drive.Read(new StringReader(lines));
        drive.PlayOut();
        return drive;

        IEnumerable<int> Greet(string name, string often)
        {
            // Puts a step before the writing, so the greeting appears only if the drive runs the
            // command on to its end.
            yield return 0;
            output.WriteLine($"greeted {name}, {often}");
        }
    }

    private sealed class Sign(string words) : Node
    {
        public override string Words => words;
    }
}
