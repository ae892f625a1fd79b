/*
 * Converts between JSON text and plain values. Reading goes from ToDictionary through JsonList,
 * JsonListArray and Map, which call each other down the tree; writing goes from ToJson through
 * Write, which calls itself for nested values. Both directions agree on numbers: a fraction or
 * exponent marks a double, so a value written as a double is read as one. ToObject and RefData
 * stand apart, for typed objects and for a reader that the caller moves.
 */
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vivevu.Api;

/// <summary>
/// JSON as plain values and back: dictionaries, lists, texts, bools, and numbers as int, long or double, whichever holds them.
/// </summary>
public static class JsonDictMapper
{
    private static readonly JsonWriterOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    /// <summary>
    /// The serializer fills only properties unless told to include fields.
    /// </summary>
    private static readonly JsonSerializerOptions typed = new() { IncludeFields = true };

    /// <exception cref="FormatException">The text is no JSON object, or names a member twice.</exception>
    public static Dictionary<string, object?> ToDictionary(string json)
    {
        try
        {
            // The document is disposed on return, which is fine because Map copies everything into
            // plain values first.
            using var document = JsonDocument.Parse(json);

            return document.RootElement.ValueKind == JsonValueKind.Object
                ? JsonList(document.RootElement)
                : throw new FormatException("The text is no JSON object.");
        }
        catch (JsonException error)
        {
            // Syntax errors are wrapped, so callers have one exception type to handle; the one
            // thrown above for a non-object passes this catch unchanged.
            throw new FormatException("The text is no JSON.", error);
        }
    }

    /// <summary>Members stand in the dictionary's order, and a double always shows a fraction, so that it is read as one again.</summary>
    public static string ToJson(object? value)
    {
        using var stream = new MemoryStream();

        // The writer must be disposed before the stream is read, since it holds back text until it
        // is flushed.
        using (var writer = new Utf8JsonWriter(stream, format))
            Write(writer, value);

        return Encoding.UTF8.GetString(stream.ToArray());
    }

    /// <summary>Reads a text into a type whose fields and properties are named as its members.</summary>
    public static T? ToObject<T>(string json) => JsonSerializer.Deserialize<T>(json, typed);

    /// <summary>Acts when the reader stands on a name or a value that reads as the key.</summary>
    public static void RefData(in Utf8JsonReader reader, string key, Action action)
    {
        // Names and texts are compared unescaped, but numbers by their raw characters: 1.0 doesn't
        // match the key "1".
        var isKey = reader.TokenType switch
        {
            JsonTokenType.PropertyName or JsonTokenType.String => reader.ValueTextEquals(key),
            JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False => Encoding.UTF8.GetString(reader.ValueSpan) == key,
            _ => false,
        };

        if (isKey)
            action();
    }

    private static Dictionary<string, object?> JsonList(JsonElement element)
    {
        var members = new Dictionary<string, object?>();

        foreach (var member in element.EnumerateObject())
        {
            // TryAdd refuses a second member of the same name, where the indexer would silently
            // keep the last.
            if (!members.TryAdd(member.Name, Map(member.Value)))
                throw new FormatException($"{member.Name} is there twice.");
        }

        return members;
    }

    /// <summary>
    /// Nulls are left out, so [1,null,2] becomes [1,2] and positions may shift. In objects a null
    /// member stays, as a key with a null value.
    /// </summary>
    private static List<object?> JsonListArray(JsonElement element)
        => [.. element.EnumerateArray().Where(item => item.ValueKind != JsonValueKind.Null).Select(Map)];

    private static object? Map(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => JsonList(element),
        JsonValueKind.Array => JsonListArray(element),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number => MapNumber(element),
        _ => null,
    };

    /// <summary>
    /// The spelling decides the type, not the value: 5 is an int, 3000000000 a long, 5.0 and 1e3
    /// are doubles. A whole number too big for long becomes 0.
    /// </summary>
    private static object MapNumber(JsonElement element)
    {
        if (element.GetRawText().AsSpan().ContainsAny('.', 'e', 'E'))
            return element.GetDouble();

        if (element.TryGetInt32(out var small))
            return small;

        return element.TryGetInt64(out var large) ? (object)large : 0;
    }

    private static void Write(Utf8JsonWriter writer, object? value)
    {
        // The order matters: a string is also an IEnumerable, and so is a dictionary, so both must
        // be caught before the list case or they would be written as arrays.
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case int number:
                writer.WriteNumberValue(number);
                break;
            case long number:
                writer.WriteNumberValue(number);
                break;
            case double number:
                writer.WriteRawValue(WriteFraction(number, "R"));
                break;
            case float number:
                // The float is widened to double first, and 15 digits are kept: 0.1f is written as
                // 0.100000001490116.
                writer.WriteRawValue(WriteFraction(number, "G15"));
                break;
            case System.Collections.IDictionary members:
                writer.WriteStartObject();

                foreach (System.Collections.DictionaryEntry member in members)
                {
                    // Keys must be strings; another key type fails at this cast.
                    writer.WritePropertyName((string)member.Key);
                    Write(writer, member.Value);
                }

                writer.WriteEndObject();
                break;
            case System.Collections.IEnumerable items:
                writer.WriteStartArray();

                foreach (var item in items)
                    Write(writer, item);

                writer.WriteEndArray();
                break;
            default:
                // Enums end up here too, so they must be cast to a number before they are put into
                // a value.
                throw new FormatException($"{value.GetType().Name} has no place in JSON.");
        }
    }

    /// <summary>
    /// Adds .0 where the digits show no fraction: 5 becomes 5.0, while 1E+20 stays, as its exponent
    /// already makes MapNumber read a double. The invariant culture keeps the point from turning
    /// into a comma.
    /// </summary>
    private static string WriteFraction(double number, string digits)
    {
        var text = number.ToString(digits, CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }
}
