namespace Vivevu.Play;

/// <summary>What can be told on the command line: <c>--open SCENE</c>, <c>--size 750x1334</c>, <c>--shot FILE.png SECONDS</c>.</summary>
public sealed record Options
{
    /// <summary>The scene to begin with, instead of the first one.</summary>
    public string? Open { get; init; }

    /// <summary>A folder with atlas files to show pictures from.</summary>
    public string? Pictures { get; init; }

    /// <summary>Where logs go.</summary>
    public string Data { get; init; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "vivevu");

    /// <summary>The window's size in pixels, or none for one that suits the desktop.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Takes a picture after some seconds, and ends.</summary>
    public (string Path, float Seconds)? Shot { get; init; }

    public static Options Read(string[] args)
    {
        var options = new Options();

        for (var i = 0; i < args.Length; i++)
        {
            options = args[i] switch
            {
                "--open" => options with { Open = Next() },
                "--pictures" => options with { Pictures = Next() },
                "--data" => options with { Data = Next() },
                "--size" => options with { Size = ReadSize(Next()) },
                "--shot" => options with { Shot = (Next(), float.Parse(Next(), System.Globalization.CultureInfo.InvariantCulture)) },
                _ => throw new ArgumentException($"There is no option {args[i]}."),
            };

            string Next() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value.");
        }

        return options;
    }

    private static (int Width, int Height) ReadSize(string text)
        => text.Split('x') is [var width, var height] ? (int.Parse(width), int.Parse(height)) : throw new ArgumentException($"{text} isn't a size like 750x1334.");
}
