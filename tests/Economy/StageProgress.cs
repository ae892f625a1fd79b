using Vivevu.Content;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Player;
using Vivevu.Server.Puzzle;
using Vivevu.Server.StageSelect;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Economy;

/// <summary>Leads a player along the stages: on to the next one, or back for stars where a gate or a hard stage is in the way.</summary>
public sealed class StageProgress(GameTables tables, UnitExp levels, NextStageOpenCall gates, float slips, Random random)
{
    private const int ChapterLength = 15;
    private const int AllStars = 3;
    private const int AnswerDelay = 3;
    private const int SkillGauge = 13;

    private static readonly string folder = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "content/stages");

    private readonly List<PazzleStageData> boards = [.. Stages()];
    private readonly Dictionary<int, PlayResult> mastered = [];
    private int losses;

    /// <summary>The boards of all stages, from the first on.</summary>
    public static IEnumerable<PazzleStageData> Stages() => Directory.GetFiles(folder, "stage_0000_*.txt").Order().Select(file => StageText.Read(File.ReadAllText(file)));

    /// <summary>Plays one stage without items or skill. Whoever loses isn't paid, and gets null.</summary>
    /// <param name="wish">A material to look for where the way on is closed.</param>
    public PlayResult? Play(Account account, int wish)
    {
        var stage = Choose(account, wish);

        // A stage with all three stars isn't played again; its earlier result is reused.
        if (mastered.TryGetValue(stage, out var again))
        {
            losses = 0;
            return again;
        }

        var play = new PazzleManager(new PazzleOrder(boards[stage - 1])
        {
            Unit = Describe(account.Units.Find(account.Units.Party.Partner)!),
            Rank = tables.Ranks.RankAt(account.RankExp),
        }, new Random(random.Next()));

        if (!new AutoPlayer(play, slips, random.Next()) { ThinkTime = 1 }.Play())
        {
            losses++;
            return null;
        }

        losses = 0;
        var skills = play.player.skillgauge == play.maxSkillGauge ? 1 : 0;
        var result = new PlayResult(0, 0, stage, play.ClearLevel, play.player.score, play.player.countBubbleBreak, skills);

        if (result.Stars == AllStars)
            mastered[stage] = result;

        return result;
    }

    private int Choose(Account account, int wish)
    {
        var next = account.Stages.Cleared.Count + 1;
        var dark = account.Stages.Cleared.Where(entry => entry.Value.Stars < AllStars).Select(entry => entry.Key).ToList();

        // Somebody who has lost a few times wants to win again, and then comes back.
        if (losses < AnswerDelay || mastered.Count == 0)
        {
            if (next <= tables.Stage.dataStage.Count && IsOpen(account, next))
                return next;

            if (dark.Count > 0)
                return dark[random.Next(dark.Count)];
        }

        var wished = mastered.Keys.Where(stage => Drops(stage, wish)).DefaultIfEmpty(mastered.Keys.Max()).ToList();
        return wished[random.Next(wished.Count)];
    }

    private bool Drops(int stage, int material)
        => tables.Drops[(0, 0, stage)].List.Any(row => row.ItemType == PresentType.ItemMaterial && row.ItemId == material);

    private bool IsOpen(Account account, int stage)
    {
        var gate = tables.Stage.dataBarrier.Values.FirstOrDefault(gate => (ChapterLength * (gate.id_chapter - 1)) + gate.end_id_stage == stage - 1);
        return gate is null || gates.Open(account.Stages, gate.id_data);
    }

    private PazzleUnit Describe(OwnedUnit unit)
    {
        var kind = tables.Unit.dataMaster[unit.Kind];

        return new PazzleUnit(kind.id_unit, kind.id_chara)
        {
            ScoreBonus = kind.score_first + (levels.LevelOf(unit) * kind.score_add) + unit.MissionBonus,
            SkillGauge = SkillGauge,
        };
    }
}
