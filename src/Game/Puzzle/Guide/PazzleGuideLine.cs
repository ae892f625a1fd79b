using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Puzzle.Guide;

/// <summary>
/// A stretch of guide that flows while it is shown. Without a motion of its own it fetches the usual one.
/// No stage shows it; they use <see cref="PazzleGuideNormal"/>.
/// </summary>
public sealed class PazzleGuideLine(MotionSheet? own = null) : Node
{
    private const string UsualMotion = "anim_guide";
    private const string Flowing = "play";

    private MotionPlayer? anim;

    /// <summary>Its motion is there.</summary>
    public bool isBundle => anim is not null;

    protected override void OnCreated()
    {
        if (own?.State(Flowing) is not null)
            Take(own);
        else
            AssetBundleManager.instance?.CachAssetBundle(this, () => Take(Motions.Shared.Need(UsualMotion)), AB_Category.Main, UsualMotion);
    }

    protected override void OnEnabled() => anim?.Play(Flowing);

    private void Take(MotionSheet? sheet)
    {
        if (sheet is null)
            return;

        anim = Add(new MotionPlayer(sheet) { IsAutomatic = false });
        anim.Play(Flowing);
    }
}
