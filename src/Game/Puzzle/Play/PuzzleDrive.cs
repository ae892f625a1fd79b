using System.Collections;
using System.Globalization;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>What a drive can do on a board: <c>shoot 3,7</c> aims at a cell, <c>autoplay</c> plays the stage to its end.</summary>
public static class PuzzleDrive
{
    public static void AddPuzzle(this Drive drive, World world)
    {
        drive.Add("shoot", words => Shoot(FindPlay(world), words is [var cell] ? cell : ""));
        drive.Add("autoplay", _ => PlayToEnd(FindPlay(world)));
    }

    private static PazzleManager FindPlay(World world)
        => world.Root.Find<PazzleView>()?.Play ?? throw new DriveException("There is no board.");

    private static IEnumerable Shoot(PazzleManager play, string cell)
    {
        if (cell.Split(',') is not [var column, var row])
            throw new DriveException($"\"{cell}\" is no cell such as 3,7.");

        while (play.phase != Phase.Player || play.player.isTradeing)
            yield return null;

        var place = play.pazzle.GetWorldPos(int.Parse(column, CultureInfo.InvariantCulture), int.Parse(row, CultureInfo.InvariantCulture));
        play.player.Aim(place - Field.Current);

        if (!play.player.OnShot())
            throw new DriveException($"{cell} lies too low to shoot at.");

        while (play.phase is Phase.Shooting or Phase.Pazzle or Phase.Reload)
            yield return null;
    }

    private static IEnumerable PlayToEnd(PazzleManager play)
    {
        var player = new AutoPlayer(play);

        while (play.phase is not (Phase.Continue or Phase.GameOver or Phase.GameClear or Phase._Max))
        {
            player.Move();
            yield return null;
        }
    }
}
