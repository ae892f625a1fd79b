using System.Text.RegularExpressions;
using Vivevu.Rules.Features;

namespace Vivevu.Content.Tables;

/// <summary>
/// The lists in content/tables. A line "## name: column | column" begins a list, each line after it is a row,
/// \n breaks a text and // begins a comment.
/// </summary>
public sealed partial class Sheets
{
    private readonly Dictionary<string, List<Row>> lists = [];
    private readonly Dictionary<string, HashSet<int>> ids = [];
    private readonly List<Fault> faults = [];

    public Sheets(Project project, string folder = "content/tables")
    {
        foreach (var file in project.Files(folder, "*.txt"))
            Read(file, project.Text(file));
    }

    /// <summary>What was found wrong so far. Reading goes on after a fault, so that one build names them all.</summary>
    public IReadOnlyList<Fault> Faults => faults;

    public IReadOnlyList<Row> this[string list]
        => lists.TryGetValue(list, out var rows) ? rows : throw new FaultException("content/tables", 0, $"no list is called {list}.");

    public bool Has(string list, int id)
    {
        if (!ids.TryGetValue(list, out var known))
            ids[list] = known = [.. this[list].Select(row => row.Int("id"))];

        return known.Contains(id);
    }

    /// <summary>The number of main stages.</summary>
    public int LastStage => StageRules.StagesInChapter * this["chapters"].Count;

    public void Add(Fault fault) => faults.Add(fault);

    /// <summary>For lists whose ids count from 1 without a gap, because somebody walks them until the first missing one.</summary>
    public IReadOnlyList<Row> Counted(string list)
    {
        var rows = this[list];

        for (var i = 0; i < rows.Count; i++)
        {
            if (rows[i].Int("id") != i + 1)
                rows[i].Fault($"{list} {rows[i].Text("id")} stands where {i + 1} belongs.");
        }

        return rows;
    }

    private void Read(string file, string text)
    {
        List<Row>? rows = null;
        string[] columns = [];
        var number = 0;

        foreach (var line in text.Split('\n'))
        {
            number++;

            if (Head().Match(line) is { Success: true } head)
            {
                columns = Split(head.Groups[2].Value);
                rows = [];

                if (!lists.TryAdd(head.Groups[1].Value, rows))
                    faults.Add(new Fault(file, number, $"there is a list {head.Groups[1].Value} already."));
            }
            else if (line.Trim().Length > 0 && !line.StartsWith("//", StringComparison.Ordinal))
            {
                var cells = Split(line);

                if (rows is null || cells.Length != columns.Length)
                    faults.Add(new Fault(file, number, $"{cells.Length} cells for {columns.Length} columns."));
                else
                    rows.Add(new Row(this, file, number, columns, cells));
            }
        }
    }

    private static string[] Split(string line) => [.. line.Split('|').Select(cell => cell.Trim().Replace("\\n", "\n"))];

    [GeneratedRegex(@"^## (\w+): (.+)")]
    private static partial Regex Head();
}
