using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// What every popup has in common: it opens with a motion, is busy until that has ended, and closes in the same way.
/// <see cref="PopupManager"/> shows it and keeps it for the next time. Most popups stand on a <see cref="PaperPopup"/>.
/// A button that answers calls <see cref="CloseThen"/>; whoever opened the popup waits for <see cref="Closed"/>.
/// </summary>
/// <remarks>A scene change drops a popup without closing it: what it sets outside itself, it puts back in OnDisabled.</remarks>
public abstract class PopupBase : Node
{
    private static readonly MotionSheet usualMotion = MotionReader.Read("popup", """
        state Open
          shade.alpha  0:0  0.15:1
          paper.scale  0:0.8  0.17:1.05 outQuad  0.28:1 inOutSine
          paper.alpha  0:0  0.1:1

        state Close
          shade.alpha  0:1  0.16:0
          paper.scale  0:1  0.16:0.9 inQuad
          paper.alpha  0:1  0.06:1  0.16:0
        """);

    private readonly Panel shade;
    private Action? answer;
    private int openings;

    protected PopupBase()
    {
        IsRealTime = true;
        shade = Add(new Panel { Name = "shade", FillsParent = true, CatchesTouch = true });
    }

    public Node rTrans => this;

    /// <summary>A tap beside the popup closes it.</summary>
    public bool ClosesOutside { set => shade.Touch.Clicked = value ? _ => CloseFromOutside() : null; }

    /// <summary>A scene that rests under popups does so under this one; see <see cref="PopupManager.IsHalting"/>.</summary>
    public bool HaltsScene { get; protected init; } = true;

    /// <summary>Busy: the opening or the closing motion plays, and the buttons don't answer.</summary>
    public bool isAnimation
    {
        get;
        private set
        {
            field = value;

            foreach (var child in Children)
                child.IsTouchable = !value || child == shade;
        }
    }

    /// <summary>Ends when this very popup has closed and its answer has acted, whatever other popups do.</summary>
    public Wait Closed
    {
        get
        {
            // The same instance may be shown again before the waiting routine looks.
            var opening = openings;
            return Wait.While(() => IsLive && openings == opening);
        }
    }

    protected MotionPlayer anim { get; private set; } = null!;

    /// <summary>
    /// How the popup comes and goes: a first state, and one called <see cref="stateClose"/>. The usual motion moves
    /// the child called "paper".
    /// </summary>
    protected virtual MotionSheet Motion => usualMotion;

    protected string stateClose { get; init; } = "Close";

    /// <summary>Closes the popup. While it is busy, nothing happens.</summary>
    public virtual void Close()
    {
        if (isAnimation || !IsLive)
            return;

        isAnimation = true;
        anim.Play(stateClose);
        Run(IECloseCheck());
    }

    /// <summary>Closes the popup and acts once it has closed. The first answer counts; a busy popup takes none.</summary>
    public void CloseThen(Action? act)
    {
        if (isAnimation)
            return;

        answer = act;
        Close();

        // An override may have refused to close.
        if (!isAnimation)
            answer = null;
    }

    /// <summary>Colours what lies behind the popup.</summary>
    public virtual void SetFilterColor(Color color) => shade.Tint = color;

    /// <summary>Brings figures up to date that change while the popup is open.</summary>
    public virtual void TextUpdate()
    {
    }

    protected override void OnCreated() => anim = Add(new MotionPlayer(Motion, this));

    protected override void OnEnabled()
    {
        openings++;
        answer = null;
        isAnimation = true;
        Run(IEOpenCheck());
    }

    protected virtual IEnumerator IEOpenCheck()
    {
        yield return null;

        while (anim.Progress < 1)
            yield return null;

        isAnimation = false;
        OnOpened();
    }

    protected virtual IEnumerator IECloseCheck()
    {
        while (anim.Progress < 1)
            yield return null;

        isAnimation = false;
        OnClosed();
        answer?.Invoke();
        answer = null;
        PopupManager.instance?.Close(this);
    }

    /// <summary>Runs once the popup stands still and can be used.</summary>
    protected virtual void OnOpened()
    {
    }

    /// <summary>Runs when the closing motion has ended, before the popup is put away.</summary>
    protected virtual void OnClosed()
    {
    }

    private void CloseFromOutside()
    {
        UiSound.Play(UiSound.Button);
        Close();
    }
}
