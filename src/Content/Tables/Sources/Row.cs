using System.Globalization;

namespace Vivevu.Content.Tables;

/// <summary>A row of a list, with its place for whoever has to mend it.</summary>
public sealed class Row(Sheets sheets, string file, int line, string[] columns, string[] cells)
{
    public string Text(string column)
    {
        var index = Array.IndexOf(columns, column);
        return index >= 0 ? cells[index] : throw new FaultException(file, line, $"the list has no column {column}.");
    }

    public int Int(string column) => Whole(Text(column));

    public double Number(string column) => Fraction(Text(column));

    public bool Flag(string column) => Int(column) != 0;

    /// <summary>Words or numbers with blanks between them.</summary>
    public string[] Words(string column) => Text(column).Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);

    public int[] Ints(string column) => [.. Words(column).Select(Whole)];

    /// <summary>"15:20 16:15", for instance units with their bonus.</summary>
    public (int Id, int Value)[] Pairs(string column) => [.. Words(column).Select(word => Pair(word, ':'))];

    /// <summary>"44:0.9 46:1.5": ids with their own chance in percent.</summary>
    public (int Id, double Percent)[] Shares(string column)
        => [.. Words(column).Select(word => word.Split(':')).Select(parts => (Whole(parts[0]), Fraction(parts[^1])))];

    /// <summary>"150,1955 335,1890": places on a map.</summary>
    public (int X, int Y)[] Points(string column)
        => [.. Text(column).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => Pair(word, ','))];

    /// <summary>An id that another list must know.</summary>
    public int Id(string column, string list) => Known(Int(column), list);

    public int Known(int id, string list)
    {
        if (id != 0 && !sheets.Has(list, id))
            Fault($"no {list} {id}.");

        return id;
    }

    public Reward Reward(string column) => Reward(column, Text(column));

    /// <summary>"unit:3 2" is growth material 3, twice; "money 500" needs no id.</summary>
    public Reward Reward(string column, string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var what = (words.FirstOrDefault() ?? "").Split(':');

        if (!Tables.Reward.Kinds.TryGetValue(what[0], out var kind))
        {
            Fault($"{column}: \"{text}\" is no reward.");
            return default;
        }

        var (id, count) = (what.Length > 1 ? Whole(what[1]) : 0, words.Length > 1 ? Whole(words[1]) : 1);

        if (kind.List is { } list)
            Known(id, list);

        if (count <= 0 || (kind.List is null) != (id == 0))
            Fault($"{column}: \"{text}\" gives nothing.");

        return new Reward(kind.Type, id, count);
    }

    /// <summary>Fills a list up with zeros, for a table with a fixed number of places.</summary>
    public static T[] Padded<T>(T[] values, int places) => [.. values.Concat(new T[places]).Take(places)];

    public void Fault(string message) => sheets.Add(Place(message));

    public Fault Place(string message) => new(file, line, message);

    public void Must(bool holds, string message)
    {
        if (!holds)
            Fault(message);
    }

    /// <summary>A text must fit the place where it is shown.</summary>
    public string Lines(string column, int most)
    {
        var text = Text(column);
        Must(text.Length > 0, $"{column} is empty.");

        foreach (var message in Typography.Check(text, most))
            Fault($"{column}: {message}");

        return text;
    }

    private (int, int) Pair(string word, char between)
    {
        var parts = word.Split(between);
        return parts.Length == 2 ? (Whole(parts[0]), Whole(parts[1])) : (Whole(word), 0);
    }

    private double Fraction(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : Whole(text);

    private int Whole(string text)
    {
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            return number;

        Fault($"\"{text}\" is no whole number.");
        return 0;
    }
}
