using System.Collections;
using System.Globalization;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>
/// What a drive can do with the puzzle: <c>stage 12</c> opens a stage, <c>aim 3,7</c> lays a finger on a cell and
/// <c>release</c> lifts it, <c>shoot 3,7</c> throws there and waits for the board, <c>autoplay</c> plays to the end and
/// <c>autoplay 3</c> three shots, <c>lose</c> uses up the limit.
/// </summary>
public static class PuzzleDrive
{
    /// <param name="admit">Lets the server accept a play of a stage that the drive opens.</param>
    public static void AddPuzzle(this Drive drive, World world, Action<int>? admit = null)
    {
        drive.Add("stage", words => Open(words is [var number] ? number : "", admit));
        drive.Add("aim", words => Aim(world, words is [var cell] ? cell : ""));
        drive.Add("release", _ => Release(world));
        drive.Add("shoot", words => Shoot(FindPlay(world), words is [var cell] ? cell : ""));
        drive.Add("autoplay", words => PlayToEnd(FindPlay(world), words is [var turns] ? turns : ""));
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

    private static IEnumerable Lose(PazzleManager play)
    {
        while (play.phase < Phase.Player)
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

        while (play.phase != Phase.Player || play.player.isTradeing)
            yield return null;

        world.Input.PressPointer(world.Root.Find<PazzleView>()!.ToScreen(PlaceOf(play, cell)));
        yield return null;
    }

    private static IEnumerable Release(World world)
    {
        world.Input.ReleasePointer(world.Input.Pointer.Place);
        yield return null;
    }

    private static IEnumerable Shoot(PazzleManager play, string cell)
    {
        while (play.phase != Phase.Player || play.player.isTradeing)
            yield return null;

        var place = PlaceOf(play, cell);
        play.player.Aim(place - Field.Current);

        if (!play.player.OnShot())
            throw new DriveException($"{cell} lies too low to shoot at.");

        while (play.phase is Phase.Shooting or Phase.Pazzle or Phase.Reload)
            yield return null;
    }

    private static IEnumerable PlayToEnd(PazzleManager play, string turns)
    {
        var player = new AutoPlayer(play);
        var left = int.TryParse(turns, CultureInfo.InvariantCulture, out var shots) ? shots : int.MaxValue;

        while (left > 0 && play.phase is not (Phase.Continue or Phase.GameOver or Phase.GameClear or Phase._Max))
        {
            // A swap is a move too, but no shot.
            if (player.Move() && play.phase == Phase.Shooting)
                left--;

            yield return null;
        }
    }
}
