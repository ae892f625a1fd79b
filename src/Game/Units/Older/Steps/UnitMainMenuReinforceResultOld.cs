/*
 * Puts the result panel on a paper without footer or close button, so its OK button is made to
 * answer the back key as well.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The older level-up's result, as a menu.</summary>
[Template($"Prefab/Unit/Menu/{OlderScreens.ResultMenu}")]
public sealed class UnitMainMenuReinforceResultOld : UnitMainMenuBase
{
    public UnitMainMenuReinforceResultOld()
    {
        isViewFotter = false;
        Add(new PopupPaper("強化 完了", new(690, 1110), close: null)).Add(new UnitReinforceResult(answersBack: true));
    }
}
