/*
 * Turns plants into the JSON records that the garden replies carry. The list overload passes each
 * plant through the single one, which mixes stored values with others worked out for the given
 * time, such as the state, the condition text and the rest still left. The private helpers choose
 * the texts, and the plants themselves are only read.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>Writes plants with all their keys, empty frames too: the game names a frame by the id of its record.</summary>
public sealed class PlantReport
{
    public JsonArray Write(IEnumerable<Plant> plants, ServerTime time) => new([.. plants.Select(plant => Write(plant, time))]);

    /// <summary>
    /// The change tells what has just happened to the plant and is not kept in it. Callers that
    /// only list plants leave it at None, which writes 0 for both the mutation and the great
    /// success.
    /// </summary>
    public JsonObject Write(Plant plant, ServerTime time, Gardener.Change change = Gardener.Change.None)
    {
        var now = time.Seconds;

        var record = new JsonObject
        {
            [GardenKey.Id] = plant.Id,
            [GardenKey.Name] = plant.IsEmpty ? "" : "金魚草",
            [GardenKey.Title1] = plant.IsEmpty ? "" : TitleOf(plant),
            [GardenKey.Title2] = plant.IsEmpty ? "" : StageOf(plant),
            [GardenKey.Condition] = ConditionOf(plant, now),
            [GardenKey.Base] = 1,
            [GardenKey.Status] = (int)Gardener.StateOf(plant, now),
            [GardenKey.LastCare] = plant.CaredAt,
            [GardenKey.StartCare] = plant.PlantedAt,
            [GardenKey.Size] = plant.Size,
            [GardenKey.Gloss] = plant.Gloss,
            [GardenKey.Color] = plant.Color,
            [GardenKey.Voice] = plant.Voice,
            [GardenKey.Eye] = plant.Eye,
            [GardenKey.Breed] = plant.Breed,
            [GardenKey.BodyColor] = plant.BodyColor,
            [GardenKey.Pattern] = plant.Pattern.Any(colour => colour > 0) ? 1 : 0,
            [GardenKey.Pattern1] = plant.Pattern[0],
            [GardenKey.Pattern2] = plant.Pattern[1],
            [GardenKey.Pattern3] = plant.Pattern[2],
            [GardenKey.HasMutated] = change.HasFlag(Gardener.Change.Mutated) ? 1 : 0,
            [GardenKey.GreatSuccess] = change.HasFlag(Gardener.Change.GreatSuccess) ? 1 : 0,
            [GardenKey.IsTired] = Gardener.IsTired(plant, time.Day) ? 1 : 0,
            [GardenKey.Interval] = Math.Max(0, plant.RestsUntil - now),
        };

        // Both arrays need an entry for every slot, as Plant creates them. Slot 0 writes the bare
        // key, slot 1 the key with 2 appended.
        for (var slot = 0; slot < GardenRules.OrnamentSlots; slot++)
        {
            record[Numbered(GardenKey.Ornament, slot)] = plant.OrnamentIds[slot];
            record[Numbered(GardenKey.OrnamentDate, slot)] = plant.OrnamentDates[slot];
        }

        return record;
    }

    // The first of each has no number.
    private static string Numbered(string key, int slot) => slot == 0 ? key : key + (slot + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The order of the arms matters: drooping is asked only once empty and withered are ruled out.
    /// </summary>
    private static string ConditionOf(Plant plant, long now) => Gardener.StateOf(plant, now) switch
    {
        Gardener.State.Empty => "",
        Gardener.State.Withered => "枯れた",
        _ when Gardener.IsDrooping(plant, now) => GardenRules.Drooping,
        _ => "ごきげん",
    };

    /// <summary>
    /// The first matching arm wins and the bounds are exclusive, so a size of 1999 is still in the
    /// second stage and 2000 is in the third.
    /// </summary>
    private static string StageOf(Plant plant) => plant.Size switch
    {
        < GardenRules.GrownSize => "稚魚",
        < 2000 => "若魚",
        < 3000 => "一人前",
        < 4000 => "大物",
        _ => "庭の ぬし",
    };

    /// <summary>
    /// The strongest stat gives the title, and MaxBy keeps the first of equals: gloss 50 and voice
    /// 50 give the gloss title. Size counts towards Worth but has no title, so a plant with size
    /// alone also gets the gloss title, not the newborn one.
    /// </summary>
    private static string TitleOf(Plant plant)
    {
        (int Value, string Title)[] gifts =
        [
            (plant.Gloss, "つやつやの "), (plant.Color, "いろ こき "), (plant.Voice, "のど じまんの "), (plant.Eye, "ぱっちり "),
        ];

        return plant.Worth == 0 ? "生まれたての " : gifts.MaxBy(gift => gift.Value).Title;
    }
}
