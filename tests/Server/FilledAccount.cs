using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

/// <summary>Makes an account that has another value in every stored property, and one entry in every list.</summary>
internal sealed class FilledAccount
{
    private int last;

    private FilledAccount()
    {
    }

    public static Account Make()
    {
        var account = new FilledAccount().Fill(typeof(Account))!;
        account[nameof(Account.Version)] = AccountFormat.Version;
        return AccountFormat.Read(account.ToJsonString());
    }

    private JsonNode? Fill(Type type)
    {
        var form = AccountJson.Default.GetTypeInfo(type)!;

        return form.Kind switch
        {
            JsonTypeInfoKind.Object => new JsonObject(form.Properties.Where(IsStored).Select(part => Entry(part.Name, part.PropertyType))),
            JsonTypeInfoKind.Dictionary => new JsonObject(KeysOf(form.KeyType!).Select(key => Entry(key, form.ElementType!))),
            JsonTypeInfoKind.Enumerable => new JsonArray(Fill(form.ElementType!)),
            _ when type == typeof(bool) => true,
            _ when type == typeof(string) => $"t{++last}",
            _ when type == typeof(byte[]) => Convert.ToBase64String([(byte)++last]),
            _ => ++last,
        };
    }

    private KeyValuePair<string, JsonNode?> Entry(string name, Type type) => new(name, Fill(type));

    private static bool IsStored(JsonPropertyInfo part) => part.Set is not null || part.AssociatedParameter is not null;

    // The names of an enum are stored too, where they are keys.
    private static string[] KeysOf(Type type) => type.IsEnum ? Enum.GetNames(type) : ["1"];
}
