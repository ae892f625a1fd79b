using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

internal sealed partial class ImpatientPlayer
{
    private const int MostLooksAStep = 120;
    private const int LooksBeforeDoubt = 10;

    // How many of a hundred steps are disturbed in each attempt. The last ones must not be left to luck.
    private static readonly int[] disturbances = [45, 30, 15, 0, 0];

    /// <summary>Goes from the home page to a goal as impatiently as ever, and begins again where that has led astray.</summary>
    public void Pursue(Goal goal)
    {
        var where = "";

        foreach (var percent in disturbances)
        {
            Begin(goal);
            var before = goal.Count?.Invoke(game.Account);

            if (Follow(goal.Steps, percent) && (goal.Count is null || WaitUntil(() => HasChanged(before))))
                return;

            where = $"\"{Actions.Log[^1]}\", at {game.Driver.Sight.Tell()}";
        }

        throw new DriveException($"The way to \"{goal}\" ends after {where}.");

        bool HasChanged(long? before) => !Actions.IsServerOff && goal.Count(game.Account) != before;
    }

    /// <summary>Goes a part of the way to a goal.</summary>
    public void Approach(Goal goal)
    {
        Begin(goal);
        Follow(goal.Steps[..random.Next(1, goal.Steps.Length + 1)], percent: 10);
    }

    /// <summary>Goes to a goal without haste, and lets somebody look after each step.</summary>
    public bool Follow(Goal goal, Action<string> look)
    {
        Begin(goal);

        return Follow(goal.Steps, percent: 0, step =>
        {
            Settle();
            look(step);
        });
    }

    /// <summary>Waits until all that the last tap has begun is over, as far as it ends by itself.</summary>
    public void Settle()
    {
        Actions.Wait(frames: 90);
        Actions.WaitOutChange();
        Actions.Wait(frames: 60);
        Actions.Look();
    }

    private void Begin(Goal goal)
    {
        GoHome();
        Actions.Note($"want {goal}");

        if (goal.Prepare is { } prepare)
            game.Change(account => prepare(account, game.Now));
    }

    private bool Follow(string[] steps, int percent, Action<string>? look = null)
    {
        for (int next = 0, looks = 0; next < steps.Length; looks++)
        {
            if (looks > MostLooksAStep || game.Scene is SceneName.Splash or SceneName.Title)
                return false;

            if (Take(steps[next], percent))
            {
                if (look is null)
                    Pause();
                else
                    look($"{next}: {steps[next]}");

                (next, looks) = (next + 1, 0);
            }
            else if (looks > LooksBeforeDoubt && next + 1 < steps.Length && Target.Named(game, steps[next + 1]) is not null)
            {
                // The second of two taps has taken this step already.
                next++;
            }
            else if (looks == 2 * LooksBeforeDoubt && next > 0 && Target.Named(game, steps[next - 1]) is { } ignored)
            {
                // The step before came too early to count.
                Actions.Tap(ignored);
            }
            else
            {
                ClearTheWay();
            }
        }

        return true;
    }

    /// <summary>False while the step can't be taken.</summary>
    private bool Take(string step, int percent)
    {
        if (step.StartsWith(Goal.Command))
        {
            if (TapGuard.IsScreenBusy || StoryManager.isPlaying || Actions.Play is { IsPlayersMove: false })
                return false;

            Actions.Do(step[1..]);
            return true;
        }

        if (step.StartsWith(Goal.Text))
        {
            Actions.Type(step[1..]);
            return true;
        }

        if (step == Goal.Win)
        {
            if (Actions.Play is { phase: Phase.GameClear })
                return true;

            Disturb(percent / 8);

            if (Target.Named(game, "つづける") is { } goOn)
                Actions.TapBoth(goOn, goOn);

            Actions.PlayBoard();
            return false;
        }

        // A banner that is still sliding takes no tap, and at the end it slides slowly.
        var earlier = Target.Named(game, step);
        Actions.Wait(frames: 5);

        if (Target.Named(game, step) is not { } target || Vector2.Distance(target.Place, earlier?.Place ?? default) > 1)
            return false;

        Disturb(percent);

        if (random.Next(100) < 2 * percent)
            Actions.TapBoth(target, target);
        else
            Actions.Tap(target);

        return true;
    }

    private bool WaitUntil(Func<bool> isSo)
    {
        for (var looks = 0; looks < MostLooksAStep && !isSo(); looks++)
            ClearTheWay();

        return isSo();
    }

    private void ClearTheWay()
    {
        if (Actions.IsServerOff && random.Next(3) == 0)
            Actions.Server("on");

        if (Target.Named(game, game.Sees("通信エラー") ? "もう一度" : "このまま あそぶ") is { } answer)
            Actions.TapBoth(answer, answer);
        else if (game.Sees("Goldfish_FriendItemGet") && Target.Named(game, "閉じる") is { } visitorsLeft)
            Actions.Tap(visitorsLeft);
        else if (StoryManager.isPlaying)
            Actions.Tap(Target.Named(game, "はい") ?? Target.Named(game, "スキップ") ?? Anywhere());
        else if ((Target.Named(game, "スキップ") ?? Target.Named(game, "screen")) is { } movie)
            Actions.Tap(movie);

        Actions.Wait(frames: 15);
        Actions.WaitOutChange();
        Actions.Look();
    }
}
