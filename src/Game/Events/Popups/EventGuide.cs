/*
 * Holds the texts that explain each kind of event, one record to a page. The figures in them, such
 * as 1.05 after four clears, are plain text, so a change to the rules has to be made here as well.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Events;

/// <summary>One page of how an event is played.</summary>
public sealed record EventGuide(string Icon, string Heading, string Text)
{
    /// <summary>
    /// Gives at least one page for any type, through the default case. The event cards rely on
    /// this, as they show the first page's text.
    /// </summary>
    public static EventGuide[] For(EventType type) => type switch
    {
        EventType.MiniMap =>
        [
            new("icon_star", "ぐるっと 1周", "8つの ステージを 順に クリアして\n縁日を ひとまわり しよう。"),
            new("icon_present", "まわるほど ほうび", "1周すると 1番から もう一度。\n周の 数に あわせて\nほうびが プレゼントに とどきます。"),
            new("icon_book", "お話の つづき", "8番に ふきだしが 出ている 周は\nクリアすると お話が 読めます。"),
        ],
        EventType.DropExchange =>
        [
            new("icon_event", "おとしものを さがそう", "ステージで おとしものを ひろって\n交換所で ほうびに かえよう。"),
            new("icon_star", "むずかしいほど 見つかる", "「難問」と「鬼ムズ」は\n手玉や 時間が へるかわりに\nおとしものが ふえます。"),
            new("icon_unit", "得意な 仲間", "得意な 仲間を お供に すると\nおとしものの 数が ふえます。"),
        ],
        EventType.ClearLoop =>
        [
            new("icon_event", "走って 点を ためよう", "毎回 ちがう ステージを クリアして\nたまった 点で ほうびを もらおう。"),
            new("icon_star", "連続クリアで 倍率アップ", "4回で 1.05倍、7回で 1.1倍、10回で 1.2倍。\n失敗すると 0回に もどりますが\nたまった 点は へりません。"),
            new("icon_unit", "得意な 仲間", "得意な 仲間を お供に すると\n倍率が さらに 上がります。"),
        ],
        _ => [new("icon_contest", "点を きそおう", "ステージで とった 点の 合計で\nみんなと 順位を きそおう。")],
    };
}
