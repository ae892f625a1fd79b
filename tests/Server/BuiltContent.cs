using Vivevu.Content;
using Vivevu.Content.Pages;
using Vivevu.Content.Tables;

namespace Vivevu.Tests.Server;

/// <summary>Tables and pages as a server reads them. They are built beside the tests, and again only when they change.</summary>
public static class BuiltContent
{
    private static readonly Lazy<string> built = new(() =>
    {
        // Not "content": that is where a packed game has its own, and this here is only a part.
        var output = Path.Combine(AppContext.BaseDirectory, "server-content");
        var report = new Builder(Project.FindRoot(AppContext.BaseDirectory), output, [new TableProducts(), new PageProducts()]).Build();
        Assert.That(report.Faults, Is.Empty);
        return output;
    });

    public static string Folder => built.Value;
}
