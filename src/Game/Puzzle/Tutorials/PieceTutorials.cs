using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Tutorials;

/// <summary>Explains each kind of piece when it first lies on a board.</summary>
public static class PieceTutorials
{
    /// <summary>Shows the board's new pages one after the other, and lets the server remember each. None if nothing is new.</summary>
    public static Routine? Play(Node scene, PazzleArray board)
    {
        var pages = board.GetTutorialGimmickIds(
            kind => TutorialTableManager.instance?.GetGimmickToPuzzleId((int)kind)?.id,
            id => id < 1 || Tutorial.GetFlag(Tutorial.PazzleID.Gimmick, id));

        return pages.Count > 0 ? scene.RunGuarded(IEShow(scene, pages.Order())) : null;
    }

    private static IEnumerator IEShow(Node scene, IEnumerable<int> pages)
    {
        foreach (var id in pages)
        {
            if (!Tutorial.OpenPopup(id))
                continue;

            yield return Wait.While(() => PopupManager.instance?.IsOpen() == true);
            yield return Tutorial.UpdateFlag(scene, Tutorial.PazzleID.Gimmick, id);
        }
    }
}
