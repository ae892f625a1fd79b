using System.Globalization;

namespace Vivevu.Api;

/// <summary>
/// Reads the values of a reply. A key that is missing or has another form is a fault of the reply, told with its name.
/// </summary>
public static class ReplyValues
{
    extension(IReadOnlyDictionary<string, object?> values)
    {
        /// <summary>A whole number that fits 32 bits, and nothing else.</summary>
        public int Int(string key) => values.Find(key) is int number ? number : throw Wrong(key);

        /// <summary>A whole number of any size, or a text that holds one.</summary>
        public long Long(string key) => ToLong(values.Find(key), key);

        public bool Bool(string key) => values.Find(key) is bool flag ? flag : throw Wrong(key);

        /// <summary>Any single value as a text.</summary>
        public string Text(string key) => ToText(values.Find(key), key);

        public Dictionary<string, object?> Record(string key) => values.Find(key) as Dictionary<string, object?> ?? throw Wrong(key);

        public List<object?> List(string key) => values.Find(key) as List<object?> ?? throw Wrong(key);

        /// <summary>Whatever stands under a key that has to be there.</summary>
        public object? Value(string key) => values.TryGetValue(key, out var value) ? value : throw Wrong(key);

        /// <summary>A list whose key has to be there, but may stand for none.</summary>
        public List<object?>? ListOrNull(string key) => values.Value(key) is null ? null : values.List(key);

        public List<object?> ListOrEmpty(string key) => values.ListOrNull(key) ?? [];

        /// <summary>A list that holds records only.</summary>
        public IEnumerable<Dictionary<string, object?>> Records(string key) => ToRecords(values.Find(key), key);

        /// <summary>The same for a list that may be left out.</summary>
        public IEnumerable<Dictionary<string, object?>> RecordsOrNone(string key)
            => values.GetValueOrDefault(key) is List<object?> list ? ToRecords(list, key) : [];

        private object Find(string key) => values.GetValueOrDefault(key) ?? throw Wrong(key);
    }

    /// <summary>Single values, for callers that walk through a reply key by key.</summary>
    public static int ToInt(object? value, string key) => value is int number ? number : throw Wrong(key);

    public static long ToLong(object? value, string key) => value switch
    {
        int number => number,
        long number => number,
        string text when long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) => number,
        _ => throw Wrong(key),
    };

    public static string ToText(object? value, string key) => Convert.ToString(value ?? throw Wrong(key), CultureInfo.InvariantCulture)!;

    public static IEnumerable<Dictionary<string, object?>> ToRecords(object? value, string key)
        => (value as List<object?> ?? throw Wrong(key)).Select(row => row as Dictionary<string, object?> ?? throw Wrong(key));

    public static List<int> ToInts(object? value, string key)
        => [.. (value as List<object?> ?? throw Wrong(key)).Select(item => ToInt(item, key))];

    private static FormatException Wrong(string key) => new($"The reply's {key} is missing or has the wrong form.");
}
