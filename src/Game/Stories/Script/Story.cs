namespace Vivevu.Stories;

/// <summary>One story of a scenario.</summary>
/// <param name="Marks">The step at which each mark stands.</param>
public sealed record Story(string Title, IReadOnlyList<StoryStep> Steps, IReadOnlyDictionary<string, int> Marks)
{
    /// <summary>A story without a place of its own is a talk over the running screen.</summary>
    public bool HasScenery => Steps.Any(step => step is StoryStep.Background);

    /// <summary>The step at a mark. "end", like any mark that the story lacks, lies behind the last one.</summary>
    public int Find(string mark) => Marks.GetValueOrDefault(mark, Steps.Count);
}
