using Vivevu.Api;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Garden;

public sealed partial class TrainingManager
{
    /// <summary>One frame and its plant, as the server has sent it. Only the rest and the decorations change in it.</summary>
    public sealed class GoldfishParam(Dictionary<string, object?> row)
    {
        public enum Status
        {
            None,
            Live,
            Dead,

            /// <summary>Looks alive, but takes no care.</summary>
            Care,
        }

        public long id { get; } = row.Long(GardenKey.Id);

        public string name_sub { get; } = row.Text(GardenKey.Title1) + row.Text(GardenKey.Title2);

        public string condition { get; } = row.Text(GardenKey.Condition);

        public Status status { get; } = (Status)row.Int(GardenKey.Status);

        public long time_last { get; } = row.Long(GardenKey.LastCare);

        public long time_start { get; } = row.Long(GardenKey.StartCare);

        public PlantStats Stats { get; } = new(
            row.Int(GardenKey.Size), row.Int(GardenKey.Gloss), row.Int(GardenKey.Color), row.Int(GardenKey.Voice), row.Int(GardenKey.Eye));

        /// <summary>Seconds until it takes care again.</summary>
        public long cooltime { get; private set; } = Optional(row, GardenKey.Interval);

        /// <summary>The breed: 1 to 4, or anything else for the plain one.</summary>
        public int improvement { get; } = row.Int(GardenKey.Breed);

        public int mutation_color { get; } = row.Int(GardenKey.BodyColor);

        /// <summary>The colour of each layer of spots, from 1; below that the layer has none.</summary>
        public IReadOnlyList<int> PatternColours { get; } =
            [row.Int(GardenKey.Pattern1), row.Int(GardenKey.Pattern2), row.Int(GardenKey.Pattern3)];

        /// <summary>The decoration in each of the four slots; below 1 the slot is empty.</summary>
        public int[] Ornaments { get; } =
            [row.Int(GardenKey.Ornament), .. Enumerable.Range(2, 3).Select(slot => row.Int($"{GardenKey.Ornament}{slot}"))];

        /// <summary>The care that brought this record has changed its looks.</summary>
        public bool mutation_flag { get; } = Optional(row, GardenKey.HasMutated) >= 1;

        public bool great_success_flag { get; } = Optional(row, GardenKey.GreatSuccess) >= 1;

        /// <summary>It has had all its care for today.</summary>
        public bool training_limit_flag { get; } = Optional(row, GardenKey.IsTired) == 1;

        public bool IsEmpty => status == Status.None;

        public bool IsWithered => status == Status.Dead;

        public bool IsAlive => status is Status.Live or Status.Care;

        public bool IsGrown => Stats.st_size >= GardenRules.GrownSize;

        public bool IsDrooping => condition == GardenRules.Drooping;

        public bool TakesCare => status == Status.Live && cooltime <= 0;

        /// <summary>Counts one second of rest; true when that was the last.</summary>
        public bool SubCooltime() => cooltime > 0 && --cooltime == 0;

        private static long Optional(Dictionary<string, object?> row, string key) => row.ContainsKey(key) ? row.Long(key) : 0;
    }
}
