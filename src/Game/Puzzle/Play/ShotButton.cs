using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Throws, for players who would rather aim in peace. It is there while the aim is good.</summary>
public sealed class ShotButton : Node
{
    private readonly PazzleManager play;
    private readonly GameButton button;

    public ShotButton(PazzleManager play)
    {
        this.play = play;
        button = Add(new GameButton("うつ！", ButtonTone.Red, () => play.player.OnShot()) { Name = "shot", Size = new(300, 110), Sound = null });
        button.IsActive = false;
    }

    public override void Update(float seconds)
        => button.IsActive = play.phase == Phase.Player && play.player is { isCanShot: true, isTradeing: false } && AimControl.HasShotButton;
}
