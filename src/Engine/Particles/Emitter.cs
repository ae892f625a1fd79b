namespace Vivevu.Engine;

/// <summary>
/// A particle emitter. It bursts when it is told to, and a style with a rate emits steadily while it plays.
/// The particles are no nodes but a row of numbers, so hundreds of them cost next to nothing.
/// </summary>
public sealed class Emitter : Node
{
    private readonly ParticleStyle style;
    private readonly Picture?[] pictures;
    private int picturesVersion = -1;
    private Particle[] particles = [];
    private float playTime;
    private float owed;

    public Emitter(ParticleStyle style)
    {
        this.style = style;
        pictures = new Picture?[style.Pictures.Count];
    }

    /// <summary>The particles in the air.</summary>
    public int Count { get; private set; }

    /// <summary>Whether more particles will come by themselves.</summary>
    public bool IsFlowing { get; private set; }

    public ParticleStyle Style => style;

    /// <summary>Bursts, and flows on if the style has a rate.</summary>
    public void Play()
    {
        Burst();

        if (style.Rate <= 0)
            return;

        IsFlowing = true;
        playTime = 0;
        owed = 0;
    }

    /// <summary>Lets nothing more come. What flies goes on.</summary>
    public void Stop() => IsFlowing = false;

    /// <summary>Stops, and takes away what flies.</summary>
    public void Clear()
    {
        IsFlowing = false;
        Count = 0;
    }

    public void Burst() => Burst(Vector2.Zero);

    /// <summary>One burst anywhere, in the emitter's own units.</summary>
    /// <param name="position">Its middle.</param>
    /// <param name="turn">Degrees by which all of it is turned.</param>
    /// <param name="size">How much larger all of it is.</param>
    /// <param name="kind">Which of the style's pictures and colours, from 0 on; random if none is given.</param>
    public void Burst(Vector2 position, float turn = 0, float size = 1, int? kind = null)
    {
        if (World is not { } world)
            return;

        var number = (int)MathF.Round(style.Burst.Pick(world.LookRandom));

        for (var i = 0; i < number; i++)
        {
            // Spread evenly, with a little jitter: purely random angles would leave holes in the ring.
            var share = (i + (world.LookRandom.NextSingle() * 0.7f)) / number;
            Emit(world.LookRandom, position, share, turn, size, kind);
        }
    }

    public override void Update(float seconds)
    {
        if (style.IsRealTime)
            seconds = GameTime.Step;

        if (seconds <= 0)
            return;

        if (IsFlowing)
            Flow(seconds);

        var left = MathF.Exp(-style.Drag * seconds);
        var kept = 0;

        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;

            if (particle.Age >= particle.Life)
                continue;

            if (particle.Age >= 0)
            {
                particle.Speed.Y -= style.Gravity * seconds * particle.Scale;
                particle.Speed *= left;
                particle.Place += particle.Speed * seconds;
                particle.Turn += particle.Spin * seconds;
            }

            if (kept != i)
                particles[kept] = particle;

            kept++;
        }

        Count = kept;
    }

    public override void Draw(Canvas canvas)
    {
        if (Count == 0)
            return;

        FindPictures();

        if (style.IsTrail)
            canvas.Place = Matrix3x2.Identity;

        for (var i = 0; i < Count; i++)
        {
            ref readonly var particle = ref particles[i];

            if (particle.Age >= 0 && pictures[particle.Picture] is { } picture)
                Draw(canvas, picture, particle);
        }
    }

    protected override void OnDisabled() => Clear();

    private void Draw(Canvas canvas, Picture picture, in Particle particle)
    {
        var share = particle.Age / particle.Life;
        var scale = particle.Size * style.Grow[share] / picture.Size.Y;
        var tint = style.LastTint is { } last ? Color.Lerp(particle.Tint, last, share) : particle.Tint;
        tint *= style.Fade[share];

        if (style.IsLight)
            tint.A = 0;

        var turn = style.IsFacing ? MathF.Atan2(particle.Speed.Y, particle.Speed.X) : particle.Turn * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(turn);
        var width = particle.Flutter == 0 ? scale : scale * MathF.Cos(particle.Flutter * particle.Age * MathF.Tau);
        var along = new Vector2(cos, sin) * width;
        var up = new Vector2(-sin, cos) * scale;

        var min = picture.Part.Min - (picture.Size * picture.Pivot);
        var max = min + picture.Part.Size;
        var left = particle.Place + (along * min.X);
        var right = particle.Place + (along * max.X);

        canvas.AddQuad(
            picture.Sheet,
            new Quad(left + (up * min.Y), left + (up * max.Y), right + (up * max.Y), right + (up * min.Y)),
            picture.TexelMin,
            picture.TexelMax,
            tint);
    }

    private protected override string? MissingPicture()
    {
        if (Count == 0)
            return null;

        FindPictures();
        return Array.IndexOf(pictures, null) is >= 0 and var place ? style.Pictures[place] : null;
    }

    private void Flow(float seconds)
    {
        // The delay is each particle's own.
        playTime += seconds;
        owed += style.Rate * seconds;
        IsFlowing = playTime < style.Duration;

        for (; owed >= 1; owed--)
            Emit(World!.LookRandom, Vector2.Zero, World.LookRandom.NextSingle(), 0, 1, null);
    }

    private void Emit(Random random, Vector2 position, float share, float turn, float size, int? kind)
    {
        if (Count == particles.Length)
            Array.Resize(ref particles, Math.Max(8, Count * 2));

        // One number for both, so that pictures and colours in the same order belong together.
        var choice = kind ?? random.Next(pictures.Length * style.Tints.Count);
        var angle = turn + style.Angle.Min + ((style.Angle.Max - style.Angle.Min) * share);
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var way = new Vector2(cos, sin);
        var area = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * style.Area;
        var place = position + (((way * style.Ring.Pick(random)) + area) * size);
        var speed = way * (style.Speed.Pick(random) * size);

        if (style.IsTrail)
        {
            var world = WorldMatrix;
            var origin = world.Apply(Vector2.Zero);
            place = world.Apply(place);
            speed = world.Apply(speed) - origin;
        }

        particles[Count++] = new Particle
        {
            Place = place,
            Speed = speed,
            Age = -style.Delay,
            Life = style.Life.Pick(random),
            Scale = size,
            Size = style.Size.Pick(random) * size,
            Turn = turn + style.Turn.Pick(random),
            Spin = style.Spin.Pick(random),
            Flutter = style.Flutter.Pick(random),
            Tint = style.Tints[choice % style.Tints.Count],
            Picture = choice % pictures.Length,
        };
    }

    private void FindPictures()
    {
        if (picturesVersion == Pictures.Shared.Version)
            return;

        picturesVersion = Pictures.Shared.Version;

        for (var i = 0; i < pictures.Length; i++)
            pictures[i] = Pictures.Shared.Find(style.Pictures[i]);
    }
}
