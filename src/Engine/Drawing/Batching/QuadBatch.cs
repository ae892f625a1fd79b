namespace Vivevu.Engine;

/// <summary>
/// The quads of one frame in drawing order, and the runs among them that one draw call can paint.
/// It is filled without a graphics card, and keeps its arrays from frame to frame.
/// </summary>
internal sealed class QuadBatch
{
    private QuadCorner[] corners = new QuadCorner[4 * 1024];
    private QuadRun[] runs = new QuadRun[64];
    private int runCount;

    public int Count { get; private set; }

    public ReadOnlySpan<QuadRun> Runs => runs.AsSpan(0, runCount);

    public QuadCorner[] Corners => corners;

    public void Clear()
    {
        // Forgets the sheets too, so that a thrown away texture isn't kept alive.
        Array.Clear(runs, 0, runCount);
        runCount = 0;
        Count = 0;
    }

    /// <summary>
    /// Room for one more quad's four corners: bottom left, top left, top right, bottom right.
    /// A quad that the clip doesn't cut fits a run with that clip as well as one without any.
    /// </summary>
    public Span<QuadCorner> Add(Sheet sheet, in Box? clip, bool isCut)
    {
        if (runCount == 0 || !Fits(runs[runCount - 1], sheet, clip, isCut))
            Begin(new QuadRun(sheet, isCut ? clip : null, Count, 0));

        if ((Count + 1) * 4 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);

        runs[runCount - 1].Count++;
        return corners.AsSpan(Count++ * 4, 4);
    }

    private static bool Fits(in QuadRun run, Sheet sheet, in Box? clip, bool isCut)
        => run.Sheet == sheet && (run.Clip is null ? !isCut : run.Clip == clip);

    private void Begin(QuadRun run)
    {
        if (runCount == runs.Length)
            Array.Resize(ref runs, runs.Length * 2);

        runs[runCount++] = run;
    }
}

/// <summary>Quads that follow each other and share everything that a draw call fixes.</summary>
internal record struct QuadRun(Sheet Sheet, Box? Clip, int Start, int Count);
