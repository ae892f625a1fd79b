/*
 * Offers each text file of content/dialogs as one bundle, after checking that it can be shown.
 * List only describes the products; the Builder calls Make later, and only if neither the output
 * nor the cache has the file for the current fingerprint. DialogBody serves the check alone: what
 * is packed is the text as read.
 */
using System.Text;
using Vivevu.Content.Pictures;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Dialogs;

namespace Vivevu.Content.Dialogs;

/// <summary>Dialogs that need no code. Each goes out as it stands, in a bundle of its name.</summary>
public sealed class DialogProducts : IProductSource
{
    /// <summary>
    /// The dialog rules are an input as well, so a change to them has each dialog checked again.
    /// </summary>
    public IEnumerable<Product> List(Project project)
        => from file in project.Files("content/dialogs", "*.txt")
           let name = Path.GetFileNameWithoutExtension(file)
           select Product.Bundle(ContentKind.Main, name, [file, "src/Rules/Dialogs"], () => [Make(project, file, name)]);

    private static BundleAsset Make(Project project, string file, string name)
    {
        var text = project.Text(file);
        // Spreading runs the iterator to its end, so the author sees all faults of the file at
        // once.
        Fault[] faults = [.. Check(project, file, DialogBody.Read(text))];
        return faults.Length == 0
            ? new BundleAsset(AssetType.Template, name, Encoding.UTF8.GetBytes(text))
            : throw new FaultException(faults);
    }

    private static IEnumerable<Fault> Check(Project project, string file, DialogBody body)
    {
        var atlases = AllPictures.Read(project.FullPath("content"));

        if (!Path.GetFileName(file).StartsWith(DialogBody.Prefix, StringComparison.Ordinal))
            yield return new Fault(file, 0, $"a dialog's name begins with \"{DialogBody.Prefix}\".");

        if (body.Commands.Count == 0)
            yield return new Fault(file, 0, "without a command the dialog has no button.");

        foreach (var row in body.Rows)
        {
            // Headings and texts pass as they are; only a picture row is looked up.
            if (row.Kind == DialogBody.RowKind.Unknown)
                yield return new Fault(file, row.Line, "a row is \"heading\", \"text\" or \"picture BUNDLE NAME\".");
            else if (row.Kind == DialogBody.RowKind.Picture && !atlases.Any(atlas => Holds(atlas, row)))
                yield return new Fault(file, row.Line, $"there is no picture {row.Name} in {row.File}.");
        }
    }

    /// <summary>
    /// Both names must match exactly, so a picture of the same name in another atlas doesn't count.
    /// </summary>
    private static bool Holds(AtlasSource atlas, DialogBody.Row row)
        => atlas.Name == row.File && atlas.Pictures.Any(picture => picture.Name == row.Name);
}
