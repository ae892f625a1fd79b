using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>How a kind of piece moves by itself, at rest and when the rules call on it.</summary>
public abstract class PieceMotion(PazzleBubble piece, Sprite body)
{
    /// <summary>What lies behind the piece's picture, if anything.</summary>
    public Node? Backdrop { get; protected init; }

    protected PazzleBubble Piece => piece;

    protected Sprite Body => body;

    /// <summary>Seconds that it has lived; neighbours begin at different moments, so that they don't move in step.</summary>
    protected float Age { get; private set; } = (piece.posX * 0.7f) + (piece.posY * 0.4f);

    /// <summary>The motion of a piece's kind, or none for those that lie still.</summary>
    public static PieceMotion? Of(PazzleBubble piece, Sprite body) => piece.Type.Family switch
    {
        BubbleType.RotateFulcrumL or BubbleType.AutoRotateFulcrumL => new GearMotion(piece, body),
        BubbleType.TunnelIn or BubbleType.TunnelOutLeftUp => new PotMotion(piece, body),
        BubbleType.Balloon_Color_1 => new BalloonMotion(piece, body),
        BubbleType.Skill_Metal => new MetalMotion(piece, body),
        BubbleType.Honeycomb => new HoneycombMotion(piece, body),
        BubbleType.BlackHole_A or BubbleType.BlackHole_B => new RestingMotion(piece, body) { Spin = -40, Breath = 0.04f },
        BubbleType.Star => new RestingMotion(piece, body) { Sway = 7, Breath = 0.03f },
        BubbleType.AirBomb => new RestingMotion(piece, body) { Sway = 5, Lift = 3 },
        BubbleType.Search or BubbleType.Time => new RestingMotion(piece, body) { Sway = 5 },
        BubbleType.Fulcrum => new WindUpMotion(piece, body, length: 1.2f),
        BubbleType.Unknown => new WindUpMotion(piece, body, length: 0.5f),
        BubbleType.TimerBomb or BubbleType.TimerBomb_Color_1 => new TimerMotion(piece, body),
        BubbleType.Ice or BubbleType.Bonus or BubbleType.Rainbow => new RestingMotion(piece, body) { Breath = 0.03f },
        BubbleType.HelpRainbow or BubbleType.HelpBox or BubbleType.Help_Color1 => new LostChildMotion(piece, body),
        BubbleType.Chameleon_Color_1 => new RestingMotion(piece, body) { Breath = 0.035f },
        _ => null,
    };

    public virtual void Update(float seconds) => Age += seconds;

    /// <summary>Answers one of the numbered triggers of the rules.</summary>
    public virtual void React(string trigger)
    {
    }
}
