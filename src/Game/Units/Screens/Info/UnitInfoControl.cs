/*
 * Shows the selected unit with its picture, partner mark, side buttons and sheet, and remembers
 * which unit that is for other screens. The selection is kept as an id, which nowUnit turns into a
 * record on each read. A change of unit goes through setBubbleInfo, which stores it and then calls
 * updateInfo to redraw everything from nowUnit. Changes to the party or the protection go to the
 * server first and are redrawn when the answer comes.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One unit in full. It holds the unit that the level-up and the popups are about, also while it is hidden.</summary>
public sealed partial class UnitInfoControl : Singleton<UnitInfoControl>
{
    /// <summary>
    /// The story button shows from this rarity on: at 4 it is there, at 3 it is hidden.
    /// </summary>
    private const int LowestRarityWithTales = 4;

    private readonly TitleBar unitNameText;
    private readonly UnitMainImage unitImage;
    private readonly UnitBubbleColorImage bubbleImage;
    private readonly UnitRareImage unitRareImage;
    private readonly Chip OtomoImage;
    private readonly GameButton likeButton;
    private readonly RoundButton treeButton;
    private readonly RoundButton storyButton;
    private readonly RoundButton unitProtectionIcon;
    private readonly UnitInfoSheet sheet;
    /// <summary>
    /// The bubble id of the selected unit, or 0 when null was assigned.
    /// </summary>
    private long shownId;
    /// <summary>
    /// This and the next value are only kept here between SetBeforeExp and the getters; the panel
    /// itself doesn't use them.
    /// </summary>
    private long beforeExp;
    private long beforeSkillExp;

    public UnitInfoControl(UnitMainMenuTop top)
    {
        Fill();
        treeButton = new RoundButton("icon_mission", "鍛錬の道", OpenMissionTree);
        storyButton = new RoundButton("icon_news", "小噺", top.openLibraryMenuStory);
        unitProtectionIcon = new RoundButton("icon_lock", "鍵を かける", UnitProtect) { Name = "protect" };
        Children =
        [
            new Spotlight { Anchor = Corner.Bottom, Position = new(0, 950) },
            unitImage = new UnitMainImage { Anchor = Corner.Bottom, Position = new(0, 742), Scale = new(1.08f) },
            bubbleImage = new UnitBubbleColorImage(116).At(80, 172),
            unitRareImage = new UnitRareImage(28).At(80, 250),
            OtomoImage = new Chip("お供", Palette.Red, TextStyles.Note.Size).At(80, 296),
            likeButton = new GameButton("お供に", ButtonTone.Jade, setLike) { Size = new(136, 66) }.At(80, 308),
            new RoundButton("icon_zoom", "大きく", () => PopupManager.Show<PopupUnitZoomIn>()) { Scale = new(0.88f) }.At(72, 520),
            new Column
            {
                Anchor = Corner.TopRight,
                Pivot = Corner.Top,
                Position = new(-70, -116),
                Scale = new(0.88f),
                Spacing = 44,
                Children = [treeButton, storyButton, unitProtectionIcon],
            },
            sheet = new UnitInfoSheet(setSub1, setSub2),
            unitNameText = new TitleBar("", top.OnTapReturnFromInfo),
        ];
        unitNameText.Add(new PurseView(Currency.Game));
        unitNameText.Find<Label>()!.Size = new(330, 50);
    }

    /// <summary>It is looked up each time, since a new list from the server replaces all records.</summary>
    public UnitBubbleData? nowUnit
    {
        // If the list has no record under the id, the partner stands in for it. Callers must still
        // expect null, since there may be no store or no partner.
        get => UnitResources.getUserUnitData().GetValueOrDefault(shownId) ?? UnitResources.instance?.getUserLikeUnitData();
        set => shownId = value?.getUnitBubbleID() ?? 0;
    }

    public UnitBubbleData? GetNowSelectUnit() => nowUnit;

    public string GetNowUnitPassiveSkillName() => nowUnit?.GetPassiveSkillName() ?? "";

    public string GetNowUnitPassiveSkillText() => nowUnit?.GetPassiveSkillText() ?? "";

    /// <summary>Notes the experience before a level-up, for its effect to compare with.</summary>
    public void SetBeforeExp(long exp, long skillexp) => (beforeExp, beforeSkillExp) = (exp, skillexp);

    public long GetBeforeExp() => beforeExp;

    public long GetBeforeSkillExp() => beforeSkillExp;

    public void SetMissionTreeUnit() => DeliveryDataManager.instance?.SetMissionTreeUnit(nowUnit);

    public bool getActive() => IsActive;

    public void setActive(bool state)
    {
        IsActive = state;

        // Redraws on showing, because the unit or the party may have changed while the panel was
        // hidden.
        if (state)
            updateInfo();
    }

    /// <summary>Shows a unit; without one, the panel keeps what it has.</summary>
    public void setBubbleInfo(UnitBubbleData? unit)
    {
        if (unit is null)
            return;

        // The selection must be stored before the redraw, since updateInfo reads nowUnit and takes
        // no argument.
        nowUnit = unit;
        updateInfo();
    }

    public void updateInfo()
    {
        if (nowUnit is not { } unit)
            return;

        unit.LoadMissionFrag();
        bubbleImage.setImageUnit(unit.getUnitID(), unit.getUnitCharacterID(), unit.getUnitBubbleImageNumber());
        unitImage.setImage(unit);
        unitNameText.Title = unit.getUnitName();
        unitRareImage.setImage(unit.getUnitRare());
        // The mark and the button take nearly the same place, so exactly one of them shows.
        OtomoImage.IsActive = confirmLike();
        likeButton.IsActive = !confirmLike();
        // The partner can't be made a sub unit, so both buttons are disabled for it. A unit that
        // is already the second sub can still go to the first place: only the second button is
        // disabled.
        sheet.Show(unit, canBeSub1: !confirmSub1(), canBeSub2: !confirmSub2());
        updateUnitProtect();

        treeButton.Badge.Text = unit.IsMissionNoGetPrice() ? "!" : "";
        storyButton.IsActive = unit.getUnitRare() >= LowestRarityWithTales;
    }

    /// <summary>Protects the unit from being exchanged, or ends that.</summary>
    public void UnitProtect()
    {
        if (nowUnit is not { } unit)
            return;

        // The wanted state is fixed before the call, and the answer applies it to this same
        // record, even if another unit has been selected meanwhile.
        var protects = !unit.IsProtected;
        SoundManager.PlaySe(SE_PACK00.Cue.SK_TIME);

        this.RunGuarded(StaticAPI.IESetUnitProtect(this, unit, protects, isDone =>
        {
            if (isDone)
                unit.setUnitProtection(protects ? 1 : 0);

            // Runs after a failure too; the record is then unchanged, and so the icon shows the
            // old state.
            updateUnitProtect();
        }));
    }

    public void updateUnitProtect()
    {
        var isProtected = nowUnit is { IsProtected: true };
        // The text names what a tap will do, while the icon shows the present state: in colour and
        // opaque when protected, grey and faint when not.
        unitProtectionIcon.Text = isProtected ? "鍵を はずす" : "鍵を かける";
        unitProtectionIcon.Icon.Grey = isProtected ? 0 : 1;
        unitProtectionIcon.Icon.Alpha = isProtected ? 1 : 0.55f;
    }

    private void OpenMissionTree()
    {
        // The unit is handed over before the menu opens, so that the mission tree has it from the
        // start.
        SetMissionTreeUnit();
        SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_30_MissionTree);
    }
}
