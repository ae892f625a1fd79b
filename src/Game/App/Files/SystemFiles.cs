namespace Vivevu.App;

/// <summary>The folder of the game's local files, and the one object that stands for each of them.</summary>
public static class SystemFiles
{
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
    } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "vivevu");

    public static T Get<T>(Func<T> make)
        where T : class
    {
        if (!open.TryGetValue(typeof(T), out var file))
            open[typeof(T)] = file = make();

        return (T)file;
    }
}
