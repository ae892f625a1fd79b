using Vivevu.Rules.Bundles;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Stages;

/// <summary>
/// The boards. Each is played before it goes out, and one that can't be won is a fault. Their files are plain bundles,
/// since nothing in them is worth hiding and they are asked for one by one.
/// </summary>
public sealed class StageProducts : IProductSource
{
    // A stage is proved again when a rule that it is played by changes.
    private static readonly string[] rules = ["src/Rules/Puzzle", "src/Rules/Physics", "src/Rules/Features/StageRules.cs"];

    public IEnumerable<Product> List(Project project)
        => from file in project.Files("content/stages", "*.txt")
           let name = Path.GetFileNameWithoutExtension(file)
           select Product.File(ContentKind.Stage, name, [file, .. rules], () => Pack(name, Read(file, project.Text(file))));

    private static byte[] Pack(string name, PazzleStageData stage)
        => Bundle.Pack([new BundleAsset(AssetType.Table, name, TableRows.Write(stage))]);

    private static PazzleStageData Read(string file, string text)
    {
        try
        {
            var stage = StageText.Read(text);
            var complaint = ItemOffers.Complaint(stage) ?? StageProof.Of(stage).Complaint(stage);
            return complaint is null ? stage : throw new FaultException(file, 0, complaint);
        }
        catch (StageTextException mistake)
        {
            throw new FaultException(file, mistake.Line, mistake.Message);
        }
    }
}
