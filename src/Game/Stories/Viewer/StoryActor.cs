using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>
/// A character in a story: walks to its place, shows its mood with face and body, and stands in the light while it speaks.
/// </summary>
public sealed class StoryActor : Node
{
    private const float WalkingSpeed = 760;
    private const float Settling = 12;
    private const float DimmedScale = 0.95f;
    private const string Walking = "02_walk";

    private static readonly Color dimmed = new(178, 160, 208);

    private readonly Node body;
    private readonly Figure? figure;
    private readonly Sprite[] parts;
    private readonly Sprite? head;
    private readonly string calmFace;
    private string face;
    private Mood mood;
    private float size = 1;
    private float light = 1;
    private float talk;
    private bool isLeaving;

    public StoryActor(Node body, Mood mood)
    {
        this.body = Add(body);
        figure = body as Figure;
        parts = [.. body.All<Sprite>()];
        head = body.Find<Sprite>("head");
        face = calmFace = head?.Source ?? "";
        IsTouchable = false;
        SetFace(mood);
    }

    public Spot Spot { get; set; }

    /// <summary>Where it stands, or is going to.</summary>
    public Vector2 Goal { get; private set; }

    public bool IsLit { get; set; } = true;

    public bool IsTalking { get; set; }

    public void StandAt(Vector2 place, float scale) => (Goal, size) = (place, scale);

    public void Appear(Vector2 from)
    {
        (Position, Scale, Alpha) = (from, new Vector2(size), 0);
        this.FadeTo(1, 0.2f);
    }

    public void Leave(Vector2 to) => (Goal, isLeaving) = (to, true);

    /// <summary>A new mood comes with its gesture; none keeps the old one.</summary>
    public void Feel(Mood? newMood)
    {
        if (newMood is not { } felt)
            return;

        LiftMood();
        SetFace(felt);

        if (felt != Mood.Calm)
            figure?.Play($"feel_{felt.ToString().ToLowerInvariant()}", fade: 0.08f);
    }

    public override void Update(float seconds)
    {
        LiftMood();
        var share = 1 - MathF.Exp(-Settling * seconds);
        Walk(share, seconds);
        light = MathHelper.Lerp(light, IsLit ? 1 : 0, share);
        Scale = Vector2.Lerp(Scale, new Vector2(size * (IsLit ? 1 : DimmedScale)), share);

        // Talking is a small bounce, which always ends on the ground.
        talk = IsTalking || talk + (seconds * 5) < MathF.Ceiling(talk) ? talk + (seconds * 5) : 0;
        var stretch = 0.018f * MathF.Abs(MathF.Sin(talk * MathF.PI));
        body.Scale = new Vector2(1 - (stretch / 2), 1 + stretch);
    }

    // After the figure's own motion, which knows only the calm face and its blink.
    public override void LateUpdate(float seconds)
    {
        foreach (var part in parts)
            part.Tint = Color.Lerp(dimmed, Color.White, light);

        if (head is not null && (head.Source == calmFace || mood is Mood.Joy or Mood.Cry))
            head.Source = face;
    }

    // The figure's motion names its blink after the face that it finds, so it must find the calm one.
    private void LiftMood()
    {
        if (head?.Source == face)
            head.Source = calmFace;
    }

    private void SetFace(Mood felt)
    {
        mood = felt;
        face = felt == Mood.Calm ? calmFace : $"{calmFace}_{felt.ToString().ToLowerInvariant()}";
    }

    private void Walk(float share, float seconds)
    {
        var way = Goal - Position;
        var step = way * share;
        Position += step with { X = Math.Clamp(step.X, -WalkingSpeed * seconds, WalkingSpeed * seconds) };
        var isFar = Math.Abs(way.X) > 12;

        if (isFar && figure is { State: "00_base" or "01_wait_common" })
            figure.Play(Walking, fade: 0.08f);
        else if (!isFar && figure is { State: Walking or "00_base" })
            figure.Play("01_wait_common", fade: 0.15f);

        if (isLeaving && !isFar)
            Destroy();
    }
}
