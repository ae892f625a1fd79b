using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Economy;

/// <summary>Leads the model player along the main stages: on to the next, back for stars, or to where something is to be found.</summary>
public sealed class StageProgress(ModelClient client, Playing playing, Growing growing, Mixing mixing)
{
    // Somebody who has lost so often wants to win again, and then comes back.
    private const int Patience = 3;
    private const int SkillsADay = 2;

    private readonly Dictionary<int, PazzleStageData> boards = client.Tables.Stage.dataStage.Keys
        .ToDictionary(stage => stage, stage => client.Tables.Boards.Find(0, stage)!);

    private int losses;

    // For the daily mission. Only a partner whose face the stage shows can use a skill.
    private bool LacksSkillUses => client.Account.Counters.Today.Count(MissionGoal.UseSkill) < SkillsADay;

    public void Play()
    {
        var goal = losses < Patience ? NextStage() ?? StageForStars() : null;
        var stage = goal ?? RichestStage();
        var board = boards[stage];

        growing.TakeAlong(goal is null && !LacksSkillUses ? growing.Favourite : PartnerFor(board));
        var offers = ItemOffers.Of(board).Select(item => (int)item);
        losses = playing.Play(stage, new PazzleOrder(board), offers, goal is null ? 0 : losses) ? 0 : losses + 1;
    }

    private int? NextStage()
    {
        var next = client.Account.Stages.Cleared.Count + 1;
        var gate = client.Tables.Stage.GateBefore(next);

        return boards.ContainsKey(next) && (gate is null || client.Try(CallNames.NextStageOpen, new() { [StageKey.OpenBarrier] = gate.id_data }))
            ? next
            : null;
    }

    // With the whole road behind, every second play goes to missing stars.
    private int? StageForStars()
    {
        var cleared = client.Account.Stages.Cleared;
        int[] dark = [.. cleared.Keys.Where(stage => cleared[stage].Stars < StageRules.MostStars)];
        return dark.Length > 0 && (cleared.Count < boards.Count || client.Random.Next(2) == 0) ? dark[client.Random.Next(dark.Length)] : null;
    }

    private int RichestStage()
    {
        HashSet<Thing> wishes = [.. growing.Wishes(), .. mixing.Wishes()];
        var cards = client.Account.Items.List(PresentType.ItemHanafuda).Select(card => card.Id).ToHashSet();
        var face = growing.WantsSkillUses || LacksSkillUses ? growing.Favourite.Kind : -1;

        double Worth(int stage) => (2 * client.Random.NextDouble())
            + (Playing.FacesOf(boards[stage]).Contains(face) ? 6 : 0)
            + client.Tables.Drops[(0, 0, stage)].List.Sum(drop
                => wishes.Contains(Thing.Of(drop.Reward)) ? 2 : drop.ItemType == PresentType.ItemHanafuda && !cards.Contains(drop.ItemId) ? 1.5 : 0);

        return client.Account.Stages.Cleared.Keys.DefaultIfEmpty(1).MaxBy(Worth);
    }

    private OwnedUnit PartnerFor(PazzleStageData board)
        => growing.Ranked().FirstOrDefault(unit => Playing.FacesOf(board).Contains(unit.Kind)) ?? growing.Favourite;
}
