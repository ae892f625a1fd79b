namespace Vivevu.Engine;

/// <summary>A step of a drive that couldn't be done, and what the player saw instead.</summary>
public sealed class DriveException(string message) : Exception(message);
