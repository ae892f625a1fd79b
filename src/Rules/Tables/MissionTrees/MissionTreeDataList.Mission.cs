/*
 * Judges a mission's conditions against a player's progress and ranks its conditions and prizes.
 * Conditions go through Merge before they are judged or ranked, because each Teams compares only
 * its own num: demands for 3 and 5 of one item would both pass with 5 owned, though together they
 * need 8. Prizes are ranked unmerged, so equal ones stay separate entries. A mission without
 * conditions counts as fulfilled.
 */
namespace Vivevu.Rules.Tables;

public sealed partial class MissionTreeDataList
{
    /// <param name="teams">What must hold, all of it.</param>
    /// <param name="price">What the player gets.</param>
    public sealed record Mission(int id_mission, IReadOnlyList<Teams> teams, IReadOnlyList<Teams> price)
    {
        /// <summary>Whether all conditions hold, also those of some other missions: the items must be enough for all of them.</summary>
        public bool IsJudge(IMissionTreeProgress unit, IEnumerable<Mission>? others = null)
            => Merge(teams.Concat(others?.SelectMany(other => other.teams) ?? [])).TrueForAll(team => team.IsJudge(unit));

        /// <summary>The conditions with each demand once, the most important first.</summary>
        public List<Teams> MergedTeams() => Sort(Merge(teams), RankOfCondition);

        /// <summary>The prizes, the most valuable first.</summary>
        public List<Teams> SortedPrices() => Sort(price, RankOfPrize);

        private static List<Teams> Merge(IEnumerable<Teams> conditions)
        {
            var merged = new List<Teams>();

            foreach (var condition in conditions)
            {
                // Matching items add up, other matching demands keep the higher num, so levels 10
                // and 20 become 20. Story conditions never match, so each stays in the list.
                if (merged.FindIndex(condition.AsksTheSameAs) is >= 0 and var at)
                    merged[at] = merged[at].MergedWith(condition);
                else
                    merged.Add(condition);
            }

            return merged;
        }

        /// <summary>
        /// Equal ranks are ordered by the higher id, then by the higher num.
        /// </summary>
        private static List<Teams> Sort(IEnumerable<Teams> entries, Func<Teams, int> rank)
            => [.. entries.OrderByDescending(entry => (rank(entry), entry.id, entry.num))];

        private static int RankOfCondition(Teams condition) => condition.type_teams switch
        {
            TeamsType.Story => 10,
            TeamsType.SkillLv => 9,
            TeamsType.UnitLv => 8,
            TeamsType.Item => 7,
            TeamsType.StageClear => 6,
            TeamsType.StageClearCount => 5,
            TeamsType.FullScore => 4,
            TeamsType.SkillCount => 3,
            TeamsType.BubbleBreak => 2,
            TeamsType.MissionClear => 1,
            _ => 0,
        };

        /// <summary>
        /// The key matters only for Item prizes. A key that ConvertItemTypeFromKey doesn't know
        /// counts as ItemUnit and ranks 6, above free coins at 4.
        /// </summary>
        private static int RankOfPrize(Teams prize) => (prize.type_price, prize.ConvertItemTypeFromKey()) switch
        {
            (PriceType.Story, _) => 12,
            (PriceType.GachaTicket, _) => 11,
            (PriceType.CoinMonetize, _) => 10,
            (PriceType.ScoreUp, _) => 9,
            (PriceType.SkillLevelcapRelease, _) => 8,
            (PriceType.LevelcapRelease, _) => 7,
            (PriceType.Item, PresentType.ItemUnit) => 6,
            (PriceType.Item, PresentType.ItemPazzle) => 5,
            (PriceType.CoinFree, _) => 4,
            (PriceType.Item, PresentType.ItemMaterial) => 3,
            (PriceType.Item, PresentType.ItemGoldfishBuild) => 2,
            _ => 0,
        };
    }
}
