using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// A resident of the festival, alive: breathes, blinks, wags, and hops when it is tapped. Its position is the ground
/// between its feet. What it can do stands in the motion "figure".
/// </summary>
public sealed class Figure : Node
{
    private const float Width = 420;
    private const float Height = 480;
    private const float Ground = 36;

    private const float AimLean = 6;
    private const float LeanSpeed = 14;

    // What may float behind the rarest ones: each has its own, and moves it in its own way.
    private static readonly (string Name, Vector2 Joint)[] rareParts =
    [
        ("halo", new(210, 274)),
        ("backdrop", new(210, 274)),
        ("clouds", new(210, 274)),
        ("wing_l", new(196, 254)),
        ("wing_r", new(224, 254)),
    ];

    // From back to front, with the point that each turns round, from the canvas' lower left corner.
    private static readonly (string Name, Vector2 Joint)[] parts =
    [
        ("tail", new(222, 108)),
        ("head_back", new(210, 192)),
        ("leg_l", new(184, 114)),
        ("leg_r", new(236, 114)),
        ("body", new(210, 80)),
        ("arm_l", new(166, 174)),
        ("head", new(210, 192)),
        ("arm_r", new(254, 174)),
    ];

    private readonly Node rig;
    private readonly MotionPlayer motion;
    private float lean;

    /// <param name="look">The name that the figure's pictures begin with, such as "skin_sd_0001_0001".</param>
    public Figure(string look)
    {
        Size = new(Width, Height);
        Pivot = new(0.5f, Ground / Height);
        rig = Add(new Node { Name = "rig", FillsParent = true, Pivot = Pivot });

        foreach (var (name, joint) in rareParts.Where(part => Pictures.Shared.Find($"{look}_{part.Name}") is not null).Concat(parts))
        {
            rig.Add(new Sprite($"{look}_{name}")
            {
                Name = name,
                Size = Size,
                Pivot = joint / Size,
                Anchor = Corner.BottomLeft,
                Position = joint,
            });
        }

        motion = Add(new MotionPlayer(LastingMotions.Find("figure"), rig));
    }

    public Figure(int character, int skin = 1)
        : this($"skin_sd_{character:0000}_{skin:0000}")
    {
    }

    /// <summary>The state that plays, or played last.</summary>
    public string State => motion.State;

    /// <summary>The direction in which it aims, in degrees from straight up, against the clock; none if it doesn't.</summary>
    public float? Aim { get; set; }

    /// <summary>Plays a state of the motion "figure", blending in if a time is given.</summary>
    public Wait Play(string state, float fade = 0) => motion.Play(state, fade);

    /// <summary>What it does when it is tapped.</summary>
    public Wait Hop() => motion.Trigger("tap");

    public override void Update(float seconds)
    {
        var goal = Aim is { } aim ? Math.Clamp(aim / 5, -AimLean, AimLean) : 0;

        // Closes most of the distance at once and the rest softly, whatever the frame's length.
        lean += (goal - lean) * (1 - MathF.Exp(-LeanSpeed * seconds));
        Rotation = lean;
    }
}
