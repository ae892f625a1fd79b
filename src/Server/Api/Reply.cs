using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;

namespace Vivevu.Server.Api;

/// <summary>What a call answers: 0 for done, a positive code for a refusal that the game can tell the player.</summary>
public sealed record Reply(int Code, JsonNode? Data = null)
{
    /// <summary>Top-level keys of the reply, beside the data.</summary>
    public JsonObject Extra { get; init; } = [];

    public static Reply Done(JsonNode? data = null) => new(0, data ?? new JsonObject());

    public static Reply Refuse(Enum code, JsonNode? data = null) => With(code, data);

    /// <summary>For calls that send the same data whether they agree or refuse.</summary>
    public static Reply With(Enum code, JsonNode? data = null) => new(Convert.ToInt32(code), data);

    public string ToJson()
    {
        var frame = new JsonObject
        {
            [ReplyKey.ReturnCode] = Code,
            [ReplyKey.ErrorMessage] = "0",
            [ReplyKey.ErrorDetail] = "0",
        };

        foreach (var (key, value) in Extra)
            frame[key] = value?.DeepClone();

        if (Data is not null)
            frame[ReplyKey.Data] = Data;

        return frame.ToJsonString();
    }
}
