using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Home;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play;

/// <summary>Somebody who has never seen the game, and does only what the screen asks for.</summary>
internal sealed class Newcomer(TestGame game)
{
    public const string Name = "こよい";

    public const string Retry = "もう一度";

    private const string Gift = "タップで つぎへ";
    private const int MostWaits = 300;
    private const int FramesBetweenSteps = 29;

    // What goes on where no hand points, the most urgent first.
    private static readonly string[] prompts = ["同意する", "つぎへ", "閉じる", "OK", "タップで あける", "スキップ", "タップで はじめる"];

    private int waits;

    /// <summary>The tutorial is over, and the home page greets with the day's gifts, or is free if they were lost on the way.</summary>
    public bool IsHome => Tutorial.GetFlag(Tutorial.MainID.End)
        && (!TapGuard.IsScreenBusy || (game.Driver.Sight.Visible().OfType<PopupLoginBounus>().Any() && game.Sees(Gift)));

    public TutorialPointer? Hand => game.Driver.Sight.Visible().OfType<TutorialPointer>().SingleOrDefault();

    /// <summary>What is answered when a call has failed.</summary>
    public string AnswerToFailure { get; init; } = Retry;

    /// <summary>What else happens in each frame between two steps.</summary>
    public Action? Meanwhile { get; set; }

    /// <summary>Does the next thing: a tap, the name, or a whole talk. False if there was only waiting to do.</summary>
    public bool Step()
    {
        var hasActed = Act();
        waits = hasActed ? 0 : waits + 1;
        Assert.That(waits, Is.LessThan(MostWaits), () => $"Stuck at {game.Driver.Sight.Tell()}");

        for (var frame = 0; frame < FramesBetweenSteps; frame++)
        {
            game.Driver.Step();
            Meanwhile?.Invoke();
        }

        game.Driver.Step();
        return hasActed;
    }

    public void Finish()
    {
        for (var step = 0; !IsHome; step++)
        {
            Assert.That(step, Is.LessThan(1000), () => $"Going in circles at {game.Driver.Sight.Tell()}");
            Step();
        }
    }

    public void TapOn(Node node) => TapAt(node.ToWorld(node.Rect.Centre));

    private bool Act()
    {
        if (game.Sees(Retry))
            return TapIfReached(AnswerToFailure);

        if (SequenceManager.instance is { isLoading: true })
            return false;

        if (StoryManager.isPlaying)
        {
            if (Meanwhile is null)
                game.Do("read talk");
            else
                TapAt(new(375, 600));

            return true;
        }

        if (Hand is { } hand)
        {
            TapAt(hand.WorldPosition);
            return true;
        }

        if (game.World.Input.Focus is not null && game.Sees("0/10文字"))
            game.Type(Name).Wait(0.1f);

        return prompts.Any(TapIfReached);
    }

    private bool TapIfReached(string text)
    {
        if (game.Driver.Sight.Find(text).FirstOrDefault() is not { } label)
            return false;

        TapOn(label);
        return true;
    }

    private void TapAt(Vector2 place)
    {
        game.World.Input.PressPointer(place);
        game.World.Input.ReleasePointer(place);
    }
}
