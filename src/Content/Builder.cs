using System.Collections.Concurrent;
using System.Text;
using Vivevu.Content.Tables;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content;

/// <summary>
/// Makes all products whose inputs have changed, on all cores, and writes the check lists.
/// In the output folder "assets" is the asset server's root, "tables" and "pages" are for the game server, and "app" ships inside the game.
/// </summary>
public sealed class Builder(
    string root, string output, IReadOnlyList<IProductSource> sources,
    Func<Project, IEnumerable<Need>>? needs = null, BuildCache? cache = null)
{
    // What every file depends on: how bundles are packed, and the keys that they are encrypted with.
    private static readonly string[] common =
    [
        "src/Rules/Bundles/AssetBundleEncrypt.cs", "src/Rules/Bundles/Bundle.cs",
        "src/Rules/Bundles/BundleFile.cs", "src/Rules/settings.json",
    ];

    // Whatever a build can depend on. While none of it changes, even asking the products would be a waste.
    private static readonly string[] everything = ["content", "src/Content", "src/Rules", "src/Engine"];

    private readonly Project project = new(root, Path.Combine(output, "cache"));
    private readonly ConcurrentBag<Fault> faults = [];

    /// <summary>Told after each product, from any thread, how many are done and how many there are.</summary>
    public Action<int, int>? Progress { get; init; }

    public BuildReport Build()
    {
        var ledgerPath = Path.Combine(output, "ledger.json");
        var old = Ledger.Read(ledgerPath);
        var stampPath = Path.Combine(output, "stamp");
        var stamp = project.Fingerprint(everything.Where(folder => Directory.Exists(project.FullPath(folder))));

        if (File.Exists(stampPath) && File.ReadAllText(stampPath) == stamp && old.All(line => IsThere(line.Key, line.Value.Size)))
            return new BuildReport(old.Count, 0, []);

        // From here on the files are no longer those of the stamp, also if this build fails or is stopped.
        if (File.Exists(stampPath))
            File.Delete(stampPath);

        var lines = new ConcurrentDictionary<string, LedgerLine>();
        var made = 0;
        var done = 0;
        var products = ListProducts();

        Parallel.ForEach(Partitioner.Create(products, loadBalance: true), entry =>
        {
            var (product, code) = entry;

            Guard(product.Path, () =>
            {
                var fingerprint = project.Fingerprint([.. common, code, .. product.Inputs]) + product.Key;

                if (old.TryGetValue(product.Path, out var line) && line.Fingerprint == fingerprint && IsThere(product.Path, line.Size))
                {
                    lines[product.Path] = line;
                    return;
                }

                if (cache?.Take(product.Path, fingerprint) is not { } built)
                {
                    built = product.Make();
                    cache?.Put(product.Path, fingerprint, built);
                }

                Project.WriteWhole(FullPath(product.Path), built.Bytes);
                lines[product.Path] = new LedgerLine(fingerprint, CheckList.Checksum(built.Bytes), built.Bytes.Length, built.Names);
                Interlocked.Increment(ref made);
            });

            Progress?.Invoke(Interlocked.Increment(ref done), products.Count);
        });

        var all = new SortedDictionary<string, LedgerLine>(lines, StringComparer.Ordinal);
        Ledger.Write(ledgerPath, all);

        if (faults.IsEmpty)
            FindMissing(all);

        // A faulty build keeps the previous lists and shipped files, so that no game is told of content with gaps.
        if (faults.IsEmpty)
        {
            DeleteOrphans(all);
            WriteCheckLists(all);
            new ShippedFiles(project, output).Ship(all.Keys);
            project.DeleteUnused();
            cache?.DeleteUnused();
            Project.WriteWhole(stampPath, Encoding.UTF8.GetBytes(stamp));
        }

        return new BuildReport(
            all.Count, made, [.. faults.Distinct().OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)]);
    }

    /// <summary>What tables ask for must have been made.</summary>
    private void FindMissing(SortedDictionary<string, LedgerLine> all)
    {
        HashSet<string> known =
        [
            .. all.Keys.Select(path => Path.GetFileName(path)),
            .. all.Values.SelectMany(line => line.Names).Select(name => name[(name.IndexOf('/') + 1)..]),
        ];

        Guard("content", () =>
        {
            foreach (var need in needs?.Invoke(project) ?? [])
            {
                if (!known.Contains(need.Name))
                    faults.Add(new Fault(need.Source, 0, $"there is no {need.Name}."));
            }
        });
    }

    private List<(Product Product, string Code)> ListProducts()
    {
        var products = new List<(Product, string)>();
        var paths = new HashSet<string>(StringComparer.OrdinalIgnoreCase);

        foreach (var source in sources)
        {
            var code = source.GetType().Namespace!.Replace("Vivevu.", "src/").Replace('.', '/');

            Guard(code, () =>
            {
                foreach (var product in source.List(project))
                {
                    // The game keeps bundles by name alone, so a name may stand in one kind only.
                    if (!paths.Add(product.Kind.IsBundle ? product.Name : product.Path))
                        faults.Add(new Fault(product.Path, 0, "two products have this name."));
                    else if (product.Kind.IsBundle && product.Name != product.Name.ToLowerInvariant())
                        faults.Add(new Fault(product.Path, 0, "the game asks for bundles in small letters."));
                    else
                        products.Add((product, code));
                }
            });
        }

        return products;
    }

    private void Guard(string what, Action work)
    {
        try
        {
            work();
        }
        catch (FaultException exception)
        {
            foreach (var fault in exception.Faults)
                faults.Add(fault);
        }
        catch (Exception exception)
        {
            // A fault of the program itself, so its place in the code helps more than its message.
            faults.Add(new Fault(what, 0, exception.ToString()));
        }
    }

    private void WriteCheckLists(SortedDictionary<string, LedgerLine> lines)
    {
        foreach (var kind in ContentKind.All)
        {
            if (kind.CheckList is null)
                continue;

            var folder = Product.RootOf(kind);
            var files = lines.Where(line => line.Key.StartsWith(folder, StringComparison.Ordinal))
                .Select(line => new CheckLine(line.Key[folder.Length..^kind.Extension.Length], line.Value.Checksum, line.Value.Size));

            Project.WriteWhole(FullPath(folder + kind.CheckList), Encoding.UTF8.GetBytes(CheckList.Write(files, kind.IsMedia)));
        }
    }

    private void DeleteOrphans(SortedDictionary<string, LedgerLine> lines)
    {
        // The folder "app" also holds copies, and tidies itself.
        foreach (var folder in ContentKind.All.Where(kind => kind != ContentKind.App)
            .Select(Product.RootOf).Select(FullPath).Where(Directory.Exists))
        {
            foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            {
                if (!lines.ContainsKey(Path.GetRelativePath(output, file).Replace('\\', '/')))
                    File.Delete(file);
            }
        }
    }

    private bool IsThere(string path, long size) => new FileInfo(FullPath(path)) is { Exists: true } file && file.Length == size;

    private string FullPath(string path) => Path.Combine(output, path);
}

/// <summary>How a build went.</summary>
public sealed record BuildReport(int Files, int Made, IReadOnlyList<Fault> Faults);
