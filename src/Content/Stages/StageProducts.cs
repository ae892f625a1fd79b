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
    public IEnumerable<Product> List(Project project)
        => project.Files("content/stages", "*.txt").Select(file => (File: file, Name: Path.GetFileNameWithoutExtension(file)))
            .Select(stage => Product.File(ContentKind.Stage, stage.Name, [stage.File, "src/Rules/Puzzle"],
                () => Bundle.Pack(
                    [new BundleAsset(AssetType.Table, stage.Name, TableRows.Write(Read(stage.File, project.Text(stage.File))))])));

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
