using System.Text.Json.Serialization;

namespace Vivevu.Server.Player;

/// <summary>How accounts are written into the database.</summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, IgnoreReadOnlyProperties = true)]
[JsonSerializable(typeof(Account))]
public sealed partial class AccountJson : JsonSerializerContext;
