namespace Vivevu.Assets;

/// <summary>Assets in memory by key and type. A key can also stand for an asset that its bundle lacks.</summary>
internal sealed class MemoryCache
{
    private readonly Dictionary<string, Dictionary<Type, object?>> entries = [];

    public bool Has(string key) => entries.ContainsKey(key);

    /// <summary>True when the answer is known, also when it is that there is none.</summary>
    public bool Find<T>(string key, out T? asset)
        where T : class
    {
        object? found = null;
        var isKnown = entries.TryGetValue(key, out var types) && types.TryGetValue(typeof(T), out found);
        asset = found as T;
        return isKnown;
    }

    /// <summary>The type of what a key holds, if it holds anything.</summary>
    public Type? TypeOf(string key) => entries.GetValueOrDefault(key)?.FirstOrDefault(entry => entry.Value is not null).Key;

    public void Put<T>(string key, T? asset)
        where T : class
    {
        if (!entries.TryGetValue(key, out var types))
            entries[key] = types = [];

        types[typeof(T)] = asset;
    }

    public void Remove(string key) => entries.Remove(key);

    /// <summary>Whether anything of a file is left.</summary>
    public bool HasFile(string file) => entries.Keys.Any(key => key.StartsWith(file + "/", StringComparison.Ordinal));

    public void RemoveFile(string file)
    {
        foreach (var key in entries.Keys.Where(key => key.StartsWith(file + "/", StringComparison.Ordinal)).ToList())
            entries.Remove(key);
    }

    public void Clear() => entries.Clear();
}
