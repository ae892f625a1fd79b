using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The player's public profile. The three values are always sent together.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IESetProfileName(Node tgt, string name, Action? endAction = null) => SetProfile(tgt, endAction, name: name);

    public static IEnumerator IESetProfileMsg(Node tgt, string msg, Action? endAction = null) => SetProfile(tgt, endAction, message: msg);

    public static IEnumerator IESetProfileHomeBg(Node tgt, int bg_num, Action? endAction = null)
        => SetProfile(tgt, endAction, background: bg_num);

    private static IEnumerator SetProfile(Node tgt, Action? endAction, string? name = null, string? message = null, int? background = null)
    {
        if (UserData.user_name.Length == 0)
            UserData.user_name = ProfileRules.DefaultName;

        if (UserData.user_message.Length == 0)
            UserData.user_message = ProfileRules.DefaultMessage;

        var next =
            (Name: name ?? UserData.user_name, Message: message ?? UserData.user_message, Background: background ?? UserData.home_bg);
        var values = new Values
        {
            { ProfileKey.Name, next.Name },
            { ProfileKey.Message, next.Message },
            { ProfileKey.Background, next.Background },
        };

        return Strict(tgt, Urls.api_prof_set, values, _ =>
        {
            (UserData.user_name, UserData.user_message, UserData.home_bg) = next;
            return true;
        }, Quiet(endAction));
    }
}
