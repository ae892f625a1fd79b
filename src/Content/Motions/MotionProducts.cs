using System.Text;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Motions;

/// <summary>
/// The effects that people write. Each goes out as it stands, in a bundle of its name, once the game's own reader has
/// understood it.
/// </summary>
public sealed class MotionProducts : IProductSource
{
    private const string Effects = "content/effects";

    // The reader decides what is a fault.
    internal const string Reader = "src/Engine/Motion";

    public IEnumerable<Product> List(Project project)
    {
        foreach (var file in project.Files(Effects, "*.txt", withFolders: true))
            yield return Product.Bundle(ContentKind.Main, NameOf(file).ToLowerInvariant(), [file, Reader], () => [Make(project, file)]);
    }

    internal static BundleAsset Make(Project project, string file)
    {
        try
        {
            var text = project.Text(file);
            MotionReader.Read(NameOf(file), text);
            return new BundleAsset(AssetType.Motion, NameOf(file), Encoding.UTF8.GetBytes(text));
        }
        catch (MotionFaultException exception)
        {
            throw new FaultException([.. exception.Faults.Select(fault => new Fault(file, fault.Line, fault.Message))]);
        }
    }

    private static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);
}
