using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;
using Vivevu.Rules.Wire;

namespace Vivevu.Server.Api;

/// <summary>A request as it came in: an encrypted body, who sends it, and hashes over both.</summary>
public sealed record Envelope(string Body, string Time, string User, string UserKey, string BodyHash, string HeaderHash, string RequestId)
{
    private const int LongestRequestId = 64;

    public long UserId => long.TryParse(User, out var id) ? id : throw new BadRequestException("The user is not a number.");

    /// <summary>Decrypts the request's values; throws when the hashes don't match or the body can't be decrypted.</summary>
    public JsonElement Open(RequestSeal seal)
    {
        if (BodyHash != seal.HashBody(Body) || HeaderHash != seal.HashHeaders(Time, User, BodyHash))
            throw new BadRequestException("The hashes don't fit the request.");

        if (RequestId.Length > LongestRequestId)
            throw new BadRequestException("The request's id is too long.");

        try
        {
            var values = JsonDocument.Parse(seal.Open(Body)).RootElement;
            CheckTexts(values);
            return values.ValueKind == JsonValueKind.Object ? values : throw new BadRequestException("The body is no record.");
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException or InvalidOperationException)
        {
            throw new BadRequestException("The body can't be read.");
        }
    }

    // Half a surrogate pair passes the parser, and throws only when its text is read.
    private static void CheckTexts(JsonElement values)
    {
        var reader = new Utf8JsonReader(JsonMarshal.GetRawUtf8Value(values));

        while (reader.Read())
        {
            if (reader.TokenType is JsonTokenType.String or JsonTokenType.PropertyName)
                _ = reader.GetString();
        }
    }
}
