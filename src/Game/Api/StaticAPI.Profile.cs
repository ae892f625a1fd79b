/*
 * Changes one value of the player's profile by sending all three: each public method takes its new
 * value and fills the other two from UserData. Those are read when the method is called, so let
 * one change end before the next is made, or the later one sends the old value back.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The player's public profile. The three values are always sent together.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IESetProfileName(Node tgt, string name, Action? endAction = null)
        => SetProfile(tgt, name, UserData.user_message, UserData.home_bg, endAction);

    public static IEnumerator IESetProfileMsg(Node tgt, string message, Action? endAction = null)
        => SetProfile(tgt, UserData.user_name, message, UserData.home_bg, endAction);

    public static IEnumerator IESetProfileHomeBg(Node tgt, int home_bg, Action? endAction = null)
        => SetProfile(tgt, UserData.user_name, UserData.user_message, home_bg, endAction);

    /// <summary>
    /// UserData takes the values over in the reply handler, not before the call is sent.
    /// </summary>
    private static IEnumerator SetProfile(Node tgt, string name, string message, int background, Action? endAction)
        => Strict(tgt, Urls.api_prof_set, new Values { { ProfileKey.Name, name }, { ProfileKey.Message, message }, { ProfileKey.Background, background } }, _ =>
        {
            (UserData.user_name, UserData.user_message, UserData.home_bg) = (name, message, background);
            return true;
        }, Quiet(endAction));
}
