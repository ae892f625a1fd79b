using System.Globalization;

namespace Vivevu.Rules.Bundles;

/// <summary>The groups that all sounds belong to, and how far each steps back while a voice or a fanfare leads, in decibels.</summary>
public sealed record SoundConfig(IReadOnlyList<SoundConfig.Group> Groups)
{
    public const string Extension = ".mix";

    public sealed record Group(string Name, int Number, float StepBack);

    /// <summary>Reads a line for each group: name, number, decibels. What follows "#" is a remark.</summary>
    /// <exception cref="FormatException">A line is anything else.</exception>
    public static SoundConfig Read(string text)
    {
        var groups = new List<Group>();

        foreach (var line in text.Split('\n').Select(line => line.Split('#')[0]).Where(line => !string.IsNullOrWhiteSpace(line)))
        {
            if (line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is not [var name, var number, var stepBack])
                throw new FormatException($"'{line.Trim()}' is no sound group.");

            var group = new Group(
                name, int.Parse(number, CultureInfo.InvariantCulture), float.Parse(stepBack, CultureInfo.InvariantCulture));
            groups.Add(group.Number is >= 0 and < 8 ? group : throw new FormatException($"{name} needs a number from 0 to 7."));
        }

        return new SoundConfig(groups);
    }
}
