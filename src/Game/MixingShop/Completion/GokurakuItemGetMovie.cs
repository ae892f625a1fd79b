using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The movie of a finished mix: the lid flies off, the product rises, and a host cheers.</summary>
public sealed class GokurakuItemGetMovie : Node
{
    private const float DesignAspect = Screen.Height / Screen.Width;

    private readonly MotionPlayer animator;
    private readonly MixingPot pot = new();
    private readonly HostFigure host;

    public GokurakuItemGetMovie(MotionPlayer animator, HostFigure host, ShopItem product)
    {
        (this.animator, this.host) = (animator, host);
        Fill();
        CatchesTouch = true;
        Children = [new Backdrop(SceneInitializeGokuraku.Room) { Tint = new Color(150, 130, 190) }, animator];

        // It rests on its first picture while the screen opens.
        animator.IsPaused = true;
        animator.Cued += OnCue;
        animator.Find("pot")!.Add(pot);
        animator.Find("host")!.Add(host).Scale = new(0.85f);
        animator.Find("product")!.Add(new Sprite(product.Picture) { Size = new(240), Fit = Fit.Inside });
    }

    public bool IsPlaying => animator.IsPlaying;

    /// <summary>How much the movie grows to fill a screen that is so many widths high.</summary>
    public static float ScaleFor(float aspect) => aspect < DesignAspect ? DesignAspect / aspect : (aspect / DesignAspect) + 0.0125f;

    public void StartItemGetMovie()
    {
        animator.IsPaused = false;
        animator.Play("Play");
        pot.Boil();
        host.Play("face_wow");
    }

    protected override void OnCreated() => ApplyAspect();

    private void ApplyAspect() => animator.Scale = new(ScaleFor(WideHorizontalLayoutAdjuster.asp_screen(World!)));

    private void OnCue(MotionCue cue)
    {
        if (cue.Kind != MotionCueKind.Call)
            return;

        pot.Simmer();
        host.Play("04_clear_common");
    }
}
