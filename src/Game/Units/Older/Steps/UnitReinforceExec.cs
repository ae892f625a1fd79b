/*
 * Plays a level-up's gain and then applies it. Enabling works out both gains and starts the play
 * as a routine; whether that routine still runs decides if a tap jumps to the end or sends the
 * request. The gains are kept in fields, since the play, the jump and the request all go by them.
 * Whether a popup was handed over decides what the play waits for and where the result opens.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Plays the older level-up on the bars. A tap skips that; the next one spends the materials and leads to the result.</summary>
public sealed class UnitReinforceExec : Node
{
    private readonly PpoupUnitReinforceExec? popup;
    private readonly UnitMainImage unitImage;
    private readonly UnitBars bars;
    private readonly Balloon fukidashi;
    private Routine? job;
    private long addExp;
    private long skillAddExp;

    /// <param name="popup">The popup in which it stands; none in a menu.</param>
    public UnitReinforceExec(PpoupUnitReinforceExec? popup)
    {
        this.popup = popup;
        Size = new(ColumnPopup.BodyWidth, 820);

        Children =
        [
            unitImage = new UnitMainImage { Scale = new(1.1f) }.At(300, 590),
            fukidashi = new Balloon("力が わいてきた！").At(300, 50),
            bars = new UnitBars((int)Size.X).At(300, 700),
            new Label("タップで つぎへ", TextStyles.Note).At(300, 800),
            new PictureButton(buttonClick) { Name = "go_on", Size = new(750, 1334) },
            new AndroidBackEvent(buttonClick),
        ];
    }

    /// <summary>The bars are still filling.</summary>
    public bool levelUpFlag => job is { IsRunning: true };

    public void setData()
    {
        var unit = OlderScreens.Unit;

        (addExp, skillAddExp) = UnitBars.GainOf(UnitReinforce.getSelectItemLogic(unit));
        fukidashi.IsActive = false;
        bars.Show(unit);
        unitImage.setImage(unit);
        job = Run(IEPlay());
    }

    public void buttonClick()
    {
        if (levelUpFlag)
            Skip();
        else
            this.RunGuarded(IEApply());
    }

    protected override void OnEnabled() => setData();

    private IEnumerator IEPlay()
    {
        yield return null;
        // The bars wait until the popup has finished its opening animation, or in a menu until the
        // change of menus has ended.
        yield return Wait.Until(() => popup is null ? SceneInitializeUnit.isLoadEnd : !popup.isAnimation);

        if (addExp != 0)
            bars.unitLevel.playLevelUP(addExp);

        // The skill bar starts only after the level bar is done; with no level gain there is
        // nothing to wait for.
        yield return Wait.While(() => bars.unitLevel.jobCheck);

        if (skillAddExp != 0)
            bars.unitLevel.playSkillLevelUP(skillAddExp);

        yield return Wait.While(() => bars.unitLevel.jobCheck);
        fukidashi.IsActive = true;
    }

    private void Skip()
    {
        // The routine goes first, or it would see the stopped bars as finished and start the skill
        // play on top of the jump. Once it has stopped, the next tap applies the level-up.
        job?.Stop();
        bars.unitLevel.stopJob();

        if (addExp != 0)
            bars.unitLevel.jumpLevelUP(addExp);

        if (skillAddExp != 0)
            bars.unitLevel.jumpSkillLevelUP(skillAddExp);

        fukidashi.IsActive = true;
    }

    private IEnumerator IEApply()
    {
        // Starts as true because a plan without any gain sends no request and still goes on to the
        // result.
        var isDone = true;

        if (addExp != 0 || skillAddExp != 0)
            yield return StaticAPI.IEUnitEnhance(this, OlderScreens.Unit, UnitReinforce.Chosen, result => isDone = result);

        // After a failed request the selection stays as it is and the screen remains, so another
        // tap tries again.
        if (!isDone)
            yield break;

        // The screen's stacks and its selection are spent.
        UnitReinforce.instance?.close();

        if (UnitReinforce.instance is { IsLive: true } screen)
            screen.init();

        if (popup is null)
        {
            SceneInitializeBaseSequence.OpenMenu(OlderScreens.ResultMenu);
            yield break;
        }

        popup.buttonClickCancel();
        PopupManager.Show<PopupUnitReinforceResult>();
    }
}
