using Vivevu.Rules.Puzzle;

namespace Vivevu.Content.Tables;

/// <summary>Every puzzle item can be earned again and again, and some stage takes it.</summary>
public static class ItemCheck
{
    /// <exception cref="FaultException">An item has no source or no stage.</exception>
    public static void Check(Project project)
    {
        var sheets = new Sheets(project);
        var puzzleItem = Reward.Kinds["pazzle"].Type;
        var mixed = sheets["recipes"].Select(row => row.Reward("reward")).Where(reward => reward.Category == puzzleItem);
        HashSet<int> earned = [.. sheets["drop_items"].SelectMany(row => row.Ints("items")), .. mixed.Select(reward => reward.Id)];
        HashSet<int> offered = [.. project.Files("content/stages", "*.txt").SelectMany(file => OffersOf(project.Text(file)))];

        foreach (var row in sheets["pazzle"])
        {
            row.Must(earned.Contains(row.Int("id")), "no stage drops this item, and no recipe makes it.");
            row.Must(offered.Contains(row.Int("id")), "no stage offers this item.");
        }

        if (sheets.Faults.Count > 0)
            throw new FaultException(sheets.Faults);
    }

    private static IEnumerable<int> OffersOf(string stage)
    {
        try
        {
            return ItemOffers.Of(StageText.Read(stage)).Select(id => (int)id);
        }
        catch (StageTextException)
        {
            // The stage's own build names the mistake.
            return [];
        }
    }
}
