namespace Vivevu.Server.Player;

/// <summary>What other players see of this one.</summary>
public sealed class Profile
{
    public string Name { get; set; } = "ななしのヴェルモ";

    public string Message { get; set; } = "よろしくおねがいします。";

    public int Background { get; set; }
}
