/*
 * Builds, from the finished tables, the names of the assets that those tables lead to. Of joins
 * the lists of five helpers, one for each group of tables, and each helper pairs a name with the
 * content file to be named as its source. Nothing is opened or looked up here. The names are put
 * together from prefixes and padded ids, so a change to a prefix or a width must be made wherever
 * the same name is used.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>Something that a table sends the game to look for.</summary>
/// <param name="Source">The file that asks for it.</param>
/// <param name="Name">A bundle, or "bundle/picture".</param>
public readonly record struct Need(string Source, string Name);

/// <summary>All pictures, effects and cues that the game will ask for because of its tables.</summary>
public static class NeededNames
{
    /// <summary>
    /// These paths only fill Need.Source; no file is read through them.
    /// </summary>
    private const string Units = "content/tables/units.txt", Items = "content/tables/items.txt", Stages = "content/tables/stages.txt",
        Events = "content/tables/events.txt", Shop = "content/tables/server.txt", Stories = "content/stories";

    /// <summary>
    /// Each skin needs all of these: character 7 with skin 2 asks for skin_main_0007_0002 and so on
    /// down the list.
    /// </summary>
    private static readonly string[] skinPictures =
        ["skin_main", "skin_icon_main", "skin_bubble", "unit_skin_bubble", "skin_icon_cutin", "skin_serif", "skin_sd"];

    /// <summary>
    /// The list is filled at once, so later changes to the tables don't reach it. The same name may
    /// occur more than once.
    /// </summary>
    public static IEnumerable<Need> Of(TableSet tables)
        => [.. OfUnits(tables.Unit), .. OfItems(tables), .. OfStages(tables), .. OfEvents(tables), .. OfStories(tables.Story)];

    /// <summary>
    /// An empty effect name means no effect and is dropped, but null would throw. Distinct runs
    /// before the names are put in lower case, so two that differ only in case both stay.
    /// </summary>
    private static IEnumerable<Need> OfUnits(UnitTable units) =>
    [
        .. units.listSkin.SelectMany(group => group.list)
            .SelectMany(skin => skinPictures.Select(kind => new Need(Units, $"{kind}_{skin.id_chara:D4}_{skin.id_skin:D4}"))),
        .. units.listChara.Select(character => new Need(Units, $"unit_name_{character.id_chara:D4}")),
        .. Enumerable.Range(1, 8)
            .SelectMany(colour => new Need[] { new(Units, $"bubble_color_{colour:D4}"), new(Units, $"unit_bubble_color_{colour:D4}") }),
        .. units.listMaster
            .SelectMany(unit => new[]
            {
                unit.effect_name, unit.effect_sub_name, unit.effect_bubble_change_name, unit.effect_break_name, unit.effect_change_name,
            })
            .Where(effect => effect.Length > 0).Distinct().Select(effect => new Need(Units, effect.ToLowerInvariant())),
    ];

    /// <summary>
    /// A card is needed twice, as a picture in its atlas and as a large bundle of its own: card 7
    /// gives atlas_item_hanahuda/hanahuda_007 and hanahuda_007_l.
    /// </summary>
    private static IEnumerable<Need> OfItems(TableSet tables)
    {
        var item = tables.Item;

        return
        [
            .. In("atlas_item", "pazzle", item.dataPazzle.Keys),
            .. In("atlas_item", "unit", item.dataUnit.Keys),
            .. In("atlas_item", "material", item.dataMaterial.Keys),
            .. In("atlas_item", "peach", item.dataPeach.Keys),
            .. In("atlas_item", "goldfish_build", item.dataGoldfish.Keys),
            .. In("atlas_item", "event", item.dataEvent.Keys),
            .. In("atlas_item_goldfish_deco", "goldfish_deco", item.dataGoldFishDecoration.Keys),
            .. In("atlas_item_hanahuda", "hanahuda", tables.Cards.dataHanahuda.Keys),
            .. tables.Cards.dataHanahuda.Keys.Select(card => new Need(Items, $"hanahuda_{card:D3}_l")),
        ];

        // The slash marks a picture inside a bundle. D3 pads to three digits and leaves longer ids
        // whole.
        static IEnumerable<Need> In(string atlas, string kind, IEnumerable<int> ids)
            => ids.Select(id => new Need(Items, $"{atlas}/{kind}_{id:D3}"));
    }

    /// <summary>
    /// Ordinary stages have 0000 where event stages carry their event's id, so stage 12 asks for
    /// stage_0000_0012. The chapters' bundle names are taken as they stand, without a filter for
    /// empty ones.
    /// </summary>
    private static IEnumerable<Need> OfStages(TableSet tables) =>
    [
        .. tables.Stage.listChapter
            .SelectMany(chapter => new[] { chapter.bundle_name_chapter, chapter.bundle_name_map, chapter.bundle_name_library })
            .Select(name => new Need(Stages, name)),
        .. tables.Stage.listStage.Select(stage => new Need(Stages, $"stage_0000_{stage.id_stage:D4}")),
        .. tables.Tutorial.listRaw.SelectMany(page => page.image).Concat(tables.Tutorial.listGimRaw.Select(page => page.image))
            .Select(name => new Need(Stages, name)),
    ];

    /// <summary>
    /// Stage 12 of event 3 asks for stage_0003_0012. The number comes from id_stage_data for event
    /// stages and from stage_id for the clear loop.
    /// </summary>
    private static IEnumerable<Need> OfEvents(TableSet tables) =>
    [
        .. tables.EventStage.listChapter.Select(map => new Need(Events, map.file_name)),
        .. tables.EventStage.listStage.Select(stage => new Need(Events, $"stage_{stage.id_event:D4}_{stage.id_stage_data:D4}")),
        .. tables.ClearLoop.listStage.Select(stage => new Need(Events, $"stage_{stage.event_id:D4}_{stage.stage_id:D4}")),
        .. tables.Pictures.Select(name => new Need(Shop, name)),
    ];

    /// <summary>
    /// A still that two stories show is listed once for each.
    /// </summary>
    private static IEnumerable<Need> OfStories(StoryTable stories)
        => stories.raw.SelectMany(story => story.event_still).Select(still => new Need(Stories, still));
}
