/*
 * Asks before a preset is overwritten, and shows its present outfit on a smaller copy of the
 * dressing menu's cards that cannot be touched. Setup fills in the number, the pictures and the
 * action; the saving itself is left to that action.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Shows what a preset holds, and asks before it is overwritten.</summary>
[Template("Unit_Skin_Preset_Save")]
public sealed class PopupUnitSkinPresetSave : ColumnPopup
{
    private const float ViewScale = 0.8f;

    private readonly Label text;
    private readonly UnitMainMenuSkinSetMain.Graphics images = new() { Scale = new(ViewScale), IsTouchable = false };
    private Action? act;

    public PopupUnitSkinPresetSave()
        : base("プリセット保存")
    {
        text = AddText();
        // Scaling does not change images.Size, so the wrapper gives the column the size as seen:
        // 690 * 0.8 = 552 each way.
        Body.Add(new Node { Size = images.Size * ViewScale, Children = [images] });
        Buttons.AddBack("いいえ", Close);
        // Reads act at the tap, so Setup can set it after the constructor has run.
        Buttons.Add("はい", ButtonTone.Jade, () => CloseThen(act));
    }

    public void Setup(Action act, int preset)
    {
        this.act = act;
        text.Text = $"「プリセット{preset}」には以下の内容が\n保存されています。\n\n上書きしてよろしいですか？";
        images.SetSprite(UnitVartial.select_skin_unit, UnitVartial.ReadPreset(preset));
    }
}
