using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>The played unit's figure, which acts out the play.</summary>
public sealed class PazzleShooter : Node
{
    private const float FadeTime = 0.2f;

    // The rarest units have a dance of their own.
    private readonly bool isHighRare;

    public PazzleShooter(string look, PazzleUnit unit)
    {
        isHighRare = unit.Rarity > 4;
        Figure = Add(new Figure(look));
    }

    public Figure Figure { get; }

    /// <summary>What was asked for last.</summary>
    public FigureMove currentAnim { get; private set; }

    /// <summary>Plays a move from its start. One that is blended in leaves the same move running.</summary>
    public void PlayAnim(FigureMove move, bool isCrossFade)
    {
        if (StateOf(move) is not { } state)
            return;

        if (!isCrossFade || move != currentAnim)
            Figure.Play(state, isCrossFade ? FadeTime : 0);

        currentAnim = move;
    }

    /// <summary>Looks on happily until its next move.</summary>
    public void Smile() => Figure.Play("face_joy", FadeTime);

    private string? StateOf(FigureMove move) => move switch
    {
        FigureMove.Neutral => "00_base",
        FigureMove.Wait => "01_wait_common",
        FigureMove.Walk => "02_walk",
        FigureMove.Standup or FigureMove.SkillBegin => "02_kamae_common",
        FigureMove.Shot or FigureMove.Skill => "03_hit_common",
        FigureMove.Clear => isHighRare ? "05_clear_chara" : "04_clear_common",
        FigureMove.Gameover => "06_gameover_common",
        _ => null,
    };
}
