using System.Globalization;
using Vivevu.App;
using Vivevu.Rules;

namespace Vivevu.Play;

/// <summary>What can be told on the command line; docs/driving.md lists it too.</summary>
public sealed record Options
{
    public const string Help = """
        --open SCENE        begins in a scene by its name, with a logged-in player
        --seed NUMBER       fixes the chance of game and server
        --time TIME         the clock begins at a time such as 2031-07-10T20:00, and runs with the game's frames
        --drive FILE        plays the commands of a file, or of the standard input for "-", and ends
        --restarts NUMBER   begins behind so many restarts of the drive
        --shots FOLDER      where a drive saves its pictures
        --data FOLDER       keeps the player's files and the server's database elsewhere
        --server ADDRESS    plays on a server that runs elsewhere, such as https://festival:5001/
        --no-window         plays without window and sound, as fast as the machine can
        --size 750x1334     the window's size in pixels
        --pictures FOLDER   shows pictures from the atlas files of a folder too
        --bench             measures instead of playing
        """;

    /// <summary>Where drives and other times play unless a folder is given, so that they never touch the player's own.</summary>
    private static readonly string trialFolder = SystemFiles.UsualFolder + "-trial";

    private readonly string? data;

    /// <summary>The scene to begin with, or none for the first one.</summary>
    public string? Scene { get; init; }

    public int? Seed { get; init; }

    /// <summary>Where the clock begins, or none for the machine's own.</summary>
    public DateTimeOffset? Time { get; init; }

    public string? Drive { get; init; }

    /// <summary>How many restarts of the drive lie behind.</summary>
    public int Restarts { get; init; }

    public string Shots { get; init; } = "shots";

    public string Data
    {
        get => data ?? (IsTrial ? trialFolder : SystemFiles.UsualFolder);
        init => data = value;
    }

    /// <summary>Where the game's own server keeps its files.</summary>
    public string ServerData => Path.Combine(Data, "server");

    /// <summary>What an earlier drive has left in the data folder goes. Behind a restart it is needed, and a folder that was given is never emptied.</summary>
    public bool BeginsAnew => data is null && IsTrial && Restarts == 0;

    /// <summary>The server to play on, or none for one of the game's own.</summary>
    public Uri? Server { get; init; }

    public bool HasWindow { get; init; } = true;

    /// <summary>The window's size in pixels, or none for one that suits the desktop.</summary>
    public (int Width, int Height)? Size { get; init; }

    public string? Pictures { get; init; }

    public bool IsBench { get; init; }

    /// <summary>The built content, from which both the game and the servers live.</summary>
    public string Content { get; init; } = FindContent();

    private bool IsTrial => Drive is not null || Time is not null;

    /// <summary>Reads the command line. A drive's file may state options too, in lines of their own; the command line wins.</summary>
    public static Options Read(string[] args)
    {
        var server = Settings.Current.Server.Address;
        var options = new Options { Server = server.Length > 0 ? ReadAddress(server) : null }.With(args);

        if (options.Drive is null or "-")
            return options;

        return options.Restarts >= 0 && options.Restarts < DriveFile.Runs(options.Drive).Count
            ? options.WithThoseOf(options.Drive).With(args)
            : throw new OptionException($"{options.Drive} hasn't {options.Restarts} restarts.");
    }

    /// <summary>These options, and over them those that a drive's file states.</summary>
    public Options WithThoseOf(string driveFile) => With([.. File.ReadLines(driveFile)
        .Where(line => line.StartsWith("--", StringComparison.Ordinal))
        .SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))]);

    private Options With(string[] args)
    {
        var options = this;

        for (var i = 0; i < args.Length; i++)
        {
            options = args[i] switch
            {
                "--open" => options with { Scene = ReadScene(Next()) },
                "--seed" => options with { Seed = ReadNumber(Next()) },
                "--time" => options with { Time = ReadTime(Next()) },
                "--drive" => options with { Drive = Next() },
                "--restarts" => options with { Restarts = ReadNumber(Next()) },
                "--shots" => options with { Shots = Next() },
                "--data" => options with { Data = Next() },
                "--server" => options with { Server = ReadAddress(Next()) },
                "--no-window" => options with { HasWindow = false },
                "--size" => options with { Size = ReadSize(Next()) },
                "--pictures" => options with { Pictures = Next() },
                "--bench" => options with { IsBench = true },
                _ => throw new OptionException($"There is no option {args[i]}, only\n{Help}"),
            };

            string Next() => ++i < args.Length && args[i].Length > 0 ? args[i] : throw new OptionException($"{args[i - 1]} needs a value.");
        }

        return options;
    }

    private static string ReadScene(string name)
        => ScreenOpener.Scenes.ContainsKey(name) ? name : throw new OptionException($"There is no scene {name}.");

    private static int ReadNumber(string text)
        => int.TryParse(text, CultureInfo.InvariantCulture, out var seed)
            ? seed
            : throw new OptionException($"{text} isn't a whole number.");

    private static DateTimeOffset ReadTime(string text)
        => DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
            ? time.ToUniversalTime()
            : throw new OptionException($"{text} isn't a time such as 2031-07-10T20:00.");

    private static (int Width, int Height) ReadSize(string text)
    {
        if (text.Split('x') is [var width, var height]
            && int.TryParse(width, CultureInfo.InvariantCulture, out var x)
            && int.TryParse(height, CultureInfo.InvariantCulture, out var y)
            && x > 0 && y > 0)
        {
            return (x, y);
        }

        throw new OptionException($"{text} isn't a size such as 750x1334.");
    }

    private static Uri ReadAddress(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address) || !address.Scheme.StartsWith("http", StringComparison.Ordinal))
            throw new OptionException($"{text} isn't an address such as https://festival:5001/.");

        return address.Scheme == Uri.UriSchemeHttps || address.IsLoopback
            ? address
            : throw new OptionException($"{text} isn't encrypted; a server on another machine needs https.");
    }

    /// <summary>Beside the program, as in a packed game, or where the project builds it.</summary>
    private static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            foreach (var place in (string[])["content/app", "build/content/app"])
            {
                if (Directory.Exists(Path.Combine(folder.FullName, place)))
                    return Path.GetDirectoryName(Path.Combine(folder.FullName, place))!;
            }
        }

        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
