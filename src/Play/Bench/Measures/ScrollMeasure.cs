/*
 * Fills the player's account up to 500 units, opens the unit list and drags it to its end while
 * frames are recorded. The frames are returned only when the list holds 500 items and has reached
 * its end; otherwise it throws.
 */
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Server.Tables;
using Vivevu.Units;

namespace Vivevu.Play.Bench;

/// <summary>Flings the player's list of 500 units, of all kinds, from its top to its end.</summary>
internal static class ScrollMeasure
{
    private const int Units = 500;
    private const int MostStrokes = 100;

    public static List<FrameCost> Take(MeasuredGame game)
    {
        int[] kinds = [.. game.Accounts.Tables.Unit.dataMaster.Keys];

        // Starts from the units already owned: with 20 it gives 480, taking the kinds in turn.
        for (var unit = game.Accounts.Read(UserData.user_id).Units.List.Count; unit < Units; unit++)
            game.Accounts.Give(UserData.user_id, new Reward(PresentType.Unit, kinds[unit % kinds.Length], 1));

        game.Play($"open {SceneName.Unit}", "tap いちらん", "wait 1");
        var list = game.World.Root.All<ReuseScrollUnit>().Single(list => list.IsLive);

        var frames = game.Record(() =>
        {
            // The cap ends the loop even if the list stops moving.
            for (var stroke = 0; stroke < MostStrokes && list.VerticalPosition > 0; stroke++)
                game.Play("drag 375,450 375,850 0.25", "wait 0.4");
        });

        return list.Items.Count == Units && list.VerticalPosition <= 0
            ? frames
            : throw new InvalidOperationException($"The list didn't scroll through {Units} units.");
    }
}
