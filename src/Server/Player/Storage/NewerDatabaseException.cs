namespace Vivevu.Server.Player;

/// <summary>The database was last used by a later version of the server, which alone understands it.</summary>
public sealed class NewerDatabaseException(long version)
    : IOException($"The database has version {version}; this server knows only those up to {AccountFormat.Version}.");
