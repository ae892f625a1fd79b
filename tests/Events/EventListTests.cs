using Vivevu.Events;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Events;

public class EventListTests
{
    [Test]
    public void FirstEventOfAKindWinsAndAMalformedListChangesNothing()
    {
        var events = new EventResources();
        events.SetEventsData([null, Event(id: 3), Event(id: 9)]);
        Assert.That((events.GetEventId(EventType.ClearLoop), events.GetClearData(EventType.ClearLoop)), Is.EqualTo((3, (object?)null)));
        Assert.That(events.GetEventData(EventType.ClearLoop)!.end_date, Is.EqualTo(200));

        var broken = Event(id: 5);
        broken.Remove("title");
        Assert.Throws<FormatException>(() => events.SetEventsData([broken]));
        Assert.That(events.GetEventId(EventType.ClearLoop), Is.EqualTo(3));

        var withoutScreen = Event(id: 6);
        withoutScreen["type"] = (int)EventType.LOOP;
        events.SetEventsData([withoutScreen]);
        Assert.That(events.GetEventId(EventType.LOOP), Is.EqualTo(6));
        Assert.That(events.Running, Is.Empty, "no banner leads to it");
    }

    [Test]
    public void BonusUnitsAreListedByRateAndTheFirstSlotOfAUnitCounts()
    {
        var data = new EventTable.EventData(Event(3, (301, 15), (0, 20), (205, 20), (150, 20), (301, 0)));
        Assert.That(EventChanceupUnit.Sorted(data).Select(unit => unit.unit_id), Is.EqualTo(new[] { 150, 205, 301 }));
        Assert.That((data.GetCharaPointRate(301), data.GetCharaPointRate(7)), Is.EqualTo((1.5f, 1f)));
    }

    private static Dictionary<string, object?> Event(int id, params (int Unit, int Rate)[] bonus)
    {
        var row = new Dictionary<string, object?>
        {
            ["id"] = id,
            ["type"] = 3,
            ["title"] = "",
            ["status"] = 1,
            ["pre_start"] = "",
            ["disp_end"] = "",
            ["start"] = "100",
            ["end"] = "'200'",
            ["banner"] = "",
            ["main_pic"] = "",
            ["clear_list"] = new List<object?>(),
        };

        for (var slot = 1; slot <= 5; slot++)
        {
            (row[$"special_chara_id{slot}"], row[$"special_freq{slot}"]) = bonus.ElementAtOrDefault(slot - 1);
            row[$"ivent_item_id{slot}"] = 0;
        }

        return row;
    }
}
