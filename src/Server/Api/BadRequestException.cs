namespace Vivevu.Server.Api;

/// <summary>A malformed or unauthorised request. Its transaction is rolled back.</summary>
public sealed class BadRequestException(string message, int status = 400) : Exception(message)
{
    public int Status => status;
}
