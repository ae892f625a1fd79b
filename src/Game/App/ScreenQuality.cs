namespace Vivevu.App;

/// <summary>How finely the game is drawn. Less quality takes half the pixels each way and leaves the window as it is.</summary>
public sealed class ScreenQuality : Singleton<ScreenQuality>
{
    private const float lowQualityLevel = 0.5f;
    private const int minHeight = 960;

    /// <param name="width">The window's width in pixels when the game starts.</param>
    /// <param name="height">Its height.</param>
    public ScreenQuality(int width, int height)
    {
        isDontDestroy = true;
        originW = currentW = width;
        originH = currentH = height;
    }

    public int originW { get; }

    public int originH { get; }

    public int currentW { get; private set; }

    public int currentH { get; private set; }

    /// <summary>The share of the window's pixels, each way, that the game fills.</summary>
    public float Share => (float)currentH / originH;

    /// <summary>Applies the player's choice.</summary>
    public void Execute()
    {
        var isReduced = SystemFileConfig.instance.GetData<int>(SystemFileConfig.Keys.Quality) != 0;

        // A small window has nothing to spare.
        currentH = isReduced ? Math.Min(originH, Math.Max(minHeight, (int)(originH * lowQualityLevel))) : originH;
        currentW = (int)((float)currentH / originH * originW);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Execute();
    }
}
