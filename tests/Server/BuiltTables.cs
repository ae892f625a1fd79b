using Vivevu.Content;
using Vivevu.Content.Tables;
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Server;

/// <summary>The tables as a server reads them. They are built beside the tests, and again only when they change.</summary>
public static class BuiltTables
{
    private static readonly string root = Project.FindRoot(AppContext.BaseDirectory);

    private static readonly Lazy<string> built = new(() =>
    {
        var output = Path.Combine(AppContext.BaseDirectory, "content");
        var report = new Builder(root, output, [new TableProducts()]).Build();
        Assert.That(report.Faults, Is.Empty);
        return Path.Combine(output, Product.RootOf(ContentKind.Data));
    });

    public static string Folder => built.Value;

    public static string Pages => Path.Combine(root, "content/pages");
}
