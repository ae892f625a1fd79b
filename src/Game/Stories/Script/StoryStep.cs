namespace Vivevu.Stories;

/// <summary>One line of a script.</summary>
public abstract record StoryStep
{
    /// <param name="Who">The speaking character; empty for the narrator.</param>
    /// <param name="ShownName">What the name plate says.</param>
    /// <param name="Mood">None keeps the speaker's face.</param>
    public sealed record Say(string Who, string ShownName, Mood? Mood, string Text, int? Voice) : StoryStep;

    public sealed record Enter(string Who, Spot Spot, Mood Mood) : StoryStep;

    public sealed record Move(string Who, Spot Spot, Mood? Mood) : StoryStep;

    public sealed record Leave(string Who) : StoryStep;

    /// <summary>The place behind the figures; none takes it away.</summary>
    public sealed record Background(string? Picture) : StoryStep;

    /// <summary>A picture in front of the figures; none takes it away.</summary>
    public sealed record Still(string? Picture) : StoryStep;

    public sealed record Music(string? Cue) : StoryStep;

    public sealed record Sound(string? Cue) : StoryStep;

    public sealed record Effect(ScreenEffect Kind) : StoryStep;

    public sealed record Pause(float Seconds) : StoryStep;

    public sealed record Box(bool IsAtTop) : StoryStep;

    public sealed record Choice(IReadOnlyList<Answer> Answers) : StoryStep;

    public sealed record Jump(string Mark) : StoryStep;
}

/// <summary>What the player can answer, and the mark at which the story then goes on.</summary>
public sealed record Answer(string Text, string Mark);

public enum Mood { Calm, Joy, Wow, Cry, Aim, Blink }

/// <summary>Where a figure stands: left, centre or right.</summary>
public enum Spot { L, C, R }

public enum ScreenEffect { Shake, Flash, Dark, Light }
