using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Fires in the button control mode. It shows while the aim is valid.</summary>
public sealed class ShotButton : Node
{
    private readonly PazzleManager play;
    private readonly GameButton button;

    public ShotButton(PazzleManager play)
    {
        this.play = play;
        button = Add(new GameButton("うつ！", ButtonTone.Gold, () => play.player.OnShot())
        {
            Name = "shot",
            Size = new(250, 96),
            Sound = null,
        });
        button.IsActive = false;
    }

    public override void Update(float seconds)
        => button.IsActive = play.AwaitsShot && play.player.isCanShot && AimControl.HasShotButton;
}
