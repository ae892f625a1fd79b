using System.Text;
using Vivevu.Api;

namespace Vivevu.App;

/// <summary>A file of single values under fixed keys. What was never stored reads as its default.</summary>
public abstract class SystemFileKeyed<TKeys> : SystemFileBase
    where TKeys : struct, Enum
{
    private Dictionary<string, object> datas = [];

    protected SystemFileKeyed(string name, string password)
        : base(name, password)
        => Load();

    /// <summary>Whole numbers are always held in 64 bits.</summary>
    protected virtual bool IsWide => false;

    /// <summary>The stored value; asking for another kind than the key's own is a mistake in the game.</summary>
    public T GetData<T>(TKeys key)
        where T : notnull
        => (T)(datas.GetValueOrDefault(GetKey(key)) ?? GetDefault(key) ?? throw new ArgumentException($"{key} has no value.", nameof(key)));

    /// <summary>Nothing is written until <see cref="SystemFileBase.Save"/>.</summary>
    public void SetData(TKeys key, object value) => SetData(datas, GetKey(key), value);

    /// <summary>What a value is stored under. Mostly that is the key's name, so a key that is renamed needs its former name here.</summary>
    protected abstract string GetKey(TKeys key);

    protected abstract object? GetDefault(TKeys key);

    protected override byte[] SaveEx() => Encoding.UTF8.GetBytes(JsonDictMapper.ToJson(datas));

    protected override void LoadEx(byte[] plain)
    {
        var loaded = new Dictionary<string, object>();

        foreach (var (key, value) in JsonDictMapper.ToDictionary(Encoding.UTF8.GetString(plain)))
            SetData(loaded, key, value ?? throw new FormatException($"{key} is empty."));

        datas = loaded;
    }

    private void SetData(Dictionary<string, object> datas, string key, object value)
    {
        if (IsWide && value is int small)
            value = (long)small;

        if (value is not (int or long or double or bool or string))
            throw new FormatException($"{key} can't hold a {value.GetType().Name}.");

        if (datas.TryGetValue(key, out var old) && old.GetType() != value.GetType())
            throw new FormatException($"{key} holds a {old.GetType().Name}.");

        datas[key] = value;
    }
}
