using System.Numerics;
using Vivevu.Rules.Physics;

namespace Vivevu.Rules.Puzzle;

/// <summary>One piece of the puzzle: on the board, waiting to be thrown, flying or falling.</summary>
public sealed partial class PazzleBubble
{
    /// <summary>A little less than it looks, so that a shot slips through the gap of one missing bubble.</summary>
    public const float Radius = 0.38f;

    public const float ShotRadius = 0.32f;

    private readonly PazzleManager stage;

    public PazzleBubble(PazzleManager stage, int kind, Vector2 position)
    {
        this.stage = stage;
        Body = new RoundSolid(position, Radius * stage.pazzle.BubbleScale, (int)FieldLayer.Pazzle0, this);
        bubbleId = kind;
        SetBubbleType(kind);

        if (isChameleon)
            random_number = color - 1;
    }

    public int bubbleId { get; private set; }

    public BubbleType Type => (BubbleType)bubbleId;

    /// <summary>1 to 4 for the stage's colours, 0 for none.</summary>
    public int color { get; set; }

    /// <summary>The cell that it holds or held last; none while it waits or flies.</summary>
    public Point? pos { get; private set; }

    public int posX => pos?.x ?? 0;

    public int posY => pos?.y ?? 0;

    public bool isPazzleSet => pos is not null;

    /// <summary>Its place relative to the board while it lies there, else in the field.</summary>
    public Vector2 Position
    {
        get => Body.Center;
        set => Body.Center = value;
    }

    /// <summary>Its place in the field, wherever it is.</summary>
    public Vector2 FieldPosition => isPazzleSet && !isFall ? stage.pazzle.Position + Position : Position;

    /// <summary>How it shot into its cell, for the look of the landing.</summary>
    public Vector2 safe_vel { get; private set; }

    internal RoundSolid Body { get; private set; }

    public bool isBaseBubble { get; private set; }
    public bool isTrap { get; private set; }
    public bool isNoFallTrap { get; private set; }
    public bool isConnect { get; private set; }
    public bool isOnHitEffect { get; set; }
    public bool isHelp { get; private set; }
    public bool isPlusBubble { get; private set; }
    public bool isMinusBubble { get; private set; }
    public bool isKeyBubble { get; private set; }
    public bool isSnake { get; private set; }

    public bool isTimerBomb { get; private set; }
    public int Timer { get; set; }
    public bool isChameleon { get; set; }
    public int Chameleon_Id { get; private set; }
    public int random_number { get; set; }
    public int bonus_count { get; set; }

    public bool isRotate { get; set; }
    public int rotate_step { get; set; }

    public bool isBalloonMain { get; private set; }
    public bool isBalloon { get; private set; }
    public int Balloon_Color { get; set; }
    public int Balloon_Life { get; set; } = FullBalloonLife;
    public Point? ballon_center { get; set; }

    public bool isChain { get; set; }
    public int chain_count { get; set; }

    /// <summary>Carries a keyhole itself.</summary>
    public bool isChainLock { get; set; }

    /// <summary>Lies behind a chain line.</summary>
    public bool lock_chain { get; set; }

    /// <summary>Lies under a cloud.</summary>
    public bool lock_Cloud { get; set; }

    public bool isTunnelOut { get; set; }
    public bool isUFO { get; set; }

    /// <summary>Has come into the visible rows, so that it counts its turns.</summary>
    public bool effectOn { get; set; }

    /// <summary>Locked pieces neither match nor react, but they hold others up, and they fall.</summary>
    public bool Lock => lock_Cloud || (lock_chain && !isChainLock);

    /// <summary>Whether it joins a group of its colour.</summary>
    public bool CanMatch => (!isTrap || isConnect) && !lock_Cloud && !isChain && !lock_chain;

    /// <summary>Out of sight for a moment, though in play.</summary>
    public bool IsHidden { get; private set; }

    public void SetSpriteOff() => IsHidden = true;

    public void SetSpriteOn() => IsHidden = false;

    /// <summary>Turns the piece into another kind; what an earlier kind switched on stays on.</summary>
    public void ModifyBubble(int kind, int old_id)
    {
        bubbleId = kind;
        SetBubbleType(kind);
        stage.scene.OnChanged(this, (BubbleType)old_id);
    }

    /// <summary>A twin with all that the piece has counted and become, for the undo.</summary>
    internal PazzleBubble Copy()
    {
        var copy = (PazzleBubble)MemberwiseClone();
        copy.Body = new RoundSolid(Body.Center, Radius * stage.pazzle.BubbleScale, (int)FieldLayer.Pazzle0, copy);
        copy.IsHidden = false;
        return copy;
    }

    public void OnPazzleSet(int x, int y) => pos = new Point(x, y);

    /// <summary>Takes a landed shot off its cell, to be thrown again.</summary>
    public void OnPazzleReset() => pos = null;

    /// <summary>Lets the look of the piece play one of its numbered motions.</summary>
    public void SetAnimatorTrigger(int number) => stage.scene.OnTrigger(this, number.ToString());

    public void SetTriggerString(string name) => stage.scene.OnTrigger(this, name);

    public override string ToString() => $"{Type} at {pos?.ToString() ?? "no cell"}";
}
