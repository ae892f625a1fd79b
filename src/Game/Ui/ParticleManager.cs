using System.Diagnostics;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Effects out of bundles, by their names: loaded once for a scene, then played as often as needed. It comes with its
/// first use, and goes with the scene.
/// </summary>
/// <example><code>ParticleManager.Load("eff_stage_clear", () => ParticleManager.ParticleSystemPlay("eff_stage_clear", place));</code></example>
public sealed class ParticleManager : Singleton<ParticleManager>
{
    private readonly Dictionary<string, MotionPlayer?> data = [];
    private readonly Dictionary<string, Action?> waiting = [];

    public ParticleManager()
    {
        Fill();
        Pivot = Corner.BottomLeft;
        IsTouchable = false;
        Order = 200;
    }

    /// <summary>Calls back once the effect can be played, or at once if it can be already; also if there is none of this name.</summary>
    public static void Load(string name, Action? success = null)
    {
        if (SafeInstance() is not { } manager || manager.data.ContainsKey(name))
            success?.Invoke();
        else
            manager.CreateParticle(name, success);
    }

    /// <summary>One burst of each spring of the effect.</summary>
    public static void Play(string name, Vector2 position, float angle = 0, float scale = 1)
        => SafeInstance()?.GetParticle(name)?.Burst(position, angle, scale);

    /// <summary>Plays the whole effect.</summary>
    public static void ParticleSystemPlay(string name, Vector2 position, float angle = 0, float scale = 1)
    {
        if (SafeInstance()?.GetParticle(name) is not { } effect)
            return;

        (effect.Position, effect.Rotation, effect.Scale) = (position, angle, new Vector2(scale));

        if (effect.Sheet.States.Length > 0)
            effect.Play(effect.Sheet.States[0].Name);

        foreach (var spring in effect.All<Emitter>())
            spring.Play();
    }

    /// <summary>The effect of a name that was loaded, or none.</summary>
    public MotionPlayer? GetParticle(string name)
    {
        if (!data.TryGetValue(name, out var effect))
            Trace.TraceError($"{name} を表示させるには、事前に\nLoad(name); を呼び出す必要があります。");

        return effect;
    }

    private static ParticleManager? SafeInstance()
        => instance ?? AssetBundleManager.instance?.World?.Scenes.Stage.Children.LastOrDefault()?.Add(new ParticleManager());

    private void CreateParticle(string name, Action? act)
    {
        var isAsked = waiting.TryGetValue(name, out var others);
        waiting[name] = others + act;

        if (!isAsked)
            AssetBundleManager.instance!.GetAssetBundle<ObjectTemplate>(this, Arrive, AB_Category.Main, name);

        void Arrive(ObjectTemplate? template)
        {
            var effect = data[name] = template?.Make() as MotionPlayer;

            if (effect is not null)
            {
                effect.IsAutomatic = false;
                effect.Anchor = Corner.BottomLeft;
                Add(effect);
            }

            waiting.Remove(name, out var callbacks);
            callbacks?.Invoke();
        }
    }
}
