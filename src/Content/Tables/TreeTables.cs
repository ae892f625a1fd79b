/*
 * Turns the sheets tree1 to tree5, one for each rarity, into the maps and mission lists of the
 * trees. Read gives each row an id and a place on one of three lines; Draw makes the map from
 * these places, and Terms turns the needs and prizes columns into Teams. Maps and missions come
 * from the same places, so the ids in a map match those in its list. Text that can't be understood
 * throws at once, while two missions on one place are reported through their rows.
 */
using Vivevu.Rules.Tables;
using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Content.Tables;

/// <summary>The mission trees, from content/tables/trees.txt. A place such as "u3" is position 3 on the upper branch.</summary>
public sealed class TreeTables(Sheets sheets)
{
    /// <summary>
    /// A letter's index here is its line number: u is 0, t is 1, d is 2. The order has to agree
    /// with the line constants of MissionTreeMap.
    /// </summary>
    private const string Lines = "utd";
    private const int Trunk = MissionTreeMap.Trunk;

    public MissionTreeTable Trees()
    {
        // The list keeps Read from running again for the second table, which would repeat its
        // reports. The tree of rarity 3 stands at index 2.
        var trees = Enumerable.Range(1, UnitTables.Rarities).Select(rare => Read(sheets[$"tree{rare}"])).ToList();

        return new MissionTreeTable
        {
            maps = [.. trees.Select(Draw)],
            datas = [.. trees.Select(nodes => new MissionTreeDataList
            {
                list =
                [
                    .. nodes.Select(node => new Mission(node.Id, Terms<TeamsType>(node.Row, "needs"), Terms<PriceType>(node.Row, "prizes")))
                ],
            })],
        };
    }

    /// <summary>
    /// Ids follow the order of the rows and start at 1, which leaves 0 for an empty node in Draw. A
    /// row put in the middle shifts the ids of those after it.
    /// </summary>
    private static List<Place> Read(IReadOnlyList<Row> rows)
    {
        var places = rows.Select((row, i) =>
        {
            var text = row.Text("place");
            var line = Lines.IndexOf(text[0]);
            return line >= 0 && int.TryParse(text[1..], out var pos)
                ? new Place(i + 1, line, pos, row)
                : throw new FaultException(row.Place($"no place {text}."));
        }).ToList();

        // Needs the whole list. Both rows of a pair count 2, so both are reported.
        foreach (var place in places)
            place.Row.Must(places.Count(other => other.Line == place.Line && other.Pos == place.Pos) == 1, "two missions stand here.");

        return places;
    }

    private static MissionTreeMap Draw(List<Place> places)
    {
        Place? At(int line, int pos) => places.Find(place => place.Line == line && place.Pos == pos);
        // True for the first node after a gap: a branch with positions 3, 4 and 5 begins only at
        // 3.
        bool Begins(int line, int pos) => At(line, pos) is not null && At(line, pos - 1) is null;

        // The list runs through each line from position 0 to its last mission, with id 0 in the
        // gaps. A trunk node points up or down where a branch begins at its own position: with u3
        // but no u2, trunk node 3 gets isNodeUp. The map has one row for each position and one
        // point for each line, with (-1, -1) where nothing stands.
        return new MissionTreeMap
        {
            list = [.. Enumerable.Range(0, Lines.Length).Select(line => new MissionTreeMap.Line(
                [.. Enumerable.Range(0, Length(places.Where(place => place.Line == line))).Select(pos => new MissionTreeMap.Node(
                    At(line, pos)?.Id ?? 0,
                    isNodeNext: At(line, pos) is not null && At(line, pos + 1) is not null,
                    isNodeUp: line == Trunk && Begins(MissionTreeMap.UpperBranch, pos),
                    isNodeDown: line == Trunk && Begins(MissionTreeMap.LowerBranch, pos)))]))],

            // Drawn upright, so that a new unit starts at the bottom.
            map = [.. Enumerable.Range(0, Length(places)).Reverse().Select(pos => new MissionTreeMap.Map(
                [.. Enumerable.Range(0, Lines.Length).Select(line =>
                    At(line, pos) is null ? new MissionTreeMap.Point(-1, -1) : new MissionTreeMap.Point(line, pos))]))],
        };
    }

    /// <summary>
    /// Positions start at 0, so a highest position of 4 means length 5. Max throws on an empty
    /// sequence, so each line of a tree needs at least one mission.
    /// </summary>
    private static int Length(IEnumerable<Place> places) => places.Max(place => place.Pos) + 1;

    /// <summary>"UnitLv 5", "StageClear 10 2", "Item unit:3 2"; several with a plus between them.</summary>
    private static Teams[] Terms<T>(Row row, string column) where T : struct, Enum
    {
        // An empty column still splits into one empty term, which Read refuses, so neither needs
        // nor prizes can be left blank.
        return [.. row.Text(column).Split('+', StringSplitOptions.TrimEntries).Select(Read)];

        Teams Read(string term)
        {
            var words = term.Split(' ', StringSplitOptions.RemoveEmptyEntries);

            if (words.Length < 2 || !Enum.TryParse(words[0], out T type) || !int.TryParse(words[^1], out var num))
                throw new FaultException(row.Place($"{column}: \"{term}\" means nothing."));

            // "UnitLv 5" has no target and gets "" and 0, with 5 as its number. "StageClear 10 2"
            // gives "", 10 and 2; "Item unit:3 2" gives "unit", 3 and 2.
            var target = words.Length > 2 ? words[1].Split(':') : ["0"];
            return new Teams(Convert.ToInt32(type), target.Length > 1 ? target[0] : "", int.Parse(target[^1]), num);
        }
    }

    /// <summary>
    /// Line is an index into Lines. Row stays at hand for later messages and for the terms.
    /// </summary>
    private sealed record Place(int Id, int Line, int Pos, Row Row);
}
