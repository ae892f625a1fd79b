using Vivevu.Engine;

namespace Vivevu.Puzzle.Play;

/// <summary>The short effects of the field, by the names of their motions. One that isn't loaded is skipped.</summary>
public sealed class FieldEffects : Node
{
    private readonly Dictionary<string, MotionPlayer?> players = [];

    /// <summary>One burst of sparks.</summary>
    public void Burst(string name, Vector2 place, float size = 1, float turn = 0, int? kind = null)
        => PlayerOf(name)?.Burst(place, turn, size, kind);

    /// <summary>Plays a sign or lets a spring flow.</summary>
    public void Play(string name, Vector2 place)
    {
        if (PlayerOf(name) is not { } player)
            return;

        player.Position = place;
        player.IsActive = true;

        player.Play(player.Sheet.States[0].Name);
    }

    public void Hide(string name) => PlayerOf(name)?.IsActive = false;

    /// <summary>Lets a spring run dry.</summary>
    public void Stop(string name)
    {
        foreach (var spring in PlayerOf(name)?.All<Emitter>() ?? [])
            spring.Stop();
    }

    private MotionPlayer? PlayerOf(string name)
    {
        if (!players.TryGetValue(name, out var player))
        {
            if (Motions.Shared.Find(name) is { } sheet)
                player = Add(new MotionPlayer(sheet) { Name = name, IsAutomatic = false });

            players[name] = player;
        }

        return player;
    }
}
