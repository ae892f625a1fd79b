using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>Below a control: lifts it onto a dark sheet and points at it, until the player taps it.</summary>
public sealed class TutorialTargetUI : Node
{
    private const float ShadeAlpha = 0.5f;

    private static Node? panel;

    private Node trans = null!;
    private Node parent = null!;
    private int originId;
    private Layout? layout;
    private Node button = null!;
    private Button[] greyed = [];

    /// <summary>Some control is pointed at, and only a tap on it goes on.</summary>
    public static bool IsShowing => panel.IsAlive();

    public bool isPlay => panel.IsAlive() && Above<Shade>() == panel;

    /// <summary>Off, the sheet is clear and only keeps taps away.</summary>
    public bool IsDark { get; set; } = true;

    /// <summary>The hand shows a long press instead of a tap.</summary>
    public bool WantsHold { get; set; }

    /// <summary>The highlight of a control; it gets one if it has none.</summary>
    public static TutorialTargetUI On(Node control)
        => control.Children.OfType<TutorialTargetUI>().FirstOrDefault() ?? control.Add(new TutorialTargetUI());

    public void PlayTutorial()
    {
        if (IsShowing)
        {
            Faults.Warn("何らかのチュートリアルが起動中です");
            return;
        }

        if (!IsLive)
            return;

        (trans, parent, originId) = (Parent!, Parent!.Parent!, Parent.SiblingIndex);
        layout = parent is Layout { IsOn: true } arranging ? arranging : null;
        layout?.IsOn = false;
        var canvas = FindCanvas();
        panel = canvas.Add(new Shade(IsDark ? ShadeAlpha : 0));
        World!.Input.Pointer.SpoilClick();

        // The control stands in a copy of its parent's rectangle, so that none of its own measures has to change.
        var stand = parent.Add(new Node { Name = "stand", Pivot = parent.Pivot, FillsParent = true });
        stand.MoveTo(panel);
        stand.Add(trans);
        panel.Add(new TutorialPointer(trans, WantsHold));

        // The control is back in its place before its own action runs.
        button = trans.Find<Button>() ?? trans;
        button.Touch.Clicked = OnTapped + button.Touch.Clicked;
        World.Root.Run(IEWatch());

        // A popup stays bright, so its other buttons have to show by themselves that they take no tap.
        greyed = canvas is PopupBase
            ? [.. canvas.All<Button>().Where(other => other is (GameButton or IconButton) and { IsEnabled: true } && other != button)]
            : [];
        Array.ForEach(greyed, other => other.IsEnabled = false);
    }

    public void EndTutorial()
    {
        if (!isPlay)
            return;

        button.Touch.Clicked -= OnTapped;
        layout?.IsOn = true;
        Array.ForEach(greyed, other => other.IsEnabled = true);

        if (!parent.IsDestroyed)
            parent.Children.Insert(originId, trans);

        panel!.IsActive = false;
        panel.Destroy();
        panel = null;
    }

    private void OnTapped(Pointer pointer) => EndTutorial();

    /// <summary>The popup or the scene that the control belongs to.</summary>
    private Node FindCanvas()
    {
        var canvas = parent;

        while (canvas is not PopupBase && canvas.Parent is { } above && above != World!.Scenes.Stage)
            canvas = above;

        return canvas;
    }

    // A control that has gone can't be tapped, and its sheet would stay for ever. A closed popup runs nothing, so the root watches.
    private IEnumerator IEWatch()
    {
        var sheet = panel!;
        yield return Wait.While(() => panel == sheet && trans.IsLive && parent.IsLive);

        if (panel == sheet)
            EndTutorial();

        sheet.Destroy();
    }

    private sealed class Shade : Panel
    {
        private readonly float darkness;

        public Shade(float darkness)
        {
            this.darkness = darkness;
            (Name, Order, IsRealTime, CatchesTouch) = ("_panel_", int.MaxValue, true, true);
            Tint = Color.Transparent;
            Fill();
        }

        protected override void OnCreated() => this.TintTo(Color.Black * darkness, 0.2f);
    }
}
