using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The tutorial's steps at home: entering a name, the way to the gacha, and the closing story.</summary>
public static class HomeTutorial
{
    private const string ProfileInput = "Profile_Input_Tutorial";

    public static IEnumerator IETutorial(SceneInitializeMypage home)
    {
        if (!Tutorial.GetFlag(Tutorial.MainID.CreateUser))
            return AskForName(home);

        return Tutorial.GetFlag(Tutorial.MainID.Gacha) ? home.Guard(Finish(home)) : LeadToGacha(home);
    }

    private static IEnumerator AskForName(Node home)
    {
        PopupManager.instance?.Open(ProfileInput);
        yield return null;
        yield return Wait.While(() => TapGuard.IsScreenBusy);
        yield return home.Guard(Tutorial.UpdateFlag(home));
        yield return Wait.While(() => TapGuard.IsScreenBusy);

        StaticFunctions.SetEventType(0);
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Quest);
    }

    private static IEnumerator LeadToGacha(SceneInitializeMypage home)
    {
        Tutorial.SetTutorialUI(home.Find<FotterUI>()!.Find<TutorialTargetUI>());
        yield return home.Guard(Talk(home.tutorialBG, 4, 1));
        Tutorial.PlayTutorialUI();
    }

    private static IEnumerator Finish(SceneInitializeMypage home)
    {
        yield return Talk(home.tutorialBG, 1, 2);
        yield return Tutorial.UpdateFlag(home);
        StaticFunctions.LockBGM();
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Home);
    }

    private static IEnumerator Talk(Node backdrop, int scenario, int story)
    {
        backdrop.IsActive = true;
        yield return Tutorial.IETalk(scenario, story);
        yield return backdrop.FadeTo(0, 0.25f);
        backdrop.IsActive = false;
    }
}
