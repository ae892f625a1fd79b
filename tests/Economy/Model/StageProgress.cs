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
        var next = losses < Patience ? NextStage() : null;
        var goal = next ?? (losses < Patience ? StageForStars() : null);
        var stage = goal ?? RichestStage();
        var board = boards[stage];

        // A new stage is tried with a unit whose skill charges there. Stars come from the score, where the favourite is best.
        growing.TakeAlong(next is not null || LacksSkillUses ? PartnerFor(board) : growing.Favourite);
        var offers = ItemOffers.Of(board).Select(item => (int)item);
        losses = playing.Play(stage, new PazzleOrder(board), offers, goal is null ? 0 : losses) ? 0 : losses + 1;
    }

    private int? NextStage()
    {
        var next = client.Account.Stages.Cleared.Count + 1;
        var gate = client.Tables.Stage.GateBefore(next);

        var isOpen = gate is null || client.Try(CallNames.NextStageOpen, new() { [StageKey.OpenBarrier] = gate.id_data });
        return isOpen && boards.ContainsKey(next) ? next : null;
    }

    // Before a gate all plays go to missing stars. After the last stage every second does, unless the favourite waits at a level cap.
    private int? StageForStars()
    {
        var cleared = client.Account.Stages.Cleared;

        if (growing.AskedStage() is { } asked && cleared.ContainsKey(asked))
            return asked;

        if (cleared.Count == boards.Count && (growing.Obstacles().Any() || client.Random.Next(2) == 0))
            return null;

        int[] unfinished = [.. cleared.Keys.Where(stage => cleared[stage].Stars < StageRules.MostStars)];
        return unfinished.Length > 0 ? unfinished[client.Random.Next(unfinished.Length)] : null;
    }

    private int RichestStage()
    {
        var (forTree, forRecipe) = (growing.Wishes().ToHashSet(), mixing.Wishes().ToHashSet());
        var cards = client.Account.Items.List(PresentType.ItemHanafuda).Select(card => card.Id).ToHashSet();
        var face = growing.WantsSkillUses() || LacksSkillUses ? growing.Favourite.Kind : -1;

        double WorthOf(Thing drop) => forTree.Contains(drop) ? 5
            : forRecipe.Contains(drop) ? 2
            : drop.Kind == PresentType.ItemHanafuda && !cards.Contains(drop.Id) ? 1.5
            : 0;

        double Worth(int stage) => (2 * client.Random.NextDouble())
            + (Playing.FacesOf(boards[stage]).Contains(face) ? 6 : 0)
            + client.Tables.Drops[(0, 0, stage)].List.Sum(drop => WorthOf(Thing.Of(drop.Reward)));

        return client.Account.Stages.Cleared.Keys.DefaultIfEmpty(1).MaxBy(Worth);
    }

    private OwnedUnit PartnerFor(PazzleStageData board)
        => growing.Ranked().FirstOrDefault(unit => Playing.FacesOf(board).Contains(unit.Kind)) ?? growing.Favourite;
}
