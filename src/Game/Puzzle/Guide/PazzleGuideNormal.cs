using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Guide;

/// <summary>The way as a string of pearls, one at each wall. A white shimmer hops along it from the launcher.</summary>
public sealed class PazzleGuideNormal(PazzleManager play) : GuideView(play)
{
    private const float Gap = 44;
    private const float PearlSize = 23;
    private const float ShimmerScale = 1.2f;
    private const float HopTime = 0.05f;
    private const float RestTime = 0.1f;

    private static readonly Color pearlTint = new(255, 240, 190);

    private readonly Picture? pearl = Pictures.Shared.Need("guide_pearl");
    private readonly List<Vector2> dots = [];

    /// <summary>The way ends with the line in which it passes so many pearls. Setting it allows one more than is given.</summary>
    public int guide_lv { get; set => field = value + 1; } = 255;

    /// <summary>The pearls from the launcher on. The first lies on the bubble itself, and isn't drawn.</summary>
    public IReadOnlyList<Vector2> Dots => dots;

    /// <summary>The pearl that shimmers; 0 between two runs.</summary>
    public int Shimmer { get; private set; }

    public override void LateUpdate(float seconds) => PlaceDots();

    protected override void OnEnabled() => Run(IEPlayGuideLine());

    protected override void OnDisabled() => dots.Clear();

    protected override bool IsLevelCheck(int line)
    {
        var total = 0;

        for (var i = 0; i <= line; i++)
            total += NearestCount(i);

        return total > guide_lv;
    }

    protected override void DrawWay(Canvas canvas)
    {
        if (pearl is null || Glow is null)
            return;

        for (var i = 1; i < dots.Count; i++)
        {
            var size = i == Shimmer ? PearlSize * ShimmerScale : PearlSize;

            // The dark rim keeps a pearl apart from a bright background.
            canvas.Draw(pearl, Around(dots[i], size + 6), Palette.Ink * 0.7f);
            canvas.Draw(pearl, Around(dots[i], size), i == Shimmer ? Color.White : pearlTint);

            if (i == Shimmer)
                canvas.Draw(Glow, Around(dots[i], size * 4), new Look(Color.White * 0.7f).AsLight());
        }
    }

    private int NearestCount(int line) => (int)((LengthOf(line) / Gap) + 0.5f);

    private IEnumerator IEPlayGuideLine()
    {
        while (true)
        {
            Shimmer = 0;
            yield return Wait.Seconds(RestTime);

            for (Shimmer = 1; Shimmer < dots.Count; Shimmer++)
                yield return Wait.Seconds(HopTime);
        }
    }

    private void PlaceDots()
    {
        var lines = Lines;
        dots.Clear();

        for (var line = 0; line < lines; line++)
        {
            var count = Math.Max(1, line == lines - 1 ? (int)MathF.Ceiling(LengthOf(line) / Gap) : NearestCount(line));

            for (var i = 0; i < count; i++)
                dots.Add(Along(line, Gap * i));
        }
    }
}
