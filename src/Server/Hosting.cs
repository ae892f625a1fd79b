using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Logging;

namespace Vivevu.Server;

/// <summary>Where the server listens. A public one reads ASP.NET's usual settings for addresses, certificate and proxy.</summary>
internal static class Hosting
{
    // Linux counts sockets as open files and lets no process go on without them. A connection may hold a file that it
    // downloads beside its socket, and the server itself needs some.
    private const int FilesAConnection = 3;

    public static void Listen(WebApplicationBuilder builder, GameServerOptions options)
    {
        var settings = builder.Configuration;
        builder.WebHost.UseUrls($"http://{(options.IsPublic ? "0.0.0.0" : "127.0.0.1")}:{options.Port}");

        if (!options.IsPublic)
            return;

        settings.AddEnvironmentVariables("ASPNETCORE_").AddEnvironmentVariables().AddCommandLine(options.HostArguments);
        // One line for each connection above the limit would only help those who want to fill the disk.
        builder.Logging.AddFilter("Microsoft.AspNetCore.Server.Kestrel.Connections", LogLevel.Error);

        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.Configure(settings.GetSection("Kestrel"));
            kestrel.Limits.MaxConcurrentConnections = MostOpenFiles() / FilesAConnection;
        });
    }

    /// <summary>Behind a proxy, the addresses that the server names are those that the proxy was asked under.</summary>
    public static void TrustProxy(WebApplication app)
    {
        if (!app.Configuration.GetValue<bool>("ForwardedHeaders_Enabled"))
            return;

        var forwarded =
            new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedProto | ForwardedHeaders.XForwardedHost };
        forwarded.KnownIPNetworks.Clear();
        forwarded.KnownProxies.Clear();
        app.UseForwardedHeaders(forwarded);
    }

    /// <summary>How many files this process may hold open; none where the system sets no such limit.</summary>
    private static long? MostOpenFiles()
        => OperatingSystem.IsLinux()
            && File.ReadLines("/proc/self/limits").FirstOrDefault(line => line.StartsWith("Max open files", StringComparison.Ordinal)) is { } limit
            && long.TryParse(limit.Split(' ', StringSplitOptions.RemoveEmptyEntries)[3], out var files)
                ? files
                : null;
}
