using System.Collections;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>What tutorials show: a talk over the screen, pages with pictures, and a pointer on one control.</summary>
public static partial class Tutorial
{
    private static TutorialTargetUI? targetUI;

    /// <summary>Remembers the control that <see cref="PlayTutorialUI"/> points at.</summary>
    public static void SetTutorialUI(TutorialTargetUI? target) => targetUI = target;

    public static void PlayTutorialUI() => targetUI.OrNone()?.PlayTutorial();

    public static bool IsPlayTutorialUI() => targetUI.OrNone() is { isPlay: true };

    /// <summary>Points at a control; the wait ends when the player has tapped it.</summary>
    public static Wait PointAt(Node control)
    {
        SetTutorialUI(TutorialTargetUI.On(control));
        PlayTutorialUI();
        return Wait.While(IsPlayTutorialUI);
    }

    /// <summary>Points at the way on from a popup or a result. The rest takes no tap, but stays bright enough to be read.</summary>
    public static void PointWithin(Node control)
    {
        var target = TutorialTargetUI.On(control);
        target.IsDark = false;
        target.PlayTutorial();
    }

    /// <summary>Opens the pages of a key. False, with nothing opened and nothing called, if the table has none.</summary>
    public static bool OpenPopup(string key, Action? endAction = null)
    {
        if (TutorialTableManager.instance?.GetData(key) is null)
            return false;

        PopupManager.Show<PopupTutorial>().Setup(key, endAction);
        return true;
    }

    /// <summary>Opens the page about a board piece. False, with nothing opened and nothing called, if the table has none.</summary>
    public static bool OpenPopup(int gimmick, Action? endAction = null)
    {
        if (TutorialTableManager.instance?.GetGimmick(gimmick) is not { } page)
            return false;

        PopupManager.Show<PopupTutorial>().Setup(page, endAction);
        return true;
    }

    /// <summary>Plays a tutorial story over the screen, to its end.</summary>
    public static IEnumerator IETalk(int scenario, int story)
    {
        // A scene starts its tutorial while the loading view still covers it.
        yield return Wait.While(() => StoryManager.isPlaying || SequenceManager.instance is { isLoading: true });
        StoryManager.Play(StoryType.Tutorial, scenario, story, isAdditiveToScene: true, isSimple: true);
        yield return Wait.While(() => StoryManager.isPlaying);
    }

    /// <summary>Shows the pages of a key, and ends when no popup is open any more.</summary>
    public static IEnumerator IEPages(string key)
    {
        OpenPopup(key);
        yield return WhilePopupIsOpen();
    }

    /// <summary>
    /// Explains a menu if the player hasn't seen it yet, with its story and its pages, and tells the server.
    /// Otherwise it ends at once: <c>Run(Tutorial.IEFirstVisit(Tutorial.MenuID.Shop));</c>
    /// </summary>
    public static IEnumerator IEFirstVisit(MenuID menu)
    {
        if (GetFlag(menu) || SequenceManager.instance is not { } sequence)
            yield break;

        var (talk, pages) = GuidanceOf(menu);
        yield return Wait.While(() => sequence.isLoading);

        if (talk is var (scenario, story))
            yield return IETalk(scenario, story);

        yield return WhilePopupIsOpen();

        if (pages is not null)
            yield return IEPages(pages);

        // The report goes on even if the player leaves the menu at once.
        sequence.Run(UpdateFlag(sequence, menu));
    }

    private static Wait WhilePopupIsOpen() => Wait.While(() => PopupManager.instance?.IsOpen() == true);

    private static ((int Scenario, int Story)? Talk, string? Pages) GuidanceOf(MenuID menu) => menu switch
    {
        MenuID.UnitTop => ((5, 1), null),
        MenuID.UnitReinforce => ((5, 2), "unit_reinforce"),
        MenuID.UnitChangeItem => ((5, 3), "unit_exchange"),
        MenuID.MissionTree => ((5, 4), null),
        MenuID.Shop => ((6, 1), null),
        MenuID.Library => ((7, 1), null),
        MenuID.Hanafuda => ((7, 2), "hanafuda"),
        MenuID.Gacha => ((8, 1), null),
        MenuID.Gokuraku => ((9, 1), "gokuraku"),
        MenuID.GoldFishTop => ((10, 1), "goldfish"),
        MenuID.GoldFishContest => ((10, 2), null),
        MenuID.StageBarrier => (null, "stage_barrier"),
        _ => (null, null),
    };
}
