namespace Vivevu.Ui.Pages;

/// <summary>What the player fills in on a page, and where it goes.</summary>
public sealed class PageForm(Uri address, bool isPost)
{
    private readonly Dictionary<string, Func<string>> fields = [];

    public Uri Address => address;

    public bool IsPost => isPost;

    /// <summary>Names a field. Its value is read when the form is sent, or when the page is shown again.</summary>
    public void Set(string name, Func<string> value) => fields[name] = value;

    /// <summary>What a field holds, or none if it was never shown.</summary>
    public string? Find(string name) => fields.GetValueOrDefault(name)?.Invoke();

    public IReadOnlyList<KeyValuePair<string, string>> Read()
        => [.. fields.Select(static field => KeyValuePair.Create(field.Key, field.Value()))];
}

/// <summary>A place on the page to fill in.</summary>
/// <param name="Choices">The values to choose from, each with its words.</param>
public sealed record PageField(
    PageForm Form, string Name, PageFieldKind Kind, string Value, int MaxLength, IReadOnlyList<(string Value, string Words)> Choices)
        : PageBlock;

public enum PageFieldKind
{
    Line,
    Lines,
    Secret,
    Choice,
}

/// <summary>Sends a form.</summary>
public sealed record PageSubmit(PageForm Form, string Words) : PageBlock;
