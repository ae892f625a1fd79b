using System.Text.RegularExpressions;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Stages;

/// <summary>The boards. Their files are plain bundles, since nothing in them is worth hiding and they are asked for one by one.</summary>
public sealed partial class StageProducts : IProductSource
{
    public IEnumerable<Product> List(Project project)
        => project.Files("content/stages", "*.txt").Select(file => (File: file, Name: Path.GetFileNameWithoutExtension(file)))
            .Select(stage => Product.File(ContentKind.Stage, stage.Name, [stage.File, "src/Rules/Puzzle/StageText.cs", "src/Rules/Puzzle/StageSymbols.cs"],
                () => Bundle.Pack([new BundleAsset(AssetType.Table, stage.Name, TableRows.Write(Read(stage.File, project.Text(stage.File))))])));

    private static PazzleStageData Read(string file, string text)
    {
        try
        {
            return StageText.Read(text);
        }
        catch (FormatException exception)
        {
            var place = Place().Match(exception.Message);
            throw new FaultException(file, place.Success ? int.Parse(place.Groups[1].Value) : 0, place.Success ? place.Groups[2].Value : exception.Message);
        }
    }

    [GeneratedRegex(@"^Line (\d+): (.*)", RegexOptions.Singleline)]
    private static partial Regex Place();
}
