namespace Vivevu.Rules.Dialogs;

/// <summary>A dialog that comes with the content: what it shows from top to bottom, and its lines of "key = value".</summary>
public sealed record DialogBody(IReadOnlyList<DialogBody.Row> Rows, IReadOnlyList<DialogBody.Command> Commands)
{
    public const string Prefix = "dialog_";

    public enum RowKind
    {
        Unknown,
        Picture,
        Heading,
        Text,
    }

    /// <summary>A line with "=" is a command and loses all its spaces, any other is a row. A "/" begins a comment.</summary>
    public static DialogBody Read(string text)
    {
        var (rows, commands) = (new List<Row>(), new List<Command>());

        foreach (var (index, line) in text.Split('\n').Index())
        {
            var words = line.Split('/')[0].Split([' ', '\u3000', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);

            if (string.Concat(words).Split('=') is [var key, var value, ..])
                commands.Add(new Command(key, value));
            else if (words.Length > 0)
                rows.Add(ReadRow(index + 1, words));
        }

        return new DialogBody(rows, commands);
    }

    private static Row ReadRow(int line, string[] words) => words switch
    {
        ["picture", var file, var name] => new Row(line, RowKind.Picture, file, name),
        ["heading"] => new Row(line, RowKind.Heading),
        ["text"] => new Row(line, RowKind.Text),
        _ => new Row(line, RowKind.Unknown),
    };

    /// <param name="File">The bundle of a picture.</param>
    /// <param name="Name">The picture's name in it.</param>
    public sealed record Row(int Line, RowKind Kind, string File = "", string Name = "");

    public sealed record Command(string Key, string Value);
}
