using System.Text.RegularExpressions;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>What only the server reads. Columns that it sends on are named as in its replies.</summary>
public sealed partial class ServerTables(Project project, Sheets sheets, Texts texts)
{
    private static readonly string[] tabs = ["daily", "weekly", "unique", "time"];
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
        ["coin_packs"] = sheets["packs"].Select(row => new { name = row.Text("name"), price = row.Int("price"), param = row.Int("coins") })
            .ToArray(),
        ["card_sets"] = sheets["sets"].Select(CardSet).ToArray(),
        ["events"] = sheets["events"].Select(Event).ToArray(),
        ["drop_exchange"] = new EventTables(sheets).Exchanges().list.Select(row => new
        {
            ivent_id = row.event_id, row.id, item_type = row.category, row.item_id, exchange_rest = row.limit,
            item_amount1 = row.num1, item_amount2 = row.num2, item_amount3 = row.num3, item_amount4 = row.num4, item_amount5 = row.num5,
        }).ToArray(),
        ["players"] = sheets["players"].Select(Player).ToArray(),
        ["notices"] = sheets["notices"].Select(Notice).ToArray(),
    };

    private static object Wire(Reward reward) => new { item_type = reward.Category, item_id = reward.Id, item_num = reward.Count };

    private object Recipe(Row row)
    {
        var (reward, m, open) = (row.Reward("reward"), ItemTables.Materials(row), row.Words("open"));
        var (by, value) = (Math.Max(0, Array.IndexOf(openedBy, open[0])), open.Length > 1 ? int.Parse(open[1]) : 0);

        row.Must(by != 2 || value <= StageTables.StagesInChapter * sheets["chapters"].Count, $"no stage {value}.");
        row.Must(by != 3 || sheets.Has("missions", value), $"no mission {value}.");

        return new
        {
            id = row.Int("id"), item_type = reward.Category, item_id = reward.Id,
            item_id1 = m[0].Id, item_num1 = m[0].Value, item_id2 = m[1].Id, item_num2 = m[1].Value,
            item_id3 = m[2].Id, item_num3 = m[2].Value, item_id4 = m[3].Id, item_num4 = m[3].Value,
            jyoken = by, jyoken_co = value,

            // The game reads these as the times for grades 2, 3 and 1.
            chogo_time1 = ItemTables.MixSeconds[1], chogo_time2 = ItemTables.MixSeconds[2], chogo_time3 = ItemTables.MixSeconds[0],
        };
    }

    private object Gacha(Row row, UnitTable units)
    {
        var id = row.Int("gacha");
        Row[] odds = [.. sheets["odds"].Where(odds => odds.Text("name") == row.Text("odds"))];
        row.Must(odds.Length == 2, $"the odds {row.Text("odds")} have no rows \"one\" and \"sure\".");
        row.Must(sheets["extra"].Sum(extra => extra.Int("weight")) == 100, "the chances of the extra gifts don't add up to 100 %.");

        var gacha = new Dictionary<string, object>
        {
            ["gacha_id"] = id, ["category_id"] = row.Int("category"), ["title"] = row.Text("title"), ["need_prime"] = row.Int("need_prime"),
            ["need_value"] = row.Int("price"), ["need_value_10"] = row.Int("price10"), ["guided"] = row.Flag("guided"),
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
        var rates = Enumerable.Range(1, UnitTables.Rarities).Where(rare => row.Number($"r{rare}") > 0)
            .ToDictionary(rare => rare, rare => row.Number($"r{rare}"));
        var pick = row.Shares("pick").ToDictionary(share => row.Known(share.Id, "units"), share => share.Percent);
        var sum = units.listMaster.Sum(unit => pick.TryGetValue(unit.id_unit, out var own) ? own : rates.GetValueOrDefault(unit.rare));

        row.Must(Math.Abs(sum - 100) < 1e-9, $"the chances add up to {sum} %.");
        return new { rates, pick };
    }

    private object[] Missions()
    {
        var last = StageTables.StagesInChapter * sheets["chapters"].Count;
        var written = sheets["missions"].Select(row =>
            (Id: row.Int("id"), Row: Mission(row, row.Int("id"), row.Text("tab"), row.Int("goal"), row.Int("target"))));

        // A step is a mission for every so many stages: type 6 names the stage, type 7 counts chapters.
        var steps = sheets["steps"].SelectMany(row => Enumerable.Range(1, last / row.Int("every")).Select(n =>
            (Id: row.Int("first") + n - 1,
                Row: Mission(row, row.Int("first") + n - 1, "unique", row.Int("type") == 6 ? n * row.Int("every") : n, target: 0))));

        return [.. written.Concat(steps).OrderBy(mission => mission.Id).Select(mission => mission.Row)];
    }

    private object Mission(Row row, int id, string tab, int goal, int target)
    {
        var (type, reward) = (row.Int("type"), row.Reward("reward"));
        row.Must(tabs.Contains(tab), $"no tab {tab}.");
        row.Must(texts.Has($"mission_type_{type:D3}"), $"no text mission_type_{type:D3}.");

        if (type >= 38)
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
            var reward = row.Reward("days", day);
            return new { present_type = reward.Category, table_id = reward.Id, num = reward.Count };
        }).ToArray(),
    };

    private static object CardSet(Row row)
    {
        var (reward, cards) = (row.Reward("reward"), row.Ints("cards"));
        row.Must(cards.Length is >= 2 and <= 6, "a set has two to six cards.");

        foreach (var card in cards)
            row.Known(card, "cards");

        int Card(int n) => cards.ElementAtOrDefault(n - 1);
        return new
        {
            yaku_id = row.Int("id"), name = row.Text("name"),
            card1 = Card(1), card2 = Card(2), card3 = Card(3), card4 = Card(4), card5 = Card(5), card6 = Card(6),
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
            row.Known(item, type == 3 ? "pazzle" : "event");

        (int Id, int Value) Bonus(int n) => bonus.ElementAtOrDefault(n - 1);
        int Item(int n) => items.ElementAtOrDefault(n - 1);
        return new
        {
            id, type, title = row.Text("title"), days = row.Int("days"), banner = $"event_banner_{id:D4}", main_pic = $"event_top_{id:D4}",
            special_chara_id1 = Bonus(1).Id, special_chara_id2 = Bonus(2).Id, special_chara_id3 = Bonus(3).Id,
            special_chara_id4 = Bonus(4).Id, special_chara_id5 = Bonus(5).Id,
            special_freq1 = Bonus(1).Value, special_freq2 = Bonus(2).Value, special_freq3 = Bonus(3).Value,
            special_freq4 = Bonus(4).Value, special_freq5 = Bonus(5).Value,
            ivent_item_id1 = Item(1), ivent_item_id2 = Item(2), ivent_item_id3 = Item(
                3), ivent_item_id4 = Item(4), ivent_item_id5 = Item(5),
        };
    }

    private static object Player(Row row)
    {
        var plant = row.Ints("plant");
        row.Must(plant.Length == 3, "a plant has a breed, a colour and a size.");

        return new
        {
            friend_id = row.Int("id"), friend_name = row.Text("name"), friend_rank = row.Int("rank"), friend_stage_id = row.Int("stage"),
            friend_message = row.Lines("message", 1), friend_status = row.Int("relation"),
            unit_id = row.Id("unit", "units"), unit_level = row.Int("level"), home_bg = row.Int("background"), hours = row.Int("hours"),
            plant = new { improvement = plant[0], mutation_color = plant[1], size = plant[2] },
        };
    }

    private object Notice(Row row)
    {
        var page = row.Text("page");
        var title = Title().Match(project.Text($"content/pages/{page}"));
        row.Must(title.Success, $"{page} has no title.");

        return new
        {
            infoId = row.Int("id"), infoCategoryId = row.Int("category"), infoImageUrl = row.Text("banner"),
            infoTitle = title.Groups[1].Value, days = row.Int("days"), page,
        };
    }

    [GeneratedRegex("<title>(.+)</title>")]
    private static partial Regex Title();
}
