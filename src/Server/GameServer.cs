using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Vivevu.Rules;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Assets;
using Vivevu.Server.Pages;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server;

/// <summary>The game server and the asset server in one. It runs beside the game or alone.</summary>
public sealed class GameServer : IDisposable
{
    // Nobody's download may hold up a restart.
    private static readonly TimeSpan patienceAtEnd = TimeSpan.FromSeconds(5);

    private readonly WebApplication app;
    private readonly Store store;

    private GameServer(WebApplication app, Store store, AccountEditor accounts)
    {
        this.app = app;
        this.store = store;
        Accounts = accounts;
        Address = app.Urls.First() + "/";
    }

    /// <summary>The web root, with a slash at the end.</summary>
    public string Address { get; }

    /// <summary>Reaches the accounts directly. Only the program that runs the server can; no call leads here.</summary>
    public AccountEditor Accounts { get; }

    public static GameServer Start(GameServerOptions options)
    {
        var store = new Store(DataFolder.DatabaseIn(options.DataFolder));

        try
        {
            var (app, accounts) = Build(options, store);
            Hosting.Open(app);
            return new GameServer(app, store, accounts);
        }
        catch
        {
            store.Dispose();
            throw;
        }
    }

    /// <summary>Serves until the system asks the program to end.</summary>
    public void WaitForShutdown()
    {
        using var end = new ManualResetEventSlim();
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        end.Wait();

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.Set();
        }
    }

    public void Dispose()
    {
        app.StopAsync().GetAwaiter().GetResult();
        app.DisposeAsync().AsTask().GetAwaiter().GetResult();
        store.Dispose();
    }

    private static (WebApplication, AccountEditor) Build(GameServerOptions options, Store store)
    {
        // The usual builders watch the whole working folder for settings files, which slows every start down.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore();
        builder.Services.AddRoutingCore();

        // What fails at the start is thrown as well.
        builder.Logging.SetMinimumLevel(LogLevel.Warning).AddFilter("Microsoft.Extensions.Hosting", LogLevel.None)
            .AddProvider(new TracedLog(options.Clock));
        Hosting.Listen(builder, options);
        builder.Services.AddSingleton<IHostLifetime, PassiveLifetime>();
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = patienceAtEnd);
        builder.Services.Configure<KestrelServerOptions>(kestrel => kestrel.Limits.MaxRequestBodySize = CallRoute.LongestBody);

        var pages = new WebPages(Path.Combine(options.ContentFolder, ContentKind.Page.Folder));
        var factory = new CallFactory(new GameTables(Path.Combine(options.ContentFolder, ContentKind.Data.Folder)), pages);
        var dispatcher = new CallDispatcher(
            factory.Calls(), store, new RequestSeal(Settings.Current.Request), options.Clock, options.Random);

        var app = builder.Build();
        Hosting.TrustProxy(app);
        CallRoute.Map(app, dispatcher);
        AssetRoute.Map(app, Path.Combine(options.ContentFolder, ApiAddress.Assets));
        PageRoute.Map(
            app, pages, new TransferPages(store, pages, options.Clock), new SupportPages(options.DataFolder, store, pages, options.Clock));
        return (app, new AccountEditor(store, factory, options.Clock));
    }

    /// <summary>Leaves the system's signals to the program; the default host lifetime would swallow them.</summary>
    private sealed class PassiveLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
