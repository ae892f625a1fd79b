/*
 * Holds a numbers view and a picture view of one unit in the same place, with a paper-coloured
 * panel above them. Enabling fills both views, so a switch only changes which one is active. A
 * button starts a routine that covers the views, swaps them and uncovers them again; while it
 * runs, further switches are ignored.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>
/// The selected unit in two views, its numbers and its picture, with a fade between them.
/// No button leads here; the game uses <see cref="UnitInfoControl"/>.
/// </summary>
[Template("Unit_MainDetail")]
public sealed class PopupUnitMainDetail : ColumnPopup
{
    /// <summary>
    /// The time of one half, so a whole switch takes 20 steps.
    /// </summary>
    private const float FadeTime = 10 * GameTime.Step;

    private readonly UnitDetailState stateObject = new();
    private readonly UnitDetailGraphis grephicObject = new() { IsActive = false };
    private readonly Panel fade = new() { FillsParent = true, Tint = Palette.Paper, Alpha = 0 };
    private readonly OptionButton stateButton;
    private readonly OptionButton grephicButton;
    private Routine? job;

    public PopupUnitMainDetail()
        : base("くわしく")
    {
        stateButton = new OptionButton("ステータス", buttonClickState) { Size = new(240, 76), IsChosen = true };
        grephicButton = new OptionButton("すがた", buttonClickGrephic) { Size = new(240, 76), IsChosen = false };
        Body.Add(new Row { Spacing = 12, Children = [stateButton, grephicButton] });
        // The fade stands last, so that it covers both views.
        Body.Add(new Node { Size = new(BodyWidth, 500), Children = [stateObject, grephicObject, fade] });
        Buttons.AddBack("閉じる", buttonClickCancel);
    }

    public enum SHOWCASE
    {
        /// <summary>
        /// Stands first, so that nowShow begins with the view that is active at the start.
        /// </summary>
        STATE,
        GREPHIC,
    }

    public SHOWCASE nowShow { get; private set; }

    /// <summary>The views are being switched.</summary>
    public bool jobState => job is { IsRunning: true };

    public void buttonClickState() => SwitchTo(SHOWCASE.STATE);

    public void buttonClickGrephic() => SwitchTo(SHOWCASE.GREPHIC);

    public void buttonClickCancel() => CloseThen(Destroy);

    protected override void OnEnabled()
    {
        base.OnEnabled();

        // Without a selected unit both views keep what they had.
        if (UnitListControl.ShownUnit is not { } unit)
            return;

        stateObject.setData(unit);
        grephicObject.setData(unit);
    }

    private void SwitchTo(SHOWCASE view)
    {
        // A second routine would fade the same panel against the first, so a tap during a switch
        // is dropped, not queued.
        if (view != nowShow && !jobState)
            job = Run(IESwitch(view));
    }

    private IEnumerator IESwitch(SHOWCASE view)
    {
        yield return fade.FadeTo(1, FadeTime, Ease.Linear);
        // Swapped while the panel is opaque, so the change itself isn't seen. The buttons' marks
        // change here too, not at the tap.
        nowShow = view;
        stateObject.IsActive = stateButton.IsChosen = view == SHOWCASE.STATE;
        grephicObject.IsActive = grephicButton.IsChosen = view == SHOWCASE.GREPHIC;
        yield return fade.FadeTo(0, FadeTime, Ease.Linear);
    }
}
