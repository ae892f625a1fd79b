using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.Configuration;

namespace Vivevu.Server;

/// <summary>Where the server listens. A public one reads ASP.NET's usual settings for addresses, certificate and proxy.</summary>
internal static class Hosting
{
    public static void Listen(WebApplicationBuilder builder, GameServerOptions options)
    {
        var settings = builder.Configuration;
        builder.WebHost.UseUrls($"http://{(options.IsPublic ? "0.0.0.0" : "127.0.0.1")}:{options.Port}");

        if (!options.IsPublic)
            return;

        settings.AddEnvironmentVariables("ASPNETCORE_").AddEnvironmentVariables().AddCommandLine(options.HostArguments);
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel => kestrel.Configure(settings.GetSection("Kestrel")));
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
}
