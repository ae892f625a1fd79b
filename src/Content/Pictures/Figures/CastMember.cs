using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>One character of content/cast.json. Each skin says only what it changes of the look; skins count from 1.</summary>
public sealed record CastMember(int Id, string Key, string Name, IReadOnlyList<Look> Skins)
{
    private static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow,
    };

    public static IReadOnlyList<CastMember> Read(string file)
        => [.. JsonNode.Parse(File.ReadAllText(file))!.AsArray().Select(member => Read(member!.AsObject()))];

    private static CastMember Read(JsonObject member)
    {
        var look = member["look"]!.AsObject();
        return new CastMember(
            (int)member["id"]!,
            (string)member["key"]!,
            (string)member["name"]!,
            [.. member["skins"]!.AsArray().Select(skin => Wear(look, skin!.AsObject()))]);
    }

    private static Look Wear(JsonObject look, JsonObject skin)
    {
        var whole = look.DeepClone().AsObject();
        foreach (var (part, value) in skin)
            whole[part] = value!.DeepClone();

        return whole.Deserialize<Look>(Json)!;
    }
}
