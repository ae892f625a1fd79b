using System.Security.Cryptography;
using System.Text.Json;
using Vivevu.Rules.Wire;

namespace Vivevu.Server.Api;

/// <summary>A request as it came in: an encrypted body, who sends it, and hashes over both.</summary>
public sealed record Envelope(string Body, string Time, string User, string UserKey, string BodyHash, string HeaderHash, string RequestId)
{
    public long UserId => long.TryParse(User, out var id) ? id : throw new BadRequestException("The user is not a number.");

    /// <summary>Decrypts the request's values; throws when the hashes don't match or the body can't be decrypted.</summary>
    public JsonElement Open(RequestSeal seal)
    {
        if (BodyHash != seal.HashBody(Body) || HeaderHash != seal.HashHeaders(Time, User, BodyHash))
            throw new BadRequestException("The hashes don't fit the request.");

        try
        {
            var values = JsonDocument.Parse(seal.Open(Body)).RootElement;
            return values.ValueKind == JsonValueKind.Object ? values : throw new BadRequestException("The body is no record.");
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException)
        {
            throw new BadRequestException("The body can't be read.");
        }
    }
}
