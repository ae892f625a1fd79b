using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Player;

/// <summary>Chooses units for a stage: the four faces on its board, and the best partner.</summary>
public sealed partial class UnitResources
{
    private const int Faces = 4;
    private const int Colours = 8;
    private const string AutoTitle = "おまかせ";

    // Everybody's first board shows these, whatever the tables say.
    private static readonly (int Unit, int Character)[] firstFaces = [(1, 1), (6, 4), (11, 2), (27, 3)];

    /// <summary>The pictures, colours and unit ids of a board's four faces. A face that the stage doesn't name stays empty.</summary>
    public void GetPazzleUnits(out string?[] units, out string[] colors, out int[] unit_ids, PazzleStageData stage)
    {
        units = new string?[Faces];
        unit_ids = new int[Faces];
        colors = getBubbleAssetName();

        if (!Tutorial.GetFlag(Tutorial.MainID.InGame))
        {
            units = [.. firstFaces.Select(face => string.Format(AbName.Bubble, face.Character, 1))];
            unit_ids = [.. firstFaces.Select(face => face.Unit)];
            return;
        }

        int[] ids = [stage.unitId, .. OtherFacesOf(stage).Where(id => id >= 0)];

        for (var face = 0; face < ids.Length; face++)
        {
            if (getUnitData(ids[face]) is not { } unit)
                continue;

            units[face] = string.Format(AbName.Bubble, unit.characterNumber, unit.bubbleImage);
            unit_ids[face] = unit.unitID;
        }
    }

    /// <summary>Four different colours, drawn anew each time.</summary>
    public string[] getBubbleAssetName()
    {
        var colours = Enumerable.Range(1, Colours).ToArray();

        if (Tutorial.GetFlag(Tutorial.MainID.InGame))
            World!.Random.Shuffle(colours);

        return [.. colours.Take(Faces).Select(colour => string.Format(AbName.BubbleColor, colour))];
    }

    /// <summary>Makes the best owned unit for a stage the partner. The callback gets it, or null when the partner stays.</summary>
    /// <param name="effectUnits">The units that an event rewards; they go before those of the stage.</param>
    public void AutoSelectLikeUnit(Action<UnitBubbleData?> callback, PazzleStageData stage, IEnumerable<int>? effectUnits = null)
        => Run(IEAutoSelectLikeUnit(callback, stage, effectUnits ?? []));

    private static int[] OtherFacesOf(PazzleStageData stage) => [stage.unitIdRand1, stage.unitIdRand2, stage.unitIdRand3];

    private IEnumerator IEAutoSelectLikeUnit(Action<UnitBubbleData?> callback, PazzleStageData stage, IEnumerable<int> effectUnits)
    {
        yield return StaticAPI.IEGetUnitList(this);

        var chosen = ChooseFor(stage, effectUnits);
        var isChanged = false;

        if (chosen is not null && chosen.getUnitBubbleID() != getUserLikeUnitData()?.getUnitBubbleID())
            yield return StaticAPI.IESetLikeUnit(this, chosen, 0, result => isChanged = result);

        if (isChanged)
            SoundManager.PlaySe(SE_PACK00.Cue.SK_TIME);

        API.instance!.Dialogs.Simple(
            isChanged ? "お供を変更しました。" : "お供を変更できませんでした。", AutoTitle, "閉じる", () => callback(isChanged ? chosen : null));
    }

    private UnitBubbleData? ChooseFor(PazzleStageData stage, IEnumerable<int> effectUnits)
    {
        int[] kinds = [.. OtherFacesOf(stage).Prepend(stage.unitId).Where(id => id > 0).Distinct()];
        var characters = kinds.Where(LoadedTables.Unit.dataMaster.ContainsKey)
            .Select(id => LoadedTables.Unit.dataMaster[id].id_chara).Distinct();

        return Best(effectUnits.Where(id => id > 0).Select(FindUnitToUnitId))
            ?? Best(kinds.Select(FindUnitToUnitId))
            ?? Best(characters.Select(FindUnitToCharaId));
    }
}
