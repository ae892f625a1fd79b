using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Short effects by the names of their motions, each made once and played as often as needed.</summary>
public sealed class EffectPlayers : Node
{
    private readonly Dictionary<string, MotionPlayer?> players = [];

    /// <summary>One burst of sparks.</summary>
    public void Burst(string name, Vector2 place, float size = 1, float turn = 0, int? kind = null)
        => PlayerOf(name)?.Burst(place, turn, size, kind);

    /// <summary>Plays a sign or lets a spring flow.</summary>
    public void Play(string name, Vector2 place, float size = 1, float turn = 0)
    {
        if (PlayerOf(name) is not { } player)
            return;

        (player.Position, player.Scale, player.Rotation) = (place, new Vector2(size), turn);
        player.IsActive = true;

        if (player.Sheet.States is [var sign, ..])
        {
            player.Play(sign.Name);
            return;
        }

        foreach (var spring in player.All<Emitter>())
            spring.Play();
    }

    public void Hide(string name) => PlayerOf(name)?.IsActive = false;

    /// <summary>Lets a spring run dry.</summary>
    public void Stop(string name)
    {
        foreach (var spring in PlayerOf(name)?.All<Emitter>() ?? [])
            spring.Stop();
    }

    public MotionPlayer? PlayerOf(string name)
    {
        if (!players.TryGetValue(name, out var player))
        {
            if (Motions.Shared.Need(name) is { } sheet)
                player = Add(new MotionPlayer(sheet) { Name = name, IsAutomatic = false });

            players[name] = player;
        }

        return player;
    }
}
