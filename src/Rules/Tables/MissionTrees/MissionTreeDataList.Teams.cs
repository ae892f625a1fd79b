namespace Vivevu.Rules.Tables;

public sealed partial class MissionTreeDataList
{
    /// <summary>A condition or a prize.</summary>
    /// <param name="key">The kind of an item or of a story.</param>
    public sealed record Teams(int type, string key, int id, int num)
    {
        public TeamsType type_teams => (TeamsType)type;

        public PriceType type_price => (PriceType)type;

        /// <summary>
        /// Merges a condition with those of other missions, and takes the ones that it has absorbed out of their list.
        /// Of several, the one nearest the front decides.
        /// </summary>
        public static Teams Blushup(Teams entry, List<Teams> others)
        {
            bool IsAbsorbed(Teams other) => entry.AsksTheSameAs(other) && (entry.type_teams == TeamsType.Item || entry.num < other.num);

            var result = others.Find(IsAbsorbed) is { } first ? entry.MergedWith(first) : entry;
            others.RemoveAll(IsAbsorbed);
            return result;
        }

        public PresentType ConvertItemTypeFromKey() => key?.ToLowerInvariant() switch
        {
            "pazzle" => PresentType.ItemPazzle,
            "goldfish" => PresentType.ItemGoldfishBuild,
            "gokuraku" => PresentType.ItemMaterial,
            _ => PresentType.ItemUnit,
        };

        public bool IsJudge(IMissionTreeProgress unit)
            => type_teams == TeamsType.Story ? IsStoryThere(unit) : ValueOf(unit) is not { } value || value >= num;

        /// <summary>What the condition compares with <see cref="num"/>; none if it counts nothing.</summary>
        public long? ValueOf(IMissionTreeProgress unit) => type_teams switch
        {
            TeamsType.UnitLv => unit.Level,
            TeamsType.Item => unit.CountOf(ConvertItemTypeFromKey(), id),
            TeamsType.StageClear => unit.StarsOf(id),
            TeamsType.FullScore => unit.FullScore,
            TeamsType.SkillCount => unit.UsedSkills,
            TeamsType.BubbleBreak => unit.BurstBubbles,
            TeamsType.MissionClear => unit.ClaimedMissions,
            TeamsType.SkillLv => unit.SkillLevel,
            TeamsType.StageClearCount => unit.ClearedStages,
            _ => null,
        };

        internal bool AsksTheSameAs(Teams other) => type == other.type && type_teams switch
        {
            TeamsType.Item => id == other.id && ConvertItemTypeFromKey() == other.ConvertItemTypeFromKey(),
            TeamsType.StageClear => id == other.id,
            TeamsType.Story or TeamsType.None => false,
            _ => Enum.IsDefined(type_teams),
        };

        /// <summary>Items add up; of everything else the higher demand holds.</summary>
        internal Teams MergedWith(Teams other)
            => this with { num = type_teams == TeamsType.Item ? num + other.num : Math.Max(num, other.num) };

        private bool IsStoryThere(IMissionTreeProgress unit) => key?.ToLowerInvariant() switch
        {
            "event" => true,
            "chara" => unit.HasTale(num),
            _ => unit.Stages.dataChapter.TryGetValue(id, out var chapter)
                && unit.StarsOf(chapter.storys.ElementAtOrDefault(num - 1)) != IMissionTreeProgress.NeverCleared,
        };
    }
}
