/*
 * Runs the claiming of mission steps on a scrolling strip. The popup owns the UnitMission data,
 * and MissionScroll draws from it. OnNextMission marks the current step as claimed at once, and
 * then IEAdvance plays the motion and redraws through Setup. Tapping a step just centres it, while
 * the arrows scroll for as long as they are held. Claiming and centring share one job, and while
 * it runs, further taps, pushes and claims are ignored.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The older form of a unit's missions: a strip of steps that are claimed one by one. The server hears nothing of it.</summary>
[Template("Unit_Mission")]
public sealed class PopupUnitMission : ColumnPopup
{
    private const float MoveTime = 0.5f;
    private const float CentreTime = 0.2f;
    private const float HeldSpeed = 600;
    private const int FramesATick = 16;

    private readonly MissionScroll scroll;
    private readonly Label labelUnitName;
    private readonly Label labelUnitLevel;
    private readonly Label labelMission;
    private readonly IconButton btnLeft;
    private readonly IconButton btnRight;
    private readonly GameButton btnGet;
    private Routine? job;
    private int soundFrame;

    public PopupUnitMission()
        : base("ミッション")
    {
        UnitMissionResources.Load();
        // Has to come before the MissionScroll is built, which takes its width and its items from
        // the row count.
        mission.InitMissions();
        labelUnitName = AddText(style: TextStyles.Large);
        labelUnitLevel = AddText(style: TextStyles.Number);
        scroll = new MissionScroll(mission, OnSelectMissionItem) { Changed = _ => OnScroll() };
        Body.Add(new Sprite("panel_violet") { Size = new(BodyWidth, 440), Children = [scroll] });
        // The button's own sound is off because Push plays one at intervals while the arrow is
        // held.
        btnLeft = new IconButton("arrow_left")
        {
            Name = "previous",
            Sound = null,
            Children = [new PushingEventHandrer { onPushing = OnLeft }],
        };
        btnRight = new IconButton("arrow_right")
        {
            Name = "next",
            Sound = null,
            Children = [new PushingEventHandrer { onPushing = OnRight }],
        };
        labelMission = new Label("", TextStyles.Reading) { Size = new(440, 40) };
        Body.Add(new Row { Spacing = 8, Children = [btnLeft, labelMission, btnRight] });
        Buttons.AddBack("閉じる", Close);
        btnGet = Buttons.Add("うけとる", ButtonTone.Red, OnNextMission);
    }

    public UnitMission mission { get; } = new();

    private bool IsMoving => job is { IsRunning: true };

    public void OnLeft() => Push(btnLeft, -1);

    public void OnRight() => Push(btnRight, 1);

    public void OnScroll()
        => (btnLeft.IsEnabled, btnRight.IsEnabled) = (scroll.HorizontalPosition > 0.001f, scroll.HorizontalPosition < 0.999f);

    public void OnSelectMissionItem(UnitMissionScrollItem item)
    {
        if (!IsMoving)
            job = Run(IECentre(item.listId));
    }

    /// <summary>Claims the current step.</summary>
    public void OnNextMission()
    {
        if (IsMoving || mission.isAllClear)
            return;

        // From here on currentId names the next step, and IEAdvance counts on that.
        mission.SetData(mission.currentId, UnitMission.Keys.GetPrice, 1);
        job = Run(IEAdvance());
    }

    protected override void OnEnabled()
    {
        var unit = OlderScreens.Unit;

        base.OnEnabled();
        (labelUnitName.Text, labelUnitLevel.Text) = (unit.getUnitName(), $"Lv: {unit.getUnitLevel()}");
        Run(scroll.rtSD.Show(unit.getUnitCharacterID(), unit.getSelectUnitSDImageNumber()));

        // The popup may have been closed in the middle of a claim.
        scroll.StopMotions();
        (scroll.IsEnabled, scroll.imgCurrentPrice.Scale) = (true, Vector2.One);
        Setup();
        // After the last claim currentId is one past the end, but GetCenterOffset clamps to 1, so
        // the strip opens at its right end.
        scroll.HorizontalPosition = scroll.GetCenterOffset(mission.currentId);
        OnScroll();
    }

    private void Setup()
    {
        scroll.Setup();
        labelMission.Text = mission.isAllClear ? "ミッション達成おめでとう！" : "ミッションの達成条件が表示されます。";
        btnGet.IsEnabled = !mission.isAllClear;
    }

    private void Push(Button button, int side)
    {
        if (!button.IsEnabled || IsMoving)
            return;

        // The position is a share from 0 to 1, so the speed is divided by the content's width: 600
        // / 2080 is about 0.29 for each unit of GameTime.Step.
        scroll.HorizontalPosition += side * GameTime.Step * HeldSpeed / scroll.Content.Size.X;

        // The first push sounds at once, as the counter starts at 0. It is then set to 16, so 15
        // calls stay silent and the 16th sounds again. Both arrows use the same counter.
        if (soundFrame-- > 1)
            return;

        soundFrame = FramesATick;
        SoundManager.PlaySe(SE_PACK00.Cue.ST_SELECT);
    }

    /// <summary>The strip owns all motions, so that they can be ended together.</summary>
    private Tween Glide(float from, float to, Action<float> set, float seconds = MoveTime, Easing? ease = null)
        => scroll.Change(seconds, share => set(MathHelper.Lerp(from, to, share)), ease);

    private Tween ScrollTo(int row, float seconds)
    {
        // The strip is disabled during the glide, and whoever waits for it must enable it again,
        // as IECentre and IEAdvance do.
        scroll.IsEnabled = false;
        return Glide(scroll.HorizontalPosition, scroll.GetCenterOffset(row), offset => scroll.HorizontalPosition = offset, seconds);
    }

    private void Walk(Node node, int row)
        => Glide(node.Position.X, MissionScroll.XOf(row), x => node.Position = node.Position with { X = x });

    private void SetScaleCurrentIcon(float scale) => scroll.imgCurrentPrice.Scale = new(Math.Max(scale, 0));

    private IEnumerator IECentre(int row)
    {
        yield return ScrollTo(row, CentreTime);
        scroll.IsEnabled = true;
    }

    private IEnumerator IEAdvance()
    {
        // The claim is already stored: after step 3 is claimed, currentId is 4, so the marker
        // walks to row 4 and the figure to row 3. After the last claim there is no next row, and
        // Math.Min keeps the marker on the final one.
        Walk(scroll.rtCurrentMission, Math.Min(mission.currentId, mission.Count - 1));
        Walk(scroll.rtSD, mission.currentId - 1);
        Glide(1, 0, SetScaleCurrentIcon, ease: Ease.InBack);
        scroll.rtSD.Figure?.Play("hop");
        SoundManager.PlaySe(SE_PACK00.Cue.ST_NAGE);
        // Waiting for the scroll alone is enough, because the walks and the shrinking icon take
        // the same MoveTime.
        yield return ScrollTo(mission.currentId, MoveTime);

        // Swaps the prize picture while the icon is shrunk to nothing, so the change isn't seen;
        // the icon then grows back with the new prize. When all is claimed, the marker is hidden
        // instead.
        Setup();
        SoundManager.PlaySe(SE_PACK00.Cue.ST_SELECT);

        if (mission.isAllClear)
            SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP);
        else
            yield return Glide(0, 1, SetScaleCurrentIcon, ease: Ease.OutBack);

        scroll.IsEnabled = true;
    }
}
