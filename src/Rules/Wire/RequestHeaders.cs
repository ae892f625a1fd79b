namespace Vivevu.Rules.Wire;

/// <summary>Names of the headers that say who asks, when, and with which hashes.</summary>
public static class RequestHeaders
{
    public const string Time = "X-My-Time";
    public const string User = "X-User";
    public const string UserKey = "X-User-Key";
    public const string BodyHash = "X-Hash1";
    public const string HeaderHash = "X-Hash-H";

    /// <summary>One text for a request and all its retries, so that the server never does the same thing twice.</summary>
    public const string Request = "X-Request";
}
