/*
 * Makes the unit and skill tables from the sheets and the texts that go with them. Units builds
 * the master rows first, since the guided stage's check and the skins are worked out from them;
 * Skills stands on its own and reads the same unit rows again. Kinds and characters are looked up
 * by id - 1, so their rows must stand in the order of their ids, counted from 1. Most mistakes are
 * noted through the row and the work goes on, but a malformed character and skin throws.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>Units, characters, skins and skills, from content/tables/units.txt.</summary>
public sealed class UnitTables(Sheets sheets, Texts texts)
{
    /// <summary>
    /// The arrays below need one entry for each rarity, and the mission trees need one sheet for
    /// each, so a higher number means adding to all of them.
    /// </summary>
    public const int Rarities = 5;

    /// <summary>
    /// Indexed by rarity - 1: a unit of rarity 4 starts with a score of 10, gains 2 by level and
    /// has a cutin value of 2.
    /// </summary>
    private static readonly int[]
        firstScore = [2, 4, 6, 10, 15],
        scoreByLevel = [1, 1, 2, 2, 3],
        cutins = [0, 0, 1, 2, 2];

    // The tutorial stage is designed for these characters.
    private static readonly (int Unit, int Character)[] guided = [(1, 1), (6, 4), (11, 2), (27, 3)];

    public UnitTable Units()
    {
        var levelTexts = texts.Units();
        // Kept as a list because it is read several times below, and a second pass through Unit
        // would note its faults again.
        var units = sheets.Counted("units").Select(row => Unit(row, levelTexts)).ToList();

        // Unit 6 is row 5 of the sheet and has to be character 4. The lookup goes by position, so
        // it holds only while ids count up from 1.
        foreach (var (unit, character) in guided)
            sheets["units"][unit - 1].Must(units[unit - 1].id_chara == character, $"the guided stage needs character {character} here.");

        return new UnitTable
        {
            listMaster = units,
            listChara = [.. sheets.Counted("characters").Select(row =>
                new UnitTable.Character(row.Int("id"), 1, row.Text("name"), row.Lines("profile", 3), row.Lines("serif", 1)))],
            listSkin = [.. sheets["characters"].Select(row => Skins(row, units))],
            expRaw = [.. Enumerable.Range(1, Rarities).Select(Curves.UnitLevels)],
        };
    }

    public SkillTable Skills()
    {
        var words = texts.Skills();

        // A passive gets one entry for each value in PassivePercents, with levels from 1. The
        // full-width ％ in its text marks where the number goes: for 10 it turns into "10%".
        return new SkillTable
        {
            list =
            [
                // Shown for a unit whose skill nobody knows.
                new SkillTable.Params("Null", 0, "なし", "スキルは ありません。", 0, 0, 0, 0, 0, 0, ""),
                .. sheets["units"].Select(row => Skill(row, words)),
                .. sheets["passives"].SelectMany(row => UnitRules.PassivePercents.Select((percent, i) => new SkillTable.Params(
                    row.Text("key"), i + 1, row.Text("name"), row.Text("text").Replace("％", $"{percent}%"), 0, 0, 0, 0, 0, 0, ""))),
            ],
        };
    }

    private UnitTable.Master Unit(Row row, Dictionary<int, string> levelTexts)
    {
        var (id, rare, kind) = (row.Int("id"), row.Int("rare"), row.Id("kind", "kinds"));
        var (character, skin) = Looks(row);
        // The name comes from the character, the title and its reading from the unit.
        var (name, title, reading) = (sheets["characters"][character - 1].Text("name"), row.Text("title"), row.Text("reading"));
        var kindRow = sheets["kinds"][kind - 1];

        // Noted before the arrays are indexed by rarity: if that lookup then fails, TableSet.Read
        // can report this fault in place of the crash.
        row.Must(rare is >= 1 and <= Rarities, "rarities go from 1 to 5.");
        row.Must(row.Int("bubble") is >= 1 and <= 8, "there are 8 colours of bubbles.");
        row.Must(
            sheets["passives"].Any(passive => passive.Text("key") == $"Passive_{row.Text("passive")}"),
            $"no passive skill {row.Text("passive")}.");

        // A missing text is noted and an empty one used below, so that the remaining rows are
        // still checked.
        if (!levelTexts.TryGetValue(id, out var levelText))
            row.Fault($"content/texts/units.json has nothing about unit {id}.");

        // The title comes first in the name but last in its reading. A title without a reading of
        // its own is turned into hiragana, which helps only where it is in kana. Rarities 4 and 5
        // get gacha voice 20, the others 0. Kind 1 has a second effect, and kinds above 4 have
        // effects for breaking and changing; the rest get empty names.
        return new UnitTable.Master(
            id, character, $"{title} {name}", $"{Hiragana(name)} {(reading.Length > 0 ? reading : Hiragana(title))}",
            rare, row.Int("bubble"), firstScore[rare - 1], scoreByLevel[rare - 1],
            kindRow.Text("key"), id, $"Passive_{row.Text("passive")}", rare, $"rare_{rare}",
            skin, skin, id_voice_gacha: rare > 3 ? 20 : 0, levelText ?? "",
            effect_name: Effect(kindRow.Text("main")),
            effect_sub_name: kind == 1 ? Effect("Ballkira") : "",
            effect_bubble_change_name: kindRow.Text("change") is { Length: > 0 } change ? Effect($"Ballchange_{change}") : "",
            effect_break_name: kind > 4 ? Effect("tolvask_a") : "",
            effect_change_name: kind > 4 ? Effect("change_b") : "",
            cutins[rare - 1]);
    }

    private UnitTable.SkinGroup Skins(Row character, List<UnitTable.Master> units)
    {
        var id = character.Int("id");
        UnitTable.Skin[] skins =
        [
            .. units.Where(unit => unit.id_chara == id).OrderBy(unit => unit.id_skin)
                .Select(unit => new UnitTable.Skin(id, unit.id_skin, unit.rare, sheets["units"][unit.id_unit - 1].Text("title"))),
        ];

        // The skins are sorted, so this looks at the lowest: 1 and 2 pass, 2 and 3 don't, and
        // neither does a character without units.
        character.Must(skins is [{ id_skin: 1 }, ..], "nobody wears this character's skin 1, which stands in for all missing pictures.");
        return new UnitTable.SkinGroup(skins);
    }

    /// <summary>
    /// A unit's skill has the unit's own id, which is also its key in the skill texts.
    /// </summary>
    private SkillTable.Params Skill(Row row, Dictionary<int, SkillWords> words)
    {
        var (id, rare, kind) = (row.Int("id"), row.Int("rare"), row.Int("kind"));
        var (from, to) = Strength(kind, rare);
        var kindRow = sheets["kinds"][kind - 1];

        // Equal numbers are refused too.
        row.Must(kindRow.Int("gauge1") > kindRow.Int("gaugeM"), "a higher skill level must need fewer bubbles.");

        // After {0} and {1} are taken out, any brace left is a fault, so {2} is refused and so is
        // {0:N0}.
        if (!words.TryGetValue(id, out var said))
            row.Fault($"content/texts/skills.json has nothing about skill {id}.");
        else if (said.Text.Replace("{0}", "").Replace("{1}", "").Contains('{'))
            row.Fault($"the text of skill {id} asks for more than two numbers.");

        // Only kind 1 fills the second pair of numbers, with half of the first: rarity 3 has 300
        // to 1200, and 150 to 600 beside it.
        return new SkillTable.Params(
            kindRow.Text("key"), id, said?.Name ?? "", said?.Text ?? "", kindRow.Int("gauge1"), kindRow.Int("gaugeM"),
            from, to, kind == 1 ? from / 2 : 0, kind == 1 ? to / 2 : 0, "");
    }

    /// <summary>A skill's number at skill level 1 and at the highest, by its kind and the unit's rarity.</summary>
    private static (int From, int To) Strength(int kind, int rare) => kind switch
    {
        1 => (100 * rare, 400 * rare),
        2 or 10 => (0, 0),
        3 => (2 + (rare / 2), 4 + (rare / 2)),
        4 => (5 + (2 * rare), 15 + (2 * rare)),
        7 => (3 + rare, 13 + rare),
        9 => rare > 2 ? (2, 2) : (1, 1),
        16 => rare > 3 ? (2, 2) : (1, 1),
        < 9 => (6 + (2 * rare), 26 + (2 * rare)),
        _ => rare > 3 ? (3, 7) : (2, 6),
    };

    /// <summary>"5.2" is character 5 in skin 2.</summary>
    private static (int Character, int Skin) Looks(Row row)
    {
        // "5" and "5.2.1" both throw, since no unit can be built without a character. Only the
        // character is looked up here; the skin's number is taken as it is.
        var parts = row.Text("character.skin").Split('.');
        return parts is [var character, var skin] && int.TryParse(character, out var who) && int.TryParse(skin, out var look)
            ? (row.Known(who, "characters"), look)
            : throw new FaultException(row.Place("a character and a skin look like 5.2."));
    }

    /// <summary>
    /// An empty part stays empty instead of becoming a bare prefix that names no effect.
    /// </summary>
    private static string Effect(string part) => part.Length > 0 ? $"eff_skill_{part}" : "";

    /// <summary>
    /// Katakana stand 0x60 above the same hiragana in Unicode: ア (30A2) becomes あ (3042). Other
    /// signs stay, among them kanji and the long mark ー.
    /// </summary>
    private static string Hiragana(string text)
        => string.Concat(text.Select(sign => sign is >= 'ァ' and <= 'ヶ' ? (char)(sign - 0x60) : sign));
}
