using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>
/// The scenery that moves with the field: motes of light, the walls that shots bounce off, the ground, and mist before it.
/// </summary>
public sealed class FieldFrame : Node
{
    private const string UsualPicture = "bg_pazzle_001";
    private const string FrontPrefix = "bg_pazzle_frt_";
    private const float GroundTop = -245;
    private const float GroundDip = 30;
    private const float WallFace = 346;
    private const float WallHeight = 4000;

    // Larger than the screen, so that neither a shake nor the zoom of a clear shows its edge.
    private static readonly Vector2 groundSize = new(830, 390);

    private readonly EffectPlayers motes = new();
    private readonly Sprite background_bottom;
    private bool isLowered;

    public FieldFrame(PazzleStageData stage)
    {
        var (left, right) = (WallOf(stage.sideLeft), WallOf(stage.sideRight));

        // One picture for both sides stands a little higher.
        var foot = GroundTop - 80 + ((left is null) != (right is null) ? 50 : 0);

        Children =
        [
            motes,
            Wall(left ?? right, new(-WallFace, foot), isFlipped: false),
            Wall(right ?? left, new(WallFace, foot), isFlipped: left is null || right is null),
            background_bottom = new Sprite(GroundOf(stage)) { Pivot = Corner.Top, Position = new(0, GroundTop), Size = groundSize },
            new Sprite(FrontOf(stage)) { Position = new(0, GroundTop) },
        ];

        background_bottom.Add(new PazzleBGBottomFitter());
    }

    public static string BackgroundOf(PazzleStageData stage) => stage.bg.Length > 0 ? stage.bg : UsualPicture;

    /// <summary>All pictures that a stage's scenery loads.</summary>
    public static IEnumerable<string> PicturesOf(PazzleStageData stage)
        => new[] { BackgroundOf(stage), GroundOf(stage), FrontOf(stage), WallOf(stage.sideLeft), WallOf(stage.sideRight) }.OfType<string>();

    /// <summary>The ground waits a little lower while the camera is high above it.</summary>
    public void LowerGround() => (isLowered, background_bottom.Position) = (true, new Vector2(0, GroundTop - GroundDip));

    public void MoveBgBottom()
    {
        if (isLowered)
            background_bottom.MoveTo(new Vector2(0, GroundTop), 1, Ease.InOutQuad);

        isLowered = false;
    }

    protected override void OnCreated() => motes.Play("eff_bg_effect", Vector2.Zero);

    private static string GroundOf(PazzleStageData stage)
        => stage.bgBottom.Length > 0 ? stage.bgBottom : $"bg_pazzle_btm_{BackgroundOf(stage)[^3..]}";

    private static string? FrontOf(PazzleStageData stage)
        => stage.bgCloud.Length == 0 ? null : stage.bgCloud.Contains(FrontPrefix) ? stage.bgCloud : FrontPrefix + "0001";

    private static string? WallOf(string name) => name.Length == 0 || name.Equals("null", StringComparison.OrdinalIgnoreCase) ? null : name;

    private static Sprite Wall(string? picture, Vector2 foot, bool isFlipped) => new(picture ?? "wall")
    {
        Pivot = foot.X < 0 ? Corner.BottomRight : Corner.BottomLeft,
        Position = foot,
        Size = new(30, WallHeight),
        IsTiled = picture is not null,
        IsFlippedX = isFlipped,
    };
}
