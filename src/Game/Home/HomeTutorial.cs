using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The tutorial's steps at home: entering a name, the way to the gacha, and the closing story.</summary>
public static class HomeTutorial
{
    private const string ProfileInput = "Profile_Input_Tutorial";

    /// <summary>Points at the gacha's tab.</summary>
    public static Action<Node>? PointAtGacha { get; set; }

    public static IEnumerator IETutorial(Node page)
    {
        if (!Tutorial.GetFlag(Tutorial.MainID.CreateUser))
            return AskForName(page);

        return Tutorial.GetFlag(Tutorial.MainID.Gacha) ? Finish(page) : LeadToGacha(page);
    }

    private static IEnumerator AskForName(Node page)
    {
        PopupManager.instance?.Open(ProfileInput);
        yield return null;
        yield return Wait.While(() => TapGuard.IsScreenBusy);
        yield return Tutorial.UpdateFlag(page);
        yield return Wait.While(() => TapGuard.IsScreenBusy);

        StaticFunctions.SetEventType(0);
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Quest);
    }

    private static IEnumerator LeadToGacha(Node page)
    {
        yield return Tutorial.IETalk(4, 1);
        PointAtGacha?.Invoke(page);
    }

    private static IEnumerator Finish(Node page)
    {
        yield return Tutorial.IETalk(1, 2);
        yield return Tutorial.UpdateFlag(page);
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Home);
    }
}
