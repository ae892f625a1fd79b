using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Vivevu.Rules.Wire;

namespace Vivevu.Server.Assets;

/// <summary>Serves the built content: whole files, uncached, without a login.</summary>
public static class AssetRoute
{
    private static readonly PathString root = "/" + ApiAddress.Assets;

    public static void Map(WebApplication app, string folder)
    {
        var whole = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;

        // The game writes some addresses with two slashes, which routes would take for an empty name.
        app.Use(async (context, next) =>
        {
            if (!context.Request.Path.StartsWithSegments(root, out var rest))
            {
                await next(context);
                return;
            }

            var path = Path.GetFullPath(Path.Combine(whole, Path.Combine(rest.Value!.Split('/', StringSplitOptions.RemoveEmptyEntries))));

            if (!path.StartsWith(whole, StringComparison.Ordinal) || !File.Exists(path))
            {
                context.Response.StatusCode = StatusCodes.Status404NotFound;
                return;
            }

            context.Response.ContentType = "application/octet-stream";
            context.Response.ContentLength = new FileInfo(path).Length;
            await context.Response.SendFileAsync(path);
        });
    }
}
