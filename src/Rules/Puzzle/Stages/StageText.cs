/*
 * Turns written text into a PazzleStageData, line by line. Read tells three kinds of line apart by
 * the colon: one with a value goes to Set, one with nothing behind the colon opens a section, and
 * one without a colon is a row of the open section and goes to AddRow. StageSymbols translates the
 * single signs. The first board row fixes the width by which later board and chain rows are
 * measured, so the board has to be written before its chains.
 */
using System.Globalization;

namespace Vivevu.Rules.Puzzle;

/// <summary>Reads stages as people write them: some lines "name: value", then the board as a picture.</summary>
public static class StageText
{
    /// <summary>Reads a whole stage; a mistake names its line.</summary>
    public static PazzleStageData Read(string text)
    {
        var data = new PazzleStageData();
        var section = "";
        var number = 0;

        foreach (var whole in text.Split('\n'))
        {
            number++;
            // Everything behind two slashes is dropped, so "shots: 30 // easy" sets 30 shots. Two
            // chains written "/" therefore need a space between them. Trim also takes the carriage
            // return of Windows line ends.
            var line = whole.Split("//")[0].Trim();

            if (line.Length == 0)
                continue;

            try
            {
                var split = line.IndexOf(':');

                if (split < 0)
                    AddRow(data, section, line);
                else if (line[(split + 1)..].Trim() is { Length: > 0 } value)
                    Set(data, line[..split], value);
                else
                    section = line[..split];
            }
            catch (Exception problem) when (problem is FormatException or OverflowException)
            {
                // Blank and comment lines were counted too, so the number is the one an editor
                // shows.
                throw new StageTextException(number, problem.Message);
            }
        }

        return data;
    }

    /// <summary>A stage out of a board alone, one text for each row.</summary>
    public static PazzleStageData Board(params ReadOnlySpan<string> rows)
    {
        // Rows given here bypass Read, so a wrong sign surfaces as a plain FormatException without
        // a line number.
        var data = new PazzleStageData { isRest = true, rest = 99 };

        foreach (var row in rows)
            AddBoardRow(data, row);

        return data;
    }

    /// <summary>
    /// The name must match exactly, without a space before the colon. A name that is set twice
    /// keeps its last value.
    /// </summary>
    private static void Set(PazzleStageData data, string name, string value)
    {
        var words = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A number left out at the end counts as 0: "faces: 3" gives 3, 0, 0, 0.
        int Number(int index = 0) => index < words.Length ? int.Parse(words[index], CultureInfo.InvariantCulture) : 0;

        switch (name)
        {
            case "shots":
                (data.isRest, data.rest) = (true, Number());
                break;

            case "seconds":
                (data.isTime, data.time) = (true, Number());
                break;

            // Sets nothing, so scoreClear and helpCount keep their 0. Without this case the word
            // would reach Number and fail to parse.
            case "win" when value == "empty":
                break;

            case "win" when value == "rescue":
                data.helpCount = 1;
                break;

            case "win":
                data.scoreClear = Number();
                break;

            case "stars":
                (data.scoreS1, data.scoreS2, data.scoreS3) = (Number(), Number(1), Number(2));
                break;

            case "faces":
                (data.unitId, data.unitIdRand1, data.unitIdRand2, data.unitIdRand3) = (Number(), Number(1), Number(2), Number(3));
                break;

            case "items":
                (data.itemId1, data.itemId2, data.itemId3, data.itemId4) = (Number(), Number(1), Number(2), Number(3));
                break;

            case "rental":
                data.itemId1Rental = Number();
                break;

            case "music":
                data.bgm = value;
                break;

            case "picture":
                data.bg = value;
                break;

            case "ground":
                data.bgBottom = value;
                break;

            case "front":
                data.bgCloud = value;
                break;

            // Read passes no blank value, so there is a first word; a second one may be missing.
            case "walls":
                (data.sideLeft, data.sideRight) = (words[0], words.ElementAtOrDefault(1) ?? "");
                break;
            case "ivy":
                data.ivy = [.. words.Select(word => int.Parse(word, CultureInfo.InvariantCulture))];
                break;

            default:
                throw new FormatException($"Nothing is called \"{name}\".");
        }
    }

    private static void AddRow(PazzleStageData data, string section, string line)
    {
        switch (section)
        {
            case "board":
                AddBoardRow(data, line);
                break;

            case "clouds":
                // Any sign but a dot is a cloud, and the row keeps the length it was written in.
                data.cloud.Add(new() { x = [.. line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word != ".")] });
                break;

            case "chains":
                data.chain.Add(new() { chains = [.. StageSymbols.ReadChains(line, LengthOf(data, data.chain.Count))] });
                break;

            // Also reached when no section is open yet or its name is unknown, since Read takes
            // any name as a section.
            default:
                throw new FormatException("This row belongs to no picture.");
        }
    }

    // Cells that are left out at the end of a row are empty.
    private static void AddBoardRow(PazzleStageData data, string line)
    {
        var row = new PazzleStageData.BubbleX();
        var length = LengthOf(data, data.pazzle.Count);

        // "R+ . B!" becomes plus in colour 1, an empty cell and help in colour 2.
        foreach (var symbol in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var (gimmick, color) = StageSymbols.Read(symbol);
            row.Add(gimmick, color);
        }

        // The first row may be longer than the usual width and then widens the board; a shorter
        // one is filled up to the usual width.
        if (row.length > length && data.pazzle.Count > 0)
            throw new FormatException($"The row has {row.length} cells; {length} fit.");

        while (row.length < length)
            row.Add("", 0);

        data.pazzle.Add(row);
    }

    /// <summary>
    /// Row lengths follow from the width of the first row, or from Const.maxWidth as long as there
    /// is none.
    /// </summary>
    private static int LengthOf(PazzleStageData data, int row)
        => new BoardGeometry(data.pazzle.Count == 0 ? Const.maxWidth : data.pazzle[0].length).RowLength(row);
}
