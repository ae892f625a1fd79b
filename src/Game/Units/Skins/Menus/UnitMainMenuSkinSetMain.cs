/*
 * Shows the outfit being edited and offers the ways to change it: part by part, at random, by
 * reset or from a preset. The outfit itself lives in UnitVartial; this menu keeps only the number
 * of the chosen preset. A change is stored there first and then drawn by ShowChange, while a part
 * edited in its own list is picked up when IEOnLoading runs on the way back. Both ways out through
 * OnButtonReturn put the outfit on the units, but opening a part's list does not.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A character's four parts, with presets, chance and reset. Its units put the choice on when the player leaves.</summary>
[Template("Prefab/Unit/Menu/Unit_21_Skin_Set_Main")]
public sealed partial class UnitMainMenuSkinSetMain : UnitMainMenuBase
{
    private readonly Graphics images;
    private readonly ChoiceRow btnPreset;
    private readonly GameButton btnPresetLoad;
    private readonly GameButton btnPresetSave;
    private readonly TitleBar title;
    /// <summary>
    /// 1 to 3, or 0 while none is chosen.
    /// </summary>
    private int selectPreset;

    public UnitMainMenuSkinSetMain()
    {
        isViewFotter = false;
        Children =
        [
            new Sprite("sheet") { Anchor = Corner.Top, Position = new(0, -470), Size = new(730, 732), Children = [images = new()] },
            new SkinTools(OnReset, OnRandom) { Anchor = Corner.Top, Position = new(0, -886) },
            new Sprite("sheet")
            {
                Anchor = Corner.Top,
                Position = new(0, -1020),
                Size = new(730, 164),
                Children =
                [
                    new Chip("プリセット") { Pivot = Corner.Left }.At(24, 36),
                    Placing.Text("番号を えらんで、組みあわせを 保存できます", TextStyles.Small, 168, 36, 530),
                    btnPreset = new ChoiceRow(["1", "2", "3"], 300) { Name = "presets", Chosen = at => OnButtonPreset(at + 1) }
                        .At(174, 102),
                    btnPresetLoad = new GameButton("読みこむ", ButtonTone.Indigo, OnButtonPresetLoad) { Size = new(180, 76) }.At(430, 102),
                    btnPresetSave = new GameButton("保存する", ButtonTone.Indigo, OnButtonPresetSave) { Size = new(180, 76) }.At(618, 102),
                ],
            },
            new ActionBar("これに する", () => OnButtonReturn(SceneInitializeUnit.MenuIndex.Unit_00_Top))
            {
                Hint = "絵を タップで 着せかえ、長おしで 大きく 見られます",
            },
            title = new TitleBar("", () => OnButtonReturn(SceneInitializeUnit.MenuIndex.Unit_20_Skin_Set)),
        ];
        images.Bind(OnButtonPart, OnLongPress);
    }

    public override IEnumerator IEOnLoading()
    {
        title.Title = $"{UnitVartial.select_skin_unit.CharacterName}の 着せかえ";
        // Clears the preset on each load, also on the way back from a part's list, so loading and
        // saving stay disabled until a number is tapped.
        OnButtonPreset(0);
        SetupSprite();
        yield break;
    }

    private static void OnButtonPart(Skin_Parts part)
    {
        UnitVartial.select_skin_parts = part;
        Open(SceneInitializeUnit.MenuIndex.Unit_22_Skin_Set_Sub);
    }

    private static void OnLongPress(Skin_Parts part)
    {
        // Has to be set before Setup, which is given only the skin's id and reads the part from
        // here.
        UnitVartial.select_skin_parts = part;
        PopupManager.Show<PopupUnitSkinPreview>().Setup(UnitVartial.select_skin_ids[part]);
    }

    private static void OnButtonReturn(SceneInitializeUnit.MenuIndex menu)
    {
        // Writes only if the outfit was edited or a preset was loaded, so leaving after a mere
        // look changes no unit.
        UnitVartial.SetUnitSkins();
        Open(menu);
    }

    private void SetupSprite() => images.SetSprite(UnitVartial.select_skin_unit, UnitVartial.select_skin_ids);

    /// <summary>
    /// A default outfit stands for the units' own skins, as a preset that was never saved does.
    /// </summary>
    private void OnReset() => Choose(default);

    /// <summary>
    /// Each part is drawn on its own, so the result can mix skins. A part without any skins gets 0,
    /// the unit's own.
    /// </summary>
    private void OnRandom(Random random) => Choose(Outfit.From(part => UnitVartial.GetRandomSkinId(part, random)));

    private void Choose(Outfit outfit)
    {
        UnitVartial.Choose(outfit);
        ShowChange();
    }

    private void OnButtonPreset(int number)
    {
        selectPreset = number;
        // Presets count from 1 and the row from 0: preset 2 marks index 1, and 0 gives -1, which
        // matches no choice.
        btnPreset.SelectOnly(number - 1);
        btnPresetLoad.IsEnabled = btnPresetSave.IsEnabled = number > 0;
    }

    /// <summary>
    /// Only asks; OnPresetLoad runs when the player agrees.
    /// </summary>
    private void OnButtonPresetLoad() => UnitVartial.SendPresetLoad(selectPreset, OnPresetLoad);

    private void OnPresetLoad()
    {
        UnitVartial.LoadPreset(selectPreset);
        ShowChange();
    }

    /// <summary>
    /// The popup shows what the preset holds now, and OnPresetSave overwrites it only after a yes.
    /// The outfit on screen stays the same, so nothing is redrawn.
    /// </summary>
    private void OnButtonPresetSave() => PopupManager.Show<PopupUnitSkinPresetSave>().Setup(OnPresetSave, selectPreset);

    private void OnPresetSave() => UnitVartial.SavePreset(selectPreset);

    private void ShowChange()
    {
        UiSound.Play(SE_PACK00.Cue.SK_ATTACH);
        SetupSprite();
    }
}
