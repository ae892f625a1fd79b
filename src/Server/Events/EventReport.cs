using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;

namespace Vivevu.Server.Events;

/// <summary>Writes the running events, and whose prologues the player has seen.</summary>
public sealed class EventReport
{
    public JsonArray Events() => [];

    public JsonArray Prologues() => [];

    public JsonObject Write() => new() { [ReplyKey.List] = Events(), [MyPageKey.Prologues] = Prologues() };
}
