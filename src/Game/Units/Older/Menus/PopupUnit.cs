/*
 * Offers four buttons that lead to the same scene but begin it with different menus. Each tap
 * method passes its Menu value to Enter, which closes the popup and then requests the scene. The
 * chosen menu travels through DeliveryDataManager, not through the scene call.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Four ways into the unit scene.</summary>
[Template("Unit_Entries")]
public sealed class PopupUnit : ColumnPopup
{
    public PopupUnit()
        : base("仲間", hasClose: true)
    {
        Body.Add(new Grid
        {
            Columns = 2,
            Spacing = 14,
            Children =
            [
                Entry("いちらん", OnTapUnitSelect),
                Entry("強化", OnTapUnitReinforce),
                Entry("着せかえ", OnTapUnitSkin),
                Entry("小噺", OnTapUnitBook),
            ],
        });

        static GameButton Entry(string text, Action tapped) => new(text, ButtonTone.Indigo, tapped) { Size = new(290, 104) };
    }

    /// <summary>The menu with which each entry lets the scene begin.</summary>
    public enum Menu
    {
        /// <summary>
        /// The values are those of SceneInitializeUnit.MenuIndex, because Enter hands them on as
        /// plain integers; numbering them separately would open other menus.
        /// </summary>
        Select_Unit = SceneInitializeUnit.MenuIndex.Unit_00_Top,
        Select_Reinforce = SceneInitializeUnit.MenuIndex.Unit_01_Reinforce_new,
        Select_Skin = SceneInitializeUnit.MenuIndex.Unit_20_Skin_Set,
        Select_Book = SceneInitializeUnit.MenuIndex.Library_03_UnitSelect,
    }

    public void OnTapUnitSelect() => Enter(Menu.Select_Unit);

    public void OnTapUnitReinforce() => Enter(Menu.Select_Reinforce);

    public void OnTapUnitSkin() => Enter(Menu.Select_Skin);

    public void OnTapUnitBook() => Enter(Menu.Select_Book);

    private void Enter(Menu menu) => CloseThen(() =>
    {
        // Stored before the scene is requested, so that the choice is in place when the scene
        // starts.
        DeliveryDataManager.instance?.SetUnitMenu((int)menu);
        SequenceManager.instance?.NextScene(SceneName.Unit);
    });
}
