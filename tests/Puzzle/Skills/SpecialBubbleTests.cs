using Vivevu.Rules.Puzzle;
using static Vivevu.Rules.Puzzle.BubbleType;
using static Vivevu.Rules.Puzzle.PazzleSkillManager;

namespace Vivevu.Tests.Puzzle.Skills;

public class SpecialBubbleTests
{
    // A hook and a box among red and blue. The shot lands below the fourth piece of the last row, and strikes it.
    private const string Board = "R R R R B B B B\nR R R R B B B\nR R J R B B B B\nR [] R R B B B";

    [TestCase(Skill_Bomb_Mini, "11112222/1111222/11012222/101..22")]
    [TestCase(Skill_Bomb_Middle, "11112222/1111222/110...22/10....2")]
    [TestCase(Skill_Bomb, "11112222/11....2/110....2/1")]
    [TestCase(Skill_BreakLeft, "11112222/1111222/11012222/10..222")]
    [TestCase(Skill_BreakRight, "11112222/1111222/11012222/101...2")]
    [TestCase(Skill_BreakLeftRight, "11112222/1111222/11012222/.0")]
    [TestCase(Skill_BreakUp, "11112222/111.222/110..222/101.222")]
    [TestCase(Skill_BreakUpDown, "11112222/111.222/110..222/101.222")]
    [TestCase(Skill_Change, "11112222/1144422/11044422/1044442")]
    [TestCase(Skill_ChangeUp, "11112222/1114222/11044222/1014222")]
    [TestCase(Skill_ChangeLeft, "11112222/1111222/11012222/1044222")]
    [TestCase(Skill_ChangeRight, "11112222/1111222/11012222/1014442")]
    [TestCase(Skill_Fire, "11112222/1111222/11012222")]
    [TestCase(Skill_BackLight, "111..222/111.222/110..222/101.222")]
    [TestCase(Skill_Ice, "11112222/1100022/11000022/1000002")]
    [TestCase(Skill_Unlimited, "")]
    public void EachTakesItsCells(BubbleType kind, string after)
    {
        var play = SkillTests.Open(SkillType.BomBubble, 2, Board);
        play.Land(kind, 4, 4, struck: play.pazzle[3, 3]);
        Assert.That(play.Picture(), Is.EqualTo(after));
    }

    [TestCase(Skill_Bomb_Mini, "1")]
    [TestCase(Skill_Fire, "12")]
    [TestCase(Skill_BreakLeft, "12")]
    [TestCase(Skill_Unlimited, "12")]
    public void AtTheCeilingOnlyBombsAct(BubbleType kind, string after)
    {
        var play = SkillTests.Open(SkillType.BomBubble, 2, "R B");
        play.Land(kind, 2, 0);
        Assert.That(play.Picture(), Is.EqualTo(after));
    }

    [Test]
    public void EarthquakeDropsThreeToSix()
    {
        var play = SkillTests.Open(SkillType.BomBubble, 2, "R B R B R B R B\n. . Y G Y G");
        play.Land(Skill_Earthquake, 4, 2, struck: play.pazzle[3, 1]);
        Assert.That(12 - play.pazzle.FromAbove().Count(), Is.InRange(3, 7), "one more may have hung on them");
    }

    [Test]
    public void FireSetsOffAnAirBombInItsRow()
    {
        var play = SkillTests.Open(SkillType.BomBubble, 2, "R B R B R B R B\n@ Y G Y G Y G");
        play.Land(Skill_Fire, 6, 2, struck: play.pazzle[6, 1]);
        Assert.That(play.Picture(), Is.EqualTo("...21212"));
    }

    [Test]
    public void MetalBreaksWhatTheGuideShowsAndBouncesOffHooks()
    {
        var play = SkillTests.Open(SkillType.MetalBubble, 0, "R R R R B B B B\nR R R J B B B\nR R R R B B B B\nR R R # B B B");
        play.skill.OnSkill();
        play.Run(1);
        play.player.Aim(new(0, 1));
        play.player.UpdateGuide();
        var path = play.player.guide.Path;
        var pierced = path.Pierced.Select(passed => passed.Piece).ToList();
        Assert.That(path.MetalTriggers.Select(turn => turn?.target), Is.EqualTo([play.pazzle[3, 1], null]), "the hook, then the floor");

        play.Throw(3, 3);
        Assert.That(play.Picture(), Is.EqualTo("11112222/1110222/111..222/111.222"));
        Assert.That(pierced.TrueForAll(piece => piece.IsGone));
        Assert.That((play.pazzle.metalFlag, play.rule.bubbleRest, play.player.comboCount), Is.EqualTo((false, 9, 1)));
    }

    [TestCase(1.9f, "R B", 3, TestName = "Metal touches three walls and bursts at the last")]
    [TestCase(0, "R B", 0, TestName = "The ceiling and the floor are no walls")]
    [TestCase(0, "R B . Y\n. . . J", 1, TestName = "A hook that throws it back is one")]
    public void MetalIsPaidForEachWallThatItTouches(float aside, string board, int walls)
    {
        var play = SkillTests.Open(SkillType.MetalBubble, 0, board);
        play.skill.OnSkill();
        play.Run(1);
        play.player.Aim(new(aside, 1));
        Assert.That(play.player.OnShot());
        play.Run(5);
        Assert.That(play.player.score, Is.EqualTo((walls + 1) * Const.addScoreBubble), "the shot itself pays once");
    }
}
