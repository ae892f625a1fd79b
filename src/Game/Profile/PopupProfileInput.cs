/*
 * Edits either the name or the message in one form, with isMessage choosing the field, the limit
 * and the saved value to compare with. Each change is cleaned and copied to UserData.now_Name or
 * now_Message. After OK the form closes, and a coroutine on the scene reads that copy, checks it
 * for forbidden words, sends it if it passes, and shows the outcome in a PopupProfileNotification.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Profile;

/// <summary>The form for the player's name or message. A new player's first naming can't be cancelled.</summary>
[Template("Profile_Input")]
[Template(FirstNaming)]
public sealed class PopupProfileInput : ColumnPopup
{
    /// <summary>Opened by this name, the form asks a new player for their name.</summary>
    public const string FirstNaming = "Profile_Input_Tutorial";

    private readonly Label title;
    private readonly InputField inputFieldChange;
    private readonly InputField inputFieldEdit;
    private readonly Label count;
    private readonly GameButton cancel;
    private readonly GameButton decide;
    private bool isMessage;
    private bool isTutorial;

    public PopupProfileInput()
        : base("プロフィール")
    {
        title = AddText(style: TextStyles.Large);
        inputFieldChange = Body.Add(new InputField("なまえ", ProfileRules.LongestName) { Size = new(520, 84) });
        inputFieldEdit = Body.Add(new InputField("ひとこと", ProfileRules.LongestMessage, hasLines: true) { Size = new(520, 116) });
        count = Body.Add(new Label("", TextStyles.Note) { Size = new(500, 32), Align = Corner.Right });
        AddText("ほかの人にも 見えます。本名や 連絡先は 書かないでね。", TextStyles.Caption);
        cancel = Buttons.AddBack("やめる", Close);
        decide = Buttons.Add("OK", ButtonTone.Jade, OnDescision);

        inputFieldChange.Input.Changed = inputFieldEdit.Input.Changed = _ => OnValueChanged();
    }

    /// <summary>
    /// Follows isMessage, so the mode must be set before OpenForm fills the field.
    /// </summary>
    private InputField Field => isMessage ? inputFieldEdit : inputFieldChange;

    public void OpenChangeFrame(bool isTutorial)
    {
        (isMessage, this.isTutorial) = (false, isTutorial);
        OpenForm(isTutorial ? "初めにユーザー名\nを登録して下さい" : "ユーザー名変更", isTutorial ? "" : UserData.user_name);
    }

    public void OpenEditFrame()
    {
        (isMessage, isTutorial) = (true, false);
        OpenForm("メッセージ変更", UserData.user_message);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The name form is the default; a caller who wants the message calls OpenEditFrame
        // afterwards, which switches fields and refills the text.
        OpenChangeFrame(isTutorial: Name == FirstNaming);
    }

    protected override void OnOpened() => Field.Input.Focus();

    protected override void OnClosed() => Destroy();

    /// <summary>
    /// Static, with the mode passed in, because the form destroys itself on closing; the text comes
    /// from UserData for the same reason.
    /// </summary>
    private static IEnumerator IEonClickPopupOpen(bool isMessage, bool isTutorial, Node host)
    {
        var text = isMessage ? UserData.now_Message : UserData.now_Name;
        var isRefused = NGWord.NGWordCheck(text);

        // A refused text is never sent; only the notification follows.
        if (!isRefused)
            yield return isMessage ? StaticAPI.IESetProfileMsg(host, text) : StaticAPI.IESetProfileName(host, text);

        var notification = PopupManager.Show<PopupProfileNotification>().notification;

        if (isRefused && isMessage)
            notification.MessageError();
        else if (isRefused)
            notification.NameError();
        else if (isMessage)
            notification.MessageComp();
        else
            notification.NameComp(isTutorial);
    }

    private void OpenForm(string titleName, string text)
    {
        (inputFieldChange.IsActive, inputFieldEdit.IsActive, cancel.IsActive) = (!isMessage, isMessage, !isTutorial);
        (title.Text, Field.Text) = (titleName, text);
        // Called directly, so the counter, the OK button and the copy in UserData are right for
        // the starting text, even if the player types nothing.
        OnValueChanged();
    }

    private void OnValueChanged()
    {
        // The message wraps in its field, but is one line.
        var text = Field.Text.ReplaceLineEndings("");

        // Written back only when a line break was removed, as "a\nb" becomes "ab". The cleaned
        // text passes this test unchanged, so a repeated call through Changed can't loop.
        if (text != Field.Text)
            Field.Text = text;

        if (isMessage)
            UserData.now_Message = text;
        else
            UserData.now_Name = text;

        count.Text = $"{text.Length}/{Field.Input.MaxLength}文字";
        // OK needs a text that isn't blank and differs from the saved one, so an unchanged name
        // makes no call.
        decide.IsEnabled = !string.IsNullOrWhiteSpace(text) && text != (isMessage ? UserData.user_message : UserData.user_name);
    }

    // The call outlives the form, so the scene runs it.
    private void OnDescision()
    {
        // Taken before closing, so the callback has a host that doesn't depend on the form.
        var scene = SceneInitializeBase.instance!;
        CloseThen(() => scene.RunGuarded(IEonClickPopupOpen(isMessage, isTutorial, scene)));
    }
}
