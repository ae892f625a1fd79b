using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>Loads the pictures of units. Where one is missing, the stand-in comes.</summary>
public sealed partial class UnitResources
{
    public void getSpriteMainUnit(int charaId, int skinId, Action<Picture?> callback) => Load(AbName.Main, charaId, skinId, callback);

    public void getSpriteMainIcon(int charaId, int skinId, Action<Picture?> callback) => Load(AbName.MainIcon, charaId, skinId, callback);

    public void getSpriteUnit(int charaId, int skinId, Action<Picture?> callback, bool unitdetail = false)
        => Load(unitdetail ? AbName.UnitBubble : AbName.Bubble, charaId, skinId, callback);

    public void getSpriteCutinUnitIcon(int charaId, int skinId, Action<Picture?> callback)
        => Load(AbName.CutinIcon, charaId, skinId, callback);

    public void getSpriteCutinUnit(int charaId, int skinId, Action<Picture?> callback) => Load(AbName.Cutin, charaId, skinId, callback);

    public void getSpriteSDUnit(int charaId, int skinId, Action<Picture?> callback) => Load(AbName.SDIcon, charaId, skinId, callback);

    /// <summary>
    /// The callback's type decides what is loaded: here T is ObjectTemplate, not Picture.
    /// </summary>
    public void getObjectSDUnit(int charaId, int skinId, Action<ObjectTemplate?> callback) => Load(AbName.SD, charaId, skinId, callback);

    /// <summary>The coloured glass behind a unit's bubble.</summary>
    public void getSpriteBubble(int unitId, Action<Picture?> callback, bool unitdetail = false)
        => Load(string.Format(unitdetail ? AbName.UnitBubbleColor : AbName.BubbleColor, new UnitData(unitId).bubbleColor), callback);

    public void getSpriteName(int charaId, Action<Picture?> callback) => Load(string.Format(AbName.Name, charaId), callback);

    public void getSpriteSerif(int unitId, Action<Picture?> callback)
    {
        // Callers know only the unit, but the picture is named by character and skin, so both are
        // taken from the unit's row.
        var unit = new UnitData(unitId).data;
        Load(string.Format(AbName.Serif, unit.id_chara, unit.id_skin), callback);
    }

    public void getSpriteSkillCutin(int charaId, int skinId, Action<Picture?> callback, SkillCutinType type, int tmp)
        => Load(CutinName(type, charaId, skinId, tmp), callback);

    private void Load<T>(string format, int charaId, int skinId, Action<T?> callback)
        where T : class
        => Load<T>(string.Format(format, charaId, skinId), found =>
        {
            if (found is null && charaId != Emp_CharaId && skinId != Emp_SkinId)
                Load(format, Emp_CharaId, Emp_SkinId, callback);
            else
                callback(found);
        });

    private void Load<T>(string name, Action<T?> callback)
        where T : class
    {
        // Without an asset manager the callback runs before this method returns, so callers must
        // be ready for null at once.
        if (AssetBundleManager.instance is { } assets)
            assets.GetAssetBundle(this, callback, AB_Category.Chara, name);
        else
            callback(null);
    }
}
