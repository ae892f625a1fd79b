using System.Text.Json.Serialization;

namespace Vivevu.Server.Player;

/// <summary>How accounts are written into the database. A stored value that no property takes is an error, never dropped.</summary>
[JsonSourceGenerationOptions(
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    IgnoreReadOnlyProperties = true,
    RespectNullableAnnotations = true,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(Account))]
public sealed partial class AccountJson : JsonSerializerContext;
