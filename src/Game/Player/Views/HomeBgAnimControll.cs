using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>The background that the player chose for home. The old one stays until the new one has come.</summary>
public sealed class HomeBgAnimControll : Node
{
    private const float FadeTime = 0.3f;

    public HomeBgAnimControll()
    {
        Fill();
        Add(new Backdrop("background_home"));
    }

    /// <summary>Off, the place keeps the background that it has.</summary>
    public bool isHomeBG { get; init; } = true;

    /// <summary>The background has been loaded, or has failed to.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Shows the player's background as it is now.</summary>
    public void HomeBGApply()
    {
        if (isHomeBG && AssetBundleManager.instance is { } assets)
            assets.GetAssetBundle<ObjectTemplate>(this, Place, AB_Category.Main, $"home_bg_{UserData.home_bg}");
    }

    protected override void OnStarted() => HomeBGApply();

    private void Place(ObjectTemplate? template)
    {
        IsReady = true;

        if (template?.Make() is not { } next)
            return;

        var old = Children.ToArray();
        next.Fill();

        if (next is Sprite picture)
            picture.Fit = Fit.Cover;

        Add(next).Alpha = 0;
        next.FadeTo(1, FadeTime).Then(() => Array.ForEach(old, node => node.Destroy()));
    }
}
