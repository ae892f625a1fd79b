namespace Vivevu.Server.Api;

/// <summary>A request that no true game would send. Nothing of it is kept.</summary>
public sealed class BadRequestException(string message, int status = 400) : Exception(message)
{
    public int Status => status;
}
