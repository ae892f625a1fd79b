using Vivevu.App;
using Vivevu.Assets.Sound;

namespace Vivevu.Gacha;

/// <summary>While the show of a draw runs, the voice cues of its cut scenes ask here whose voice is due.</summary>
public sealed class GachaMenuEffectSingleton(GachaMenuEffect menu) : Singleton<GachaMenuEffectSingleton>
{
    public GachaMenuEffect menu { get; } = menu;

    protected override void OnEnabled()
        => CuePlayableVoiceAsset.Gacha = () => menu.current_unit is { } unit ? (unit.id_chara, unit.id_voice_gacha) : null;

    protected override void OnDisabled() => CuePlayableVoiceAsset.Gacha = null;
}
