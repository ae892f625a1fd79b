/*
 * Writes the result of a profile edit into two labels that the caller owns. A refusal uses both,
 * the upper in red; a success uses the upper one and hides the lower.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Profile;

/// <summary>The texts that answer an edit of the profile.</summary>
public sealed class ProfileNotification(Label popupTextUp, Label popupTextDown)
{
    public void NameError() => Refuse("入力内容をご確認ください。\n<size=22>※ユーザー名は後で変更することができます</size>");

    public void NameComp(bool isTutorial)
        => Confirm($"ユーザー名を\n「{UserData.user_name}" + (isTutorial ? "」に設定しました。" : "」に変更しました。"));

    public void MessageError() => Refuse("入力内容をご確認ください。");

    public void MessageComp() => Confirm("メッセージを変更しました。");

    private void Refuse(string advice)
        => (popupTextUp.Text, popupTextUp.Tint, popupTextDown.Text) = ("不適切な文字が含まれています。", Palette.Red, advice);

    /// <summary>
    /// Marks are off because the text may hold the player's name, whose characters must show as
    /// typed.
    /// </summary>
    private void Confirm(string text) => (popupTextUp.Text, popupTextUp.HasMarks, popupTextDown.IsActive) = (text, false, false);
}
