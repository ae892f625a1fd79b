using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>The folder of the game's local files, and the one object that stands for each of them.</summary>
public static class SystemFiles
{
    /// <summary>The game's place in the user's data folder, whether that exists yet or not.</summary>
    public static readonly string UsualFolder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vivevu");

    private static readonly Dictionary<Type, object> open = [];

    /// <summary>Another folder means another player; whatever was open is read anew from there.</summary>
    public static string Folder
    {
        get;
        set
        {
            field = value;
            open.Clear();
        }
    } = UsualFolder;

    public static T Get<T>(Func<T> make)
        where T : class
    {
        if (!open.TryGetValue(typeof(T), out var file))
            open[typeof(T)] = file = make();

        return (T)file;
    }

    /// <summary>Deletes files by a pattern, with the versions before them, and forgets the object that stands for them.</summary>
    public static void Delete<T>(string pattern)
    {
        Forget<T>();

        try
        {
            foreach (var file in Directory.GetFiles(Folder, pattern + "*"))
                File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Faults.Warn($"{pattern} can't be deleted: {error.Message}");
        }
    }

    /// <summary>The next to ask gets a new object.</summary>
    public static void Forget<T>() => open.Remove(typeof(T));
}
