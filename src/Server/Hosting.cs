using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.Configuration;

namespace Vivevu.Server;

/// <summary>Where the server listens. A public one reads ASP.NET's usual settings for addresses, certificate and proxy.</summary>
internal static class Hosting
{
    // On Linux each connection is an open file, and a process that has used up all that it may open soon ends.
    // A connection may also hold a file that it downloads, and the server itself needs some.
    private const int FilesAConnection = 3;

    public static void Listen(WebApplicationBuilder builder, GameServerOptions options)
    {
        var settings = builder.Configuration;
        builder.WebHost.UseUrls($"http://{(options.IsPublic ? "0.0.0.0" : "127.0.0.1")}:{options.Port}");

        if (!options.IsPublic)
            return;

        settings.AddEnvironmentVariables("ASPNETCORE_").AddEnvironmentVariables().AddCommandLine(options.HostArguments);
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.Configure(settings.GetSection("Kestrel"));
            kestrel.Limits.MaxConcurrentConnections = MostOpenFiles() / FilesAConnection;
        });
    }

    /// <summary>Opens the addresses. A mistake in the settings is told in one sentence.</summary>
    public static void Open(WebApplication app)
    {
        var addresses = app.Configuration[WebHostDefaults.ServerUrlsKey] ?? "";

        try
        {
            CheckPorts(addresses);
            app.StartAsync().GetAwaiter().GetResult();
        }
        catch (Exception error) when (error is not IOException)
        {
            var certificate = !addresses.Contains("https", StringComparison.OrdinalIgnoreCase) ? ""
                : app.Configuration["Kestrel:Certificates:Default:Path"] is { } path ? $" with {path}" : " without a certificate";

            var reason = error.GetBaseException().Message.Split(". ")[0].TrimEnd('.');
            throw new InvalidDataException($"it can't listen at {addresses}{certificate} ({reason}).", error);
        }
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

    /// <summary>The web server takes a port that is no number for a part of the name, and opens port 80 to everybody.</summary>
    private static void CheckPorts(string addresses)
    {
        foreach (var address in addresses.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (BindingAddress.Parse(address) is { IsUnixPipe: false, Host: not ['[', ..] and var host } && host.Contains(':'))
                throw new FormatException($"{host} has no port number");
        }
    }

    /// <summary>How many files this process may hold open; null where the system doesn't tell.</summary>
    private static long? MostOpenFiles()
        => OperatingSystem.IsLinux()
            && File.ReadLines("/proc/self/limits").FirstOrDefault(line => line.StartsWith("Max open files", StringComparison.Ordinal)) is { } limit
            && long.TryParse(limit.Split(' ', StringSplitOptions.RemoveEmptyEntries)[3], out var files)
                ? files
                : null;
}
