/*
 * Builds the keys of the texts that characters need; nothing is looked up here. Only the home page
 * follows the characters passed in, while the other places use the fixed ids and counts below.
 */
namespace Vivevu.Content.Tables;

/// <summary>Checks that each character has a text for every place where the game lets it speak.</summary>
public static class TalkCheck
{
    /// <summary>
    /// Each part goes between id and place: 7 and "noon" give 7_noon_mypage_talk.
    /// </summary>
    private static readonly string[] atHome = ["morning", "noon", "night", "1", "2", "3", "4", "5", "present", "info", "staminamax"];
    /// <summary>
    /// Added to the home parts only for ids in rareCharacters, which makes 14 keys instead of 11.
    /// </summary>
    private static readonly string[] ofRareUnits = ["rare1", "rare2", "rare3"];
    private static readonly string[] atThePot = ["morning", "noon", "night", "latenight", "1", "2", "3", "4"];
    private static readonly int[] hosts = [7, 13, 14], tapped = [7, 13, 14, 26];
    /// <summary>
    /// Both orders are listed, so one entry yields eight keys, four for each speaker.
    /// </summary>
    private static readonly (int One, int Other)[] pairs = [(13, 26), (13, 14)];

    public static IEnumerable<string> Keys(IEnumerable<int> characters, IReadOnlySet<int> rareCharacters) =>
    [
        .. characters.SelectMany(
            id => atHome.Concat(rareCharacters.Contains(id) ? ofRareUnits : []).Select(part => $"{id}_{part}_mypage_talk")),
        .. hosts.SelectMany(id => atThePot.Select(part => $"{id}_{part}_gokuraku_talk")),
        .. tapped.Select(id => $"{id}_tap_gokuraku_talk"),
        .. pairs.SelectMany(pair => Count(1, 4).SelectMany(n => new[]
        {
            $"{pair.One}_{pair.Other}_{n}_gokuraku_talk", $"{pair.Other}_{pair.One}_{n}_gokuraku_talk",
        })),
        .. ((string[])["finish", "waiting", "null", "expand"]).SelectMany(state => new[] { $"{state}_0_talk", $"{state}_1_talk" }),
        .. Count(0, 7).Select(n => $"gold_fish_chara_talk_{n}"),
        .. Count(1, 16).Select(n => $"goldfish_sinan_{n}"),
        .. Count(0, 13).Select(n => $"gold_fish_contest_vivevu_msg_{n}"),
        .. Count(0, 2).Select(n => $"hanafuda_visit_talk_{n}"),
    ];

    /// <summary>
    /// Both ends are included: Count(0, 7) gives eight numbers.
    /// </summary>
    private static IEnumerable<int> Count(int from, int to) => Enumerable.Range(from, to - from + 1);
}
