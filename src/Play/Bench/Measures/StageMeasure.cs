using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Puzzle.Popups;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Play.Bench;

/// <summary>
/// Plays a whole stage, from its opening to its result. The automatic player chooses the moves, but a finger makes them,
/// so that all they cause happens within the measured frames.
/// </summary>
internal sealed class StageMeasure
{
    private const float AimSeconds = 0.5f;
    private const float FingerDistance = 340;

    // A bubble stirs after four seconds of thinking, which is something that happens.
    private const float IdleSeconds = 2.5f;

    private static readonly string[] preparation =
    [
        "give nakama:46 1", "partner 46", "give pazzle:9 1", "give pazzle:17 1", "give pazzle:24 1", "carry 9 17 24", "stage 71",
    ];

    private readonly MeasuredGame game;
    private readonly PazzleView view;
    private readonly AutoPlayer player;
    private int skills;
    private int items;

    private StageMeasure(MeasuredGame game)
    {
        this.game = game;
        view = game.World.Root.Find<PazzleView>()!;
        player = new AutoPlayer(view.Play);
    }

    /// <summary>The frames of the stage, and apart from them those of a board at rest.</summary>
    public static (List<FrameCost> Stage, List<FrameCost> Idle) Take(MeasuredGame game)
    {
        // The same play, whatever was measured before.
        game.World.Random = new Random(1);
        game.Play(preparation);
        var stage = game.Record(() => game.Play("turn", "wait 1"));
        var idle = game.Record(() => game.Driver.Wait(IdleSeconds));
        stage.AddRange(game.Record(new StageMeasure(game).PlayToResult));
        return (stage, idle);
    }

    private void PlayToResult()
    {
        for (; view.Play.phase < Phase.Continue; game.Play("turn"))
            Move();

        if (!view.Play.isClear || skills == 0 || items == 0)
            throw new InvalidOperationException("The measured stage wasn't won with skill and items.");

        game.Driver.Play(DriverSteps.While(() => game.World.Root.Find<PopupPazzleResult>() is null, "The result didn't come"));
        game.Play("wait 2");
    }

    private void Move()
    {
        if (view.Play.skill.IsPlaySkill)
        {
            skills++;
            game.Play("tap skill", "wait 0.6", "tap つかう！", "wait 0.5");
        }
        else if (view.Play.item.listItems.FirstOrDefault(item => item.ItemCanUse) is { } item)
        {
            items++;
            game.Play($"tap item{item.Slot + 1}", "wait 0.5");
        }
        else if (player.ChooseAim(swap: () => true) is { } aim)
        {
            Throw(aim);
        }
        else
        {
            game.Play("tap swap");
        }
    }

    /// <summary>The finger comes down straight above the launcher, and slides to its aim with the guide showing.</summary>
    private void Throw(System.Numerics.Vector2 aim)
    {
        var launcher = view.ToScreen(Field.Current);
        var start = launcher + new Vector2(0, FingerDistance);
        var goal = launcher + (Vector2.Normalize(aim) * FingerDistance);

        game.Driver.Drag($"{start.X},{start.Y}", $"{goal.X},{goal.Y}", AimSeconds);
    }
}
