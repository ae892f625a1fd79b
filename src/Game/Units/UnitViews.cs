using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The unit store makes the cells and bars of the unit screens. They stand here because the store knows no screen.</summary>
public static class UnitViews
{
    extension(UnitResources)
    {
        public static UnitBubble CreateBubble(Node parent) => parent.Add(new UnitBubble());

        public static UnitProgress CreateProgress(Node parent) => parent.Add(new UnitProgress());

        public static UnitPage CreatePage(Node parent) => parent.Add(new UnitPage());

        /// <summary>A material's cell in the older level-up screen.</summary>
        public static UnitReinforceItemData CreateItem(Node parent) => parent.Add(new UnitReinforceItemData());

        /// <summary>A material's cell on the shelf for the level or for the skill.</summary>
        public static UnitLvupItem CreateItem(Node parent, bool isSkill)
        {
            var cell = (UnitLvupItem)PopupManager.instance!.Templates.Make(isSkill ? UnitLvupItem.ForSkill : UnitLvupItem.ForLevel)!;
            cell.IsActive = true;
            return parent.Add(cell);
        }
    }
}
