using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>Tells a story step by step. A tap completes the line that is being written, and the next one goes on.</summary>
public sealed class ScenarioPlayer : Node
{
    private const float OpeningTime = 0.35f;
    private const float ClosingTime = 0.45f;

    private readonly StoryFiles files;
    private readonly StorySounds sounds;
    private readonly List<StoryStep.Say> log = [];
    private readonly StoryCast cast;
    private readonly StoryStage stage;
    private readonly MessageWindow window;
    private readonly ChoiceList choices;
    private readonly Dictionary<string, Story> stories = [];
    private Routine? telling;
    private bool wantsNext;

    public ScenarioPlayer(StoryFiles files, StorySounds sounds)
    {
        (this.files, this.sounds, cast) = (files, sounds, new StoryCast(files));
        (Alpha, IsTouchable) = (0, false);
        Fill();
        Children = [stage = new StoryStage(cast), choices = new ChoiceList(), window = new MessageWindow()];
        Touch.Clicked = _ => OnTapped();
    }

    /// <summary>The first picture stands.</summary>
    public bool IsStarted { get; private set; }

    public bool IsEndScenario { get; private set; }

    /// <summary>Lines follow each other without a tap.</summary>
    public bool IsAuto { get; set; }

    /// <summary>A popup of the story is open, and the next line waits for it.</summary>
    public bool IsHeld { get; set; }

    /// <summary>What was said and answered so far.</summary>
    public IReadOnlyList<StoryStep.Say> Log => log;

    /// <summary>Loads all that a story shows and plays, so that no line has to wait.</summary>
    public IEnumerator IEBoot(string label, Story story)
    {
        stories[label] = story;
        return files.IELoad(story.Steps.SelectMany(StoryCast.FilesOf));
    }

    public void JumpScenario(string label) => Run(IEPlay(stories[label]));

    /// <summary>Ends the story where it stands.</summary>
    public void Skip() => telling?.Stop();

    private void OnTapped()
    {
        if (window.IsWriting)
            window.Complete();
        else
            wantsNext = true;
    }

    private IEnumerator IEPlay(Story story)
    {
        stage.IsOverScreen = !story.HasScenery;
        this.FadeTo(1, OpeningTime);
        IsStarted = IsTouchable = true;

        if (story.HasScenery)
            Add(new StoryTitle(story.Title));

        // Also a story that is skipped, or ends in an error, closes.
        yield return telling = Run(IETell(story));

        IsTouchable = false;
        sounds.StopAll(ClosingTime);
        yield return this.FadeTo(0, story.HasScenery ? ClosingTime : ClosingTime / 2);
        IsEndScenario = true;
    }

    private IEnumerator IETell(Story story)
    {
        for (var next = 0; next < story.Steps.Count;)
        {
            switch (story.Steps[next++])
            {
                case StoryStep.Say say:
                    yield return IESay(say);
                    break;

                case StoryStep.Choice choice:
                    yield return choices.IEAsk(choice.Answers);
                    log.Add(new StoryStep.Say("", "ヴェルモ", null, choices.Chosen.Text, null));
                    next = story.Find(choices.Chosen.Mark);
                    break;

                case StoryStep.Jump jump:
                    next = story.Find(jump.Mark);
                    break;

                case var step when Perform(step) is > 0 and var seconds:
                    yield return IEPause(seconds);
                    break;
            }
        }
    }

    /// <summary>Starts what a step shows or plays, and tells for how many seconds it should be watched.</summary>
    private float Perform(StoryStep step)
    {
        switch (step)
        {
            case StoryStep.Music music:
                sounds.PlayMusic(music.Cue);
                return 0;

            case StoryStep.Sound sound:
                sounds.PlayEffect(sound.Cue);
                return 0;

            case StoryStep.Box box:
                window.IsAtTop = stage.IsAtTop = box.IsAtTop;
                return 0;

            case StoryStep.Pause pause:
                return pause.Seconds;

            // A new picture is seen whole before anybody speaks.
            case StoryStep.Still { Picture: not null } or StoryStep.Background:
                window.Hide();
                return stage.Perform(step);

            default:
                return stage.Perform(step);
        }
    }

    private IEnumerator IEPause(float seconds)
    {
        wantsNext = false;

        for (var time = 0f; time < seconds && !wantsNext; time += GameTime.Step)
            yield return null;
    }

    private IEnumerator IESay(StoryStep.Say say)
    {
        log.Add(say);
        var speaker = stage.GiveWordTo(say.Who, say.Mood);

        if (say.Voice is { } voice && StoryCast.IdOf(say.Who) is { } character)
            sounds.PlayVoice(character, voice);

        window.Show(say.ShownName, say.Text, speaker?.Goal.X ?? 0, ReadingSpeed.LetterTime());
        speaker?.IsTalking = true;
        yield return Wait.While(() => window.IsWriting);
        speaker?.IsTalking = false;

        wantsNext = false;
        var lineTime = ReadingSpeed.LineTime();

        for (var read = 0f; !wantsNext && read < lineTime; read = IsAuto && !IsHeld && !sounds.IsSpeaking ? read + GameTime.Step : 0)
            yield return null;

        window.EndLine();

        if (wantsNext)
            UiSound.Play(UiSound.Scroll);
    }
}
