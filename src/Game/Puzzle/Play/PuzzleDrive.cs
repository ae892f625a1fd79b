using System.Collections;
using System.Globalization;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>
/// What a drive can do with the puzzle: <c>stage 12</c> opens a stage, <c>aim 3,7</c> lays a finger on a cell,
/// <c>press NAME</c> on a control, and <c>release</c> lifts it,
/// <c>shoot 3,7</c> throws there and waits for the board, <c>autoplay</c> plays to the end and
/// <c>autoplay 3</c> three shots, <c>autoplay skill</c> with the skill, <c>lose</c> uses up the limit. <c>partner 50</c> takes
/// an owned unit along, <c>gauge</c> fills its skill, and <c>turn</c> waits for the player's move.
/// <c>carry 11 7</c> takes owned items into the next stage, and <c>autoplay items</c> uses them.
/// </summary>
public static class PuzzleDrive
{
    /// <param name="admit">Lets the server accept a play of a stage that the drive opens.</param>
    public static void AddPuzzle(this Drive drive, World world, Action<int>? admit = null)
    {
        drive.Add("stage", words => Open(words is [var number] ? number : "", admit));
        drive.Add("aim", words => Aim(world, words is [var cell] ? cell : ""));
        drive.Add("press", words => Press(drive.Driver, Drive.Word(words, 0)));
        drive.Add("release", _ => Release(world));
        drive.Add("shoot", words => Shoot(FindPlay(world), words is [var cell] ? cell : ""));
        drive.Add("autoplay", words => PlayToEnd(FindPlay(world), words));
        drive.Add("partner", words => Partner(world, (int)Drive.Number(words, 0, 1)));
        drive.Add("carry", Carry);
        drive.Add("gauge", _ => Fill(FindPlay(world)));
        drive.Add("turn", _ => Turn(FindPlay(world)));
        drive.Add("lose", _ => Lose(FindPlay(world)));
    }

    private static PazzleManager FindPlay(World world)
        => world.Root.Find<PazzleView>()?.Play ?? throw new DriveException("There is no board.");

    private static IEnumerable Open(string number, Action<int>? admit)
    {
        if (!int.TryParse(number, CultureInfo.InvariantCulture, out var stage))
            throw new DriveException($"\"{number}\" is no stage.");

        admit?.Invoke(stage);
        StaticFunctions.SetEventType(0);
        DeliveryDataManager.instance!.SetStageId(stage);
        StaticFunctions.NextScene(SceneName.Puzzle);
        yield return null;

        while (SequenceManager.instance!.isLoading)
            yield return null;
    }

    private static IEnumerable Partner(World world, int kind)
    {
        var unit = UnitResources.getUserUnitData().Values.FirstOrDefault(owned => owned.getUnitID() == kind)
            ?? throw new DriveException($"The player has no unit {kind}.");

        var call = world.Root.Run(StaticAPI.IESetLikeUnit(world.Root, unit, subId: 0));
        return DriverSteps.While(() => call.IsRunning, "The partner didn't change");
    }

    private static IEnumerable Carry(IReadOnlyList<string> words)
    {
        ItemResources.instance!.SetUseItemPazzle(words.Select((_, place) => (int)Drive.Number(words, place, 0)));
        yield break;
    }

    private static IEnumerable Turn(PazzleManager play)
        => DriverSteps.While(() => play.phase < Phase.Continue && !play.AwaitsShot, "The turn didn't come");

    private static IEnumerable Fill(PazzleManager play)
    {
        play.player.AddSkillGauge(play.maxSkillGauge);
        yield return null;
    }

    private static IEnumerable Lose(PazzleManager play)
    {
        // Cut off in the middle, the old turn would run on beside the next one.
        while (!play.AwaitsShot)
            yield return null;

        play.rule.AddBubbleRest(-play.rule.bubbleRest, reload: false);
        play.rule.AddTimeLimit(-play.rule.timeLimit);
        play.SetPhase(Phase.Reload);
        yield return null;
    }

    private static System.Numerics.Vector2 PlaceOf(PazzleManager play, string cell)
    {
        if (cell.Split(',') is not [var column, var row])
            throw new DriveException($"\"{cell}\" is no cell such as 3,7.");

        return play.pazzle.GetWorldPos(int.Parse(column, CultureInfo.InvariantCulture), int.Parse(row, CultureInfo.InvariantCulture));
    }

    private static IEnumerable Aim(World world, string cell)
    {
        var play = FindPlay(world);

        while (!play.AwaitsShot)
            yield return null;

        world.Input.PressPointer(world.Root.Find<PazzleView>()!.ToScreen(PlaceOf(play, cell)));
        yield return null;
    }

    private static IEnumerable Press(Driver driver, string what)
    {
        var control = driver.Sight.Find(what).FirstOrDefault() ?? throw new DriveException($"\"{what}\" doesn't show.");
        driver.World.Input.PressPointer(control.ToWorld(control.Rect.Centre));
        yield return null;
    }

    private static IEnumerable Release(World world)
    {
        world.Input.ReleasePointer(world.Input.Pointer.Place);
        yield return null;
    }

    private static IEnumerable Shoot(PazzleManager play, string cell)
    {
        while (!play.AwaitsShot)
            yield return null;

        var place = PlaceOf(play, cell);
        play.player.Aim(place - Field.Current);

        if (!play.player.OnShot())
            throw new DriveException($"{cell} lies too low to shoot at.");

        while (play.phase is Phase.Shooting or Phase.Pazzle or Phase.Reload)
            yield return null;
    }

    private static IEnumerable PlayToEnd(PazzleManager play, IReadOnlyList<string> words)
    {
        var player = new AutoPlayer(play) { UsesSkill = words.Contains("skill"), UsesItems = words.Contains("items") };
        var left = int.TryParse(words.FirstOrDefault(), CultureInfo.InvariantCulture, out var shots) ? shots : int.MaxValue;

        while (left > 0 && play.phase is not (Phase.Continue or Phase.GameOver or Phase.GameClear or Phase._Max))
        {
            // A swap is a move too, but no shot.
            if (player.Move() && play.phase == Phase.Shooting)
                left--;

            yield return null;
        }
    }
}
