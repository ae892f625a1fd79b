using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The motions in content/motions. They are a part of the game itself, so they are there from its first frame on.</summary>
public static class LastingMotions
{
    [ProcessCache]
    private static readonly Dictionary<string, MotionSheet> sheets = [];

    public static MotionSheet Find(string name)
    {
        if (sheets.TryGetValue(name, out var sheet))
            return sheet;

        using var source = typeof(LastingMotions).Assembly.GetManifestResourceStream($"motions/{name}")
            ?? throw new ArgumentException($"content/motions has no \"{name}\".", nameof(name));

        return sheets[name] = MotionReader.Read(name, new StreamReader(source).ReadToEnd());
    }
}
