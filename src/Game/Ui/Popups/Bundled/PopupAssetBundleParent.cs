/*
 * Frames a dialog whose body is loaded from a bundle while the opening motion plays. Loading and
 * opening may end in either order; the later of the two calls OnCreate, which places the body and
 * lets its commands set up the buttons. A tap is passed to the body at the click and again after
 * the close, and the body's okclose or noclose switch decides which of the two sends the message.
 */
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The paper and the buttons around a dialog out of a bundle; see <see cref="PopupManager.OpenAssetBundle"/>.</summary>
[Template("Common_AssetBundle", NeedsSetup = true)]
public sealed class PopupAssetBundleParent : PaperPopup
{
    private const float RoomHeight = 440;

    private readonly Node parent;
    private readonly Sprite waiting;
    private readonly ButtonRow objSingle;
    private readonly ButtonRow objSelectable;
    private readonly GameButton btnSingle;
    private readonly GameButton btnOk;
    private readonly GameButton btnNo;
    private PopupAssetBundle? child;
    private ObjectTemplate? res;
    private bool isLoaded;
    private bool isOpened;
    private bool isClickOk;
    private bool isClickNo;

    public PopupAssetBundleParent()
        : base("お知らせ", height: 700, hasClose: false)
    {
        parent = Paper.Add(new Node { Position = new(0, 48), Size = new(ColumnPopup.BodyWidth, RoomHeight) });
        waiting = Paper.Add(new Sprite(AssetBundleManager.spriteLoadingIcon) { Size = new(140), Fit = Fit.Inside });
        objSingle = AddButtonRow();
        objSelectable = AddButtonRow();
        btnSingle = objSingle.AddBack(TextTable.Get("common_check"), OnTapButtonOk, ButtonTone.Jade);
        btnNo = objSelectable.AddBack(TextTable.Get("common_no"), OnTapButtonNo);
        btnOk = objSelectable.Add(TextTable.Get("common_yes"), ButtonTone.Jade, OnTapButtonOk);
    }

    /// <summary>Shows two buttons, or one.</summary>
    public bool isSelectable
    {
        // Exactly one row shows after this, whichever way it is set; until the first call of a
        // showing both are hidden.
        set => (objSelectable.IsActive, objSingle.IsActive) = (value, !value);
    }

    public string textBtnOk
    {
        // Sets both buttons, so the name fits whichever row the commands end up showing.
        set => btnSingle.Text = btnOk.Text = value;
    }

    public string textBtnNo
    {
        set => btnNo.Text = value;
    }

    public bool isEnbableOut
    {
        set => ClosesOutside = value;
    }

    /// <summary>Takes the body's template, or none if it didn't come. It is placed once the popup has opened.</summary>
    public void OnLoaded(ObjectTemplate? template)
    {
        (res, isLoaded) = (template, true);

        if (isOpened)
            OnCreate();
    }

    public void OnTapButtonOk()
    {
        if (isAnimation)
            return;

        // Sends now only if okclose is false, as true != false. Otherwise the message waits for
        // OnClosed.
        child?.OnButtonMsgOk(isClick: true);
        isClickOk = true;

        if (child is { isOkClose: true })
            Close();
    }

    public void OnTapButtonNo()
    {
        if (isAnimation)
            return;

        child?.OnButtonMsgNo(isClick: true);
        isClickNo = true;

        if (child is { isNoClose: true })
            Close();
    }

    // The paper has its size before the body is known, so a tall body shrinks into it.
    public override void LateUpdate(float seconds) => child?.Scale = new(Math.Min(1, RoomHeight / Math.Max(child.Size.Y, 1)));

    protected override void OnEnabled()
    {
        // The instance is reused, so what the last showing left must be cleared before a new
        // template arrives.
        res = null;
        isOpened = isLoaded = isClickOk = isClickNo = false;
        objSingle.IsActive = objSelectable.IsActive = false;
        waiting.IsActive = true;
        base.OnEnabled();
    }

    protected override void OnOpened()
    {
        isOpened = true;

        if (isLoaded)
            OnCreate();
    }

    protected override void OnClosed()
    {
        // With okclose true, false != true sends the message here; with okclose false it went out
        // at the tap, and this call sends nothing.
        if (isClickOk)
            child?.OnButtonMsgOk(isClick: false);

        if (isClickNo)
            child?.OnButtonMsgNo(isClick: false);

        // The body holds the messages and their arguments, so it goes only after both calls above.
        child?.Release();
        child = null;
    }

    private void OnCreate()
    {
        // Without a body there would be no button to leave by.
        if (res?.Dialog is not { } body)
        {
            Close();
            return;
        }

        res = null;
        waiting.IsActive = false;
        child = parent.Add(new PopupAssetBundle(body) { Alpha = 0 });
        child.FadeTo(1, 0.15f);
        // The commands write to this popup's buttons and may look up a message target in its
        // world. Without this call neither button row would show.
        child.DecodeCommands(this);
    }

    private ButtonRow AddButtonRow() => Paper.Add(new ButtonRow(ColumnPopup.BodyWidth) { Anchor = Corner.Bottom, Position = new(0, 104) });
}
