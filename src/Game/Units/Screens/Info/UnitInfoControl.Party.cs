using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Puts the shown unit into the party. Places count from 0: the partner, the first sub unit, the second.</summary>
public sealed partial class UnitInfoControl
{
    /// <summary>Raised when the server has taken a change.</summary>
    public event Action? PartyChanged;

    public static UnitBubbleData? UnitIn(int place) => place switch
    {
        0 => UnitResources.instance?.getUserLikeUnitData(),
        1 => UnitResources.instance?.getUserSub1UnitData(),
        2 => UnitResources.instance?.getUserSub2UnitData(),
        _ => null,
    };

    /// <summary>What a character says on becoming the partner.</summary>
    public static void StartOtomoVoice(int chara_id) => SoundManager.PlayVoice(chara_id, chara_id switch
    {
        1 => 111,
        7 or 14 or 26 => 107,
        13 => 115,
        15 or 32 or 33 => 96,
        16 => 95,
        _ => 94,
    });

    /// <summary>The unit is the partner already.</summary>
    public bool confirmLike() => nowUnit == UnitIn(0);

    /// <summary>The unit is the partner, or the first sub unit already.</summary>
    public bool confirmSub1() => confirmLike() || nowUnit == UnitIn(1);

    /// <summary>The unit is the partner, or the second sub unit already.</summary>
    public bool confirmSub2() => confirmLike() || nowUnit == UnitIn(2);

    public void setLike()
    {
        if (nowUnit is not { } unit)
            return;

        Greet(unit);
        Put(unit, 0);
    }

    /// <summary>Makes any unit the partner; it greets once the server has agreed.</summary>
    public void SetQuickLike(UnitBubbleData unit) => Put(unit, 0, () => Greet(unit));

    public void setSub1() => Put(nowUnit, 1);

    public void setSub2() => Put(nowUnit, 2);

    public void unsetSub1() => Put(null, 1);

    public void unsetSub2() => Put(null, 2);

    private static void Greet(UnitBubbleData unit)
    {
        SoundManager.PlaySe(SE_PACK00.Cue.SK_TIME);
        StartOtomoVoice(unit.getUnitCharacterID());
    }

    // The store runs the call, so that it ends even when the panel is hidden or the scene is left.
    private void Put(UnitBubbleData? unit, int place, Action? taken = null)
    {
        var store = UnitResources.instance!;

        store.RunGuarded(StaticAPI.IESetLikeUnit(store, unit, place, isDone =>
        {
            if (!isDone || IsDying || SequenceManager.instance is { isLoading: true })
                return;

            taken?.Invoke();
            updateInfo();
            PartyChanged?.Invoke();

            if (unit is not null)
                PopupManager.Show<PopupUnitJoined>(place == 0 ? "Unit_Like" : "Unit_Sub").Show(unit, place);
        }));
    }
}
