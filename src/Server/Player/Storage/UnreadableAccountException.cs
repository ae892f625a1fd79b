namespace Vivevu.Server.Player;

/// <summary>An account is just as it was saved, but this version of the server can't read it.</summary>
public sealed class UnreadableAccountException(long id, Exception fault)
    : Exception($"Account {id} is undamaged, but this version of the server can't read it. {fault.Message}", fault)
{
    public long Id => id;
}
