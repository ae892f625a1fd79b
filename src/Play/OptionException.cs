namespace Vivevu.Play;

/// <summary>An option that can't be understood.</summary>
public sealed class OptionException(string message) : Exception(message);
