/*
 * Waits for the selected event to end and then opens a message whose closing leads to the home
 * scene. The wait starts whenever the node is enabled, right after the event is marked as entered.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>Leads home, with a word, when the event ends while the player is in it.</summary>
public sealed class EventWatch : Node
{
    protected override void OnEnabled()
    {
        EventResources.instance?.Enter();
        Run(IEWatch());
    }

    private static IEnumerator IEWatch()
    {
        // The end alone isn't enough: the message also waits for a busy screen, a story or a fade
        // to finish, so that it doesn't break into them.
        yield return Wait.Until(() => EventResources.HasEnded
            && !TapGuard.IsScreenBusy && !StoryManager.isPlaying && SequenceManager.instance is { fadeUI.isPlay: false });

        PopupManager.instance?.OpenSimple(
            "このイベントは 終了しました。\nとった ほうびは プレゼントに とどきます。\n\nホームへ戻ります", "イベント終了", "確認",
            closeAction: () => StaticFunctions.NextScene(SceneName.Home));
    }
}
