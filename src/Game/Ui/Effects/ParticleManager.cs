using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Effects out of bundles, by their names: loaded once for a scene, then played as often as needed. It comes with its
/// first use, and goes with the scene.
/// </summary>
/// <example>
/// <code>ParticleManager.Load("eff_stage_clear", () => ParticleManager.ParticleSystemPlay("eff_stage_clear", place));</code>
/// </example>
public sealed class ParticleManager : Singleton<ParticleManager>
{
    private readonly HashSet<string> loaded = [];
    private readonly EffectPlayers effects;

    public ParticleManager()
    {
        Fill();
        IsTouchable = false;
        Order = 200;
        effects = Add(new EffectPlayers { Anchor = Corner.BottomLeft });
    }

    /// <summary>Calls back once the effect can be played, or at once if it can be already; also if there is none of this name.</summary>
    public static void Load(string name, Action? success = null)
    {
        if (SafeInstance() is not { } manager || manager.loaded.Contains(name))
            success?.Invoke();
        else
            manager.Run(manager.CreateParticle(name, success));
    }

    /// <summary>One burst of each spring of the effect.</summary>
    public static void Play(string name, Vector2 position, float angle = 0, float scale = 1)
        => SafeInstance()?.GetParticle(name)?.Burst(position, angle, scale);

    /// <summary>Plays the whole effect.</summary>
    public static void ParticleSystemPlay(string name, Vector2 position, float angle = 0, float scale = 1)
    {
        if (SafeInstance() is { } manager && manager.GetParticle(name) is not null)
            manager.effects.Play(name, position, scale, angle);
    }

    /// <summary>The effect of a name that was loaded, or none.</summary>
    public MotionPlayer? GetParticle(string name)
    {
        if (loaded.Contains(name))
            return effects.PlayerOf(name);

        Faults.Report($"{name} を表示させるには、事前に\nLoad(name); を呼び出す必要があります。");
        return null;
    }

    private static ParticleManager? SafeInstance()
        => instance ?? AssetBundleManager.instance?.World?.Scenes.Stage.Children.LastOrDefault()?.Add(new ParticleManager());

    private IEnumerator CreateParticle(string name, Action? act)
    {
        yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, name);
        loaded.Add(name);
        act?.Invoke();
    }
}
