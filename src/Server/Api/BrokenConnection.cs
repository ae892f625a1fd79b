using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Http;

namespace Vivevu.Server.Api;

/// <summary>A caller who is gone before the whole request has come, which is nobody's mistake.</summary>
internal static class BrokenConnection
{
    public static bool IsTold(Exception error)
        => error is ConnectionResetException or ConnectionAbortedException
            or BadHttpRequestException { StatusCode: StatusCodes.Status400BadRequest };

    /// <summary>Has the web server read no further, which it would log as an error of its own.</summary>
    public static void GiveUp(HttpContext context)
    {
        context.Features.Get<IConnectionLifetimeNotificationFeature>()?.RequestClose();
        context.Abort();
    }
}
