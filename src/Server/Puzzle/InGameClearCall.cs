/*
 * Settles a running play. Answer first checks all that can refuse the result, then uses up the
 * items, ends the play and tells the events; only a clear goes on to Pay, which changes the
 * account, and to Write, which reports it. The mode and the party are still read from the
 * account's play after it has ended, so ending it must leave both in place.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Server.Puzzle;

/// <summary>Takes the result of a play, won or lost, and gives its rewards.</summary>
public sealed class InGameClearCall(
    GameTables tables, OpenStages stages, StageRewards stageRewards, Rewards rewards, PlayerReport player, UnitReport units,
    UnitExp levels, EventCalendar calendar, EventResults events)
    : ICall
{
    private const int Cleared = 0;

    public string Name => CallNames.InGameClear;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (!account.Play.IsRunning(request.Text(StageKey.PlayKey)))
            return Reply.Refuse(PlayEndCode.UnknownPlay);

        // The flag counts the other way round: 0 is a clear, any other number a lost play.
        var isCleared = request.Int(StageKey.ClearFlag) == Cleared;
        var result = isCleared ? ReadClear(request) : null;

        // Refused before anything is used up or ended, so the account is still as it was.
        if (isCleared && result is null)
            return Reply.Refuse(PlayEndCode.StageNotOpen);

        // A lost play uses up its items too, so this comes before the two outcomes part.
        UseItems(request);
        account.Play.End();
        // The result is null here for a lost play.
        events.Take(request, account.Play.Mode, result);

        if (result is null)
            return Reply.Done(new JsonObject
            {
                [StageKey.PlayerData] = PlayerReport.Join(PlayerReport.Balances(account), player.Stamina(account, request.Time)),
            });

        // Pay runs first, as an argument, so the balances, rank and stamina that Write reads
        // already hold the rewards.
        return Reply.Done(Write(request, result, Pay(account, result, request.Time, request.Random)));
    }

    /// <summary>Gives the stage's rewards and updates the mission counters.</summary>
    public Payment Pay(Account account, PlayResult result, ServerTime time, Random random)
    {
        var loot = stageRewards.Draw(account, result.Mode, result.EventId, result.Stage, random);
        // Must be read before the exp is added, or the comparison below would never see a new
        // rank.
        var rank = tables.Ranks.RankAt(account.RankExp);

        account.RankExp += loot.RankExp;

        // The coins are given as one more reward, ahead of the drops, so both take the same way
        // into the account.
        foreach (var drop in loot.Drops.Prepend(new Reward(PresentType.CurrencyGame, 0, loot.Coins)))
            rewards.Give(account, drop, time, place: Place.Pazzle);

        var isRankUp = tables.Ranks.RankAt(account.RankExp) > rank;

        // However many ranks were gained at once, stamina is filled once, by the new exp.
        if (isRankUp)
            account.Stamina.Fill(tables.Ranks.StaminaAt(account.RankExp));

        // Both need what came before: Train takes its partner from the play's party, and Count
        // reads the rank from the exp raised above.
        Train(account, result, loot.UnitExp);
        Count(account, result);
        return new Payment(loot, isRankUp);
    }

    // The stars follow from the score and the event from the mode, whatever the game says of them.
    private PlayResult? ReadClear(Request request)
    {
        // The mode comes from the play as it was started, not from this request.
        var mode = request.Account.Play.Mode;
        var stage = request.Int(StageKey.StageId);

        if (stages.Find(request.Account, stage, request.Time) is not { } board)
            return null;

        // A negative score would lower the counters and the partner's totals, so it counts as 0,
        // as do negative bubbles and skills below.
        var score = Math.Max(0, request.Int(StageKey.Score1));

        // The event id is 0 when the calendar has no event of this mode.
        return new PlayResult(
            mode, calendar.OfType(mode)?.Id ?? 0, stage, StageRules.StarsFor(board, score), score,
            Math.Max(0, request.Int(StageKey.Bubbles1)), Math.Max(0, request.Int(StageKey.Skills1)));
    }

    // One item that isn't in the stock can have been rented. Any other is passed over, since it must not fail the result.
    private void UseItems(Request request)
    {
        var account = request.Account;
        // Holds the stage whose item may still be rented; null means that no rental is possible,
        // or that it has been used.
        var rental = stages.Find(account, request.Int(StageKey.StageId), request.Time);

        // Each row stands for one item, so an item used twice needs two rows.
        foreach (var item in request.Rows(StageKey.UsedItems).Select(row => row.Int(ItemKey.Id)))
        {
            if (!account.Items.Take(PresentType.ItemPazzle, item, 1))
            {
                // The clear loop offers its own items, at the price of the stage that lends it the picture.
                if (rental is null || (item != rental.itemId1 && account.Play.Mode != EventType.ClearLoop))
                    continue;

                // The price is capped at what the player has, so paying can't fail: with a price
                // of 300 and 120 coins, 120 are taken.
                account.Purse.PayCoins(Math.Min(rental.itemId1Rental, account.Purse.Coins));
                // Ends renting for this play: the next item that isn't in the stock is passed
                // over.
                rental = null;
            }

            account.Counters.Add(MissionGoal.UseItem);
        }
    }

    private void Train(Account account, PlayResult result, int exp)
    {
        // A play whose partner can't be found trains nobody, but still gives its other rewards.
        if (account.Units.Find(account.Play.Party.Partner) is not { } partner)
            return;

        // The new exp is worked out by the level, from the one before training, and not simply
        // added here.
        partner.Exp = levels.TrainingOf(partner).LevelBefore.With(exp).Exp;
        partner.BurstBubbles += result.Bubbles;
        partner.UsedSkills += result.Skills;
        partner.FullScore += result.Score;
        account.Counters.Reach(MissionGoal.ReachUnitLevel, levels.LevelOf(partner));
    }

    /// <summary>
    /// Add sums up over plays, while Reach is given a value attained, such as this play's score or
    /// the present rank.
    /// </summary>
    private void Count(Account account, PlayResult result)
    {
        var counters = account.Counters;
        counters.Add(MissionGoal.ClearStage);
        counters.Add(MissionGoal.BurstBubbles, result.Bubbles);
        counters.Add(MissionGoal.UseSkill, result.Skills);
        counters.Add(MissionGoal.ScoreTogether, result.Score);
        counters.Reach(MissionGoal.ScoreAtOnce, result.Score);
        counters.Reach(MissionGoal.ReachRank, tables.Ranks.RankAt(account.RankExp));

        // Event plays stop here: they earn no stars, and aren't recorded as stages or chapters of
        // the main map.
        if (result.Mode != EventType.None)
        {
            counters.Add(MissionGoal.ClearEventStage);
            return;
        }

        // Counted on each clear, so playing a stage again earns its stars for the missions again.
        counters.Add(MissionGoal.EarnStars, result.Stars);

        if (result.Stars == StageRules.MostStars)
            counters.Add(MissionGoal.ClearWithAllStars);

        account.Stages.Record(result.Stage, result.Stars, result.Score);
        counters.Reach(MissionGoal.ReachStage, result.Stage);

        if (StageRules.EndsChapter(result.Stage))
            counters.Reach(MissionGoal.FinishChapter, StageRules.ChapterOf(result.Stage));
    }

    private JsonObject Write(Request request, PlayResult result, Payment payment)
    {
        var account = request.Account;

        // Stage progress is left out: the game compares its old progress with the result to detect a first clear.
        var data = PlayerReport.Join(PlayerReport.Balances(account), player.Rank(account), player.Stamina(account, request.Time));
        data[StageKey.RankUp] = payment.IsRankUp ? 1 : 0;

        var reply = new JsonObject
        {
            [StageKey.PlayerData] = data,
            [StageKey.DroppedCoins] = payment.Loot.Coins,
            [StageKey.DroppedItems] = new JsonArray([.. payment.Loot.Drops.Select(drop => new JsonObject
            {
                [ItemKey.Id] = drop.ItemId,
                [ItemKey.Type] = (int)drop.ItemType,
                [ItemKey.Count] = drop.ItemNum,
            })]),
        };

        // Without a partner the key is left out of the reply altogether.
        if (account.Units.Find(account.Play.Party.Partner) is { } partner)
        {
            var record = units.Write(account, partner);

            // The game adds these three keys itself, and throws when they are there already.
            record.Remove(UnitKey.UniqueId);
            record.Remove(UnitKey.UnitId);
            record.Remove(UnitKey.LevelMax);
            reply[StageKey.Partner] = record;
        }

        return reply;
    }
}

/// <summary>
/// What Pay hands on to Write: the loot just as it was drawn, and whether its exp led to a higher
/// rank.
/// </summary>
public sealed record Payment(StageLoot Loot, bool IsRankUp);
