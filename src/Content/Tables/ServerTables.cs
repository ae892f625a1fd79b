/*
 * Builds the server's tables, keyed by file name, from the sheets, the unit table, the texts and
 * the pages. All is the entry: it passes the rows of each list to a method that makes an object
 * whose property names become the columns. On the way, ids are looked up in the lists they point
 * to, and mistakes are recorded in the sheets through row.Must and row.Known while the object is
 * still built. Drops and exchange offers come from DropTables and EventTables instead of being
 * read here. The result is complete only if sheets.Faults stays empty.
 */
using System.Text.RegularExpressions;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>What only the server reads. The columns are those of its row records.</summary>
public sealed partial class ServerTables(Project project, Sheets sheets, Texts texts)
{
    /// <summary>
    /// The places for bonus units and for items in an event's row; shorter lists are filled up to
    /// it with zeros.
    /// </summary>
    private const int EventPlaces = 5;

    /// <summary>
    /// The position is the number written for a tab, daily 0 to time 3, so reordering changes
    /// existing missions.
    /// </summary>
    private static readonly string[] tabs = ["daily", "weekly", "unique", "time"];
    /// <summary>
    /// The position is the number written to opened_by; the blank at 0 stands for no condition.
    /// </summary>
    private static readonly string[] openedBy = ["", "rank", "stage", "mission"];

    /// <summary>The tables by the names of their files.</summary>
    public IReadOnlyDictionary<string, object> All(UnitTable units) => new Dictionary<string, object>
    {
        ["recipes"] = sheets["recipes"].Select(Recipe).ToArray(),
        ["gachas"] = sheets["gachas"].Select(row => Gacha(row, units)).ToArray(),
        ["drops"] = new DropTables(sheets).All().ToArray(),
        ["missions"] = Missions(),
        ["login_bonuses"] = sheets["logins"].Select(Login).ToArray(),
        ["start"] = sheets["start"].Select(row => Wire(row.Reward("reward"))).ToArray(),
        ["coin_packs"] = sheets["packs"].Select(CoinPack).ToArray(),
        ["card_sets"] = sheets["sets"].Select(CardSet).ToArray(),
        ["events"] = sheets["events"].Select(Event).ToArray(),
        ["drop_exchange"] = new EventTables(sheets).Exchanges().list.Select(Offer).ToArray(),
        ["players"] = sheets["players"].Select(Player).ToArray(),
        ["notices"] = sheets["notices"].Select(Notice).ToArray(),
    };

    private static object Wire(Reward reward) => new { item_type = reward.Category, item_id = reward.Id, item_num = reward.Count };

    private static object CoinPack(Row row) => new { name = row.Text("name"), price = row.Int("price"), param = row.Int("coins") };

    /// <summary>
    /// Takes rows of the finished exchange table, not of the sheet, so the ids are already numbered
    /// within their event. The amounts have five places, with 0 for a cost that isn't asked.
    /// </summary>
    private static object Offer(EventDropExchangeTable.Param row) => new
    {
        ivent_id = row.event_id, row.id, item_type = row.category, row.item_id, exchange_rest = row.limit,
        amounts = new[] { row.num1, row.num2, row.num3, row.num4, row.num5 },
    };

    private object Recipe(Row row)
    {
        var (reward, materials, open) = (row.Reward("reward"), ItemTables.Materials(row), row.Words("open"));
        // "stage 12" gives 12; a word alone gives 0.
        var value = open.Length > 1 ? int.Parse(open[1]) : 0;

        row.Must(open[0] != "stage" || value <= sheets.LastStage, $"no stage {value}.");
        // Looks in the written missions only, so a recipe can't be opened by a mission that Steps
        // makes.
        row.Must(open[0] != "mission" || sheets.Has("missions", value), $"no mission {value}.");

        // IndexOf gives -1 for a word that openedBy doesn't hold, and Max turns that into 0, no
        // condition.
        return new
        {
            id = row.Int("id"), item_type = reward.Category, item_id = reward.Id,
            material_ids = materials.Select(material => material.Id), material_counts = materials.Select(material => material.Value),
            opened_by = Math.Max(0, Array.IndexOf(openedBy, open[0])), opened_at = value, seconds = ItemTables.MixSeconds,
        };
    }

    private object Gacha(Row row, UnitTable units)
    {
        var id = row.Int("gacha");
        // A gacha names its odds, and several gachas may share them. The two rows are told apart
        // by their slot.
        Row[] odds = [.. sheets["odds"].Where(odds => odds.Text("name") == row.Text("odds"))];
        row.Must(odds.Length == 2, $"the odds {row.Text("odds")} have no rows \"one\" and \"sure\".");
        // The whole list of extra gifts goes to each gacha, and its weights are read as percent,
        // so they must add up to exactly 100.
        row.Must(sheets["extra"].Sum(extra => extra.Int("weight")) == 100, "the chances of the extra gifts don't add up to 100 %.");

        // A dictionary rather than an anonymous type, because the odds are added below under slot
        // names that come from the list.
        var gacha = new Dictionary<string, object>
        {
            ["gacha_id"] = id, ["category_id"] = row.Int("category"), ["title"] = row.Text("title"), ["need_prime"] = row.Int("need_prime"),
            ["need_value"] = row.Int("price"), ["need_value10"] = row.Int("price10"), ["guided"] = row.Flag("guided"),
            ["bundle_page"] = $"gacha_page_{id:D4}", ["bundle_banner"] = $"gacha_banner_{id:D4}", ["time_start"] = 0, ["time_end"] = 0,
            ["extra"] = sheets["extra"].Select(extra => DropTables.Drop(extra.Reward("reward"), extra.Int("weight"))).ToArray(),
        };

        foreach (var slot in odds)
            gacha[slot.Text("slot")] = Odds(slot, units);

        return gacha;
    }

    /// <summary>The chance of each unit in percent: by its rarity, or its own.</summary>
    private static object Odds(Row row, UnitTable units)
    {
        // Rarities with a chance of 0 are left out and count as 0 in the sum below.
        var rates = Enumerable.Range(1, UnitTables.Rarities).Where(rare => row.Number($"r{rare}") > 0)
            .ToDictionary(rare => rare, rare => row.Number($"r{rare}"));
        var pick = row.Shares("pick").ToDictionary(share => row.Known(share.Id, "units"), share => share.Percent);
        // A rate belongs to each unit of its rarity, not to the rarity as a whole, and a unit's
        // own chance replaces it. With 20 units of rarity 1 at 4 % and one of them picked at 24 %,
        // the sum is 19 * 4 + 24 = 100. Adding a unit to the game therefore changes the sum.
        var sum = units.listMaster.Sum(unit => pick.TryGetValue(unit.id_unit, out var own) ? own : rates.GetValueOrDefault(unit.rare));

        // The chances are doubles, whose sum can miss 100 by a rounding error, so a tiny
        // difference is allowed.
        row.Must(Math.Abs(sum - 100) < 1e-9, $"the chances add up to {sum} %.");
        return new { rates, pick };
    }

    private object[] Missions()
    {
        var written = sheets["missions"].Select(row =>
            (Id: row.Int("id"), Row: Mission(row, row.Int("id"), row.Text("tab"), row.Int("goal"), row.Int("target"))));
        var steps = sheets["steps"].SelectMany(Steps);

        // The id travels beside each finished row because the row is a plain object here and can't
        // be sorted by its id.
        return [.. written.Concat(steps).OrderBy(mission => mission.Id).Select(mission => mission.Row)];
    }

    /// <summary>A mission for every so many stages. Its goal is the stage, or else the number of the step, such as a chapter's.</summary>
    private IEnumerable<(int Id, object Row)> Steps(Row row)
    {
        var every = row.Int("every");

        // The division drops the rest: with 100 stages and one mission every 30, there are three
        // steps, at 30, 60 and 90. It needs an interval above 0.
        for (var step = 1; step <= sheets.LastStage / every; step++)
        {
            var stage = step * every;
            // With base 1000 and every 20, step 2 is stage 40 and gets id 1400; its goal is 40 for
            // ReachStage and 2 otherwise. The id depends on the stage alone, so new chapters leave
            // the earlier ids as they are. Bases with different last digits can't meet.
            var (id, goal) = (row.Int("base") + (10 * stage), (MissionGoal)row.Int("type") == MissionGoal.ReachStage ? stage : step);
            yield return (id, Mission(row, id, "unique", goal, target: 0));
        }
    }

    /// <summary>
    /// Serves written missions and steps alike, so both pass the same checks.
    /// </summary>
    private object Mission(Row row, int id, string tab, int goal, int target)
    {
        var (type, reward) = (row.Int("type"), row.Reward("reward"));
        row.Must(tabs.Contains(tab), $"no tab {tab}.");
        // The number is filled up to three digits: type 7 needs the text mission_type_007.
        row.Must(texts.Has($"mission_type_{type:D3}"), $"no text mission_type_{type:D3}.");

        // For these two goals the target is a recipe. Known lets 0 pass, which is what steps hand
        // over.
        if ((MissionGoal)type is MissionGoal.StartMix or MissionGoal.CollectMix)
            row.Known(target, "recipes");

        return new
        {
            tab = Array.IndexOf(tabs, tab), id, mission_type = type, mission_table_id = target, mission_value = goal,
            item_type = reward.Category, item_id = reward.Id, item_num = reward.Count, paid = row.Flag("paid"),
        };
    }

    private static object Login(Row row) => new
    {
        kind = row.Text("kind"), title = row.Text("title"), info = row.Text("info"), every = row.Int("every"), paid = row.Flag("paid"),
        list = row.Text("days").Split(',', StringSplitOptions.TrimEntries).Select(day =>
        {
            // The cell holds one reward a day, parted by commas: "money 500, unit:3 2" gives two
            // days, the second with id 3 and num 2. The column's name is passed along for the
            // fault message.
            var reward = row.Reward("days", day);
            return new { present_type = reward.Category, table_id = reward.Id, num = reward.Count };
        }).ToArray(),
    };

    private static object CardSet(Row row)
    {
        var (reward, cards) = (row.Reward("reward"), row.Ints("cards"));
        row.Must(cards.Length is >= 2 and <= 6, "a set has two to six cards.");

        // Each missing card is recorded by itself, so one build names them all.
        foreach (var card in cards)
            row.Known(card, "cards");

        return new
        {
            yaku_id = row.Int("id"), name = row.Text("name"), cards,
            item_type = reward.Category, item_id = reward.Id, item_num = reward.Count, change_num = row.Int("limit"),
        };
    }

    private static object Event(Row row)
    {
        var (id, type, bonus, items) = (row.Int("id"), row.Int("type"), row.Pairs("bonus"), row.Ints("items"));

        foreach (var (unit, _) in bonus)
            row.Known(unit, "units");

        // Clear loops give puzzle items.
        foreach (var item in items)
            row.Known(item, type == (int)EventType.ClearLoop ? "pazzle" : "event");

        // Checked before the padding, which cuts the list to five places and would hide a sixth
        // entry.
        row.Must(bonus.Length <= EventPlaces && items.Length <= EventPlaces, $"an event has up to {EventPlaces} bonus units and items.");
        bonus = Row.Padded(bonus, EventPlaces);

        // Units and rates belong together by position: "15:20 16:15" gives units 15, 16, 0, 0, 0
        // and rates 20, 15, 0, 0, 0.
        return new
        {
            id, type, title = row.Text("title"), days = row.Int("days"), banner = $"event_banner_{id:D4}", main_pic = $"event_top_{id:D4}",
            units = bonus.Select(unit => unit.Id), rates = bonus.Select(unit => unit.Value), items = Row.Padded(items, EventPlaces),
        };
    }

    private static object Player(Row row)
    {
        // The three numbers are told apart by their order alone.
        var plant = row.Ints("plant");
        row.Must(plant.Length == 3, "a plant has a breed, a colour and a size.");

        return new
        {
            friend_id = row.Int("id"), friend_name = row.Text("name"), friend_rank = row.Int("rank"), friend_stage_id = row.Int("stage"),
            friend_message = row.Lines("message", 1), friend_status = row.Int("relation"),
            unit_id = row.Id("unit", "units"), unit_level = row.Int("level"), hours = row.Int("hours"),
            plant = new { improvement = plant[0], mutation_color = plant[1], size = plant[2] },
        };
    }

    private object Notice(Row row)
    {
        var page = row.Text("page");
        // The title is taken from the page itself, so it isn't written in the list as well.
        // Without a match the group is an empty text, and the row is still built beside its fault.
        var title = Title().Match(project.Text($"content/pages/{page}"));
        row.Must(title.Success, $"{page} has no title.");

        return new
        {
            info_id = row.Int("id"), info_category_id = row.Int("category"), info_image_url = row.Text("banner"),
            info_title = title.Groups[1].Value, days = row.Int("days"), page,
        };
    }

    /// <summary>
    /// The dot stops at a line break, so the whole title element must stand on one line, in small
    /// letters and without attributes.
    /// </summary>
    [GeneratedRegex("<title>(.+)</title>")]
    private static partial Regex Title();
}
