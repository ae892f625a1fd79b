namespace Vivevu.Content;

/// <summary>Something wrong in the content, told so that its author finds the place. Line 0 means the whole file.</summary>
public sealed record Fault(string File, int Line, string Message)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Message}" : $"{File}: {Message}";
}

/// <summary>Stops the making of a product for faults in its sources; all others are still built.</summary>
public sealed class FaultException(params IReadOnlyList<Fault> faults) : Exception(string.Join('\n', faults))
{
    public FaultException(string file, int line, string message) : this(new Fault(file, line, message))
    {
    }

    public IReadOnlyList<Fault> Faults { get; } = faults;
}
