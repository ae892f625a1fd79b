using Vivevu.Api;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

public static class EventTable
{
    /// <summary>A running event, as the server's list has it. Dates are Unix seconds.</summary>
    public sealed class EventData(Dictionary<string, object?> row)
    {
        private const int Slots = 5;

        public int id { get; } = row.Int(EventKey.Id);
        public string name { get; } = row.Text(EventKey.Title);
        public EventType type { get; } = (EventType)row.Int(EventKey.Type);
        public int status { get; } = row.Int(EventKey.Status);
        public string display_start_date { get; } = Unquoted(row, EventKey.ShownFrom);
        public long start_date { get; } = DateOf(row, EventKey.Start);
        public long end_date { get; } = DateOf(row, EventKey.End);
        public string display_end_date { get; } = Unquoted(row, EventKey.ShownUntil);
        public string banner { get; } = row.Text(EventKey.Banner);
        public string main_sprite { get; } = row.Text(EventKey.Picture);
        public string? url { get; } = row.GetValueOrDefault(EventKey.Page) as string;

        /// <summary>The bonus units; 0 is an empty slot.</summary>
        public int[] effect_ids { get; } = SlotsOf(row, EventKey.BonusUnit);

        /// <summary>Their rates in tenths.</summary>
        public int[] effect_values { get; } = SlotsOf(row, EventKey.BonusRate);

        /// <summary>What the drop exchange drops, or the puzzle items that the clear loop offers; 0 is an empty slot.</summary>
        public int[] event_item_ids { get; } = SlotsOf(row, EventKey.Item);

        public bool end_prologue { get; private set; }

        public float GetCharaPointRate(int charaId) => EventRules.UnitRate(effect_ids, effect_values, charaId);

        public void EndPrologue() => end_prologue = true;

        private static int[] SlotsOf(Dictionary<string, object?> row, string key)
            => [.. Enumerable.Range(1, Slots).Select(slot => row.Int(key + slot))];

        private static long DateOf(Dictionary<string, object?> row, string key) => ReplyValues.ToLong(Unquoted(row, key), key);

        private static string Unquoted(Dictionary<string, object?> row, string key) => row.Text(key).Replace("'", "");
    }
}
