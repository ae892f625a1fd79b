using System.Collections;
using System.Collections.Immutable;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>The clouds over the board, in two rows of three places. Shots drive them from place to place.</summary>
public sealed class PazzleSkyArray(PazzleManager stage)
{
    private const int Rows = 2;
    private const int Slots = 3;

    private PazzleCloud?[][] listClouds = NewSky();

    // Where the clouds wait while a vacuum keeps the sky clear.
    private PazzleCloud?[][]? listClouds_tmp;

    /// <summary>The clouds by their places: the upper row first.</summary>
    public IReadOnlyList<IReadOnlyList<PazzleCloud?>> Cloud_List => listClouds;

    public bool isCloud => Clouds.Length > 0;

    /// <summary>The clouds that are in the sky now, in the order of their places.</summary>
    public ImmutableArray<PazzleCloud> Clouds { get; private set; } = [];

    /// <summary>Drives a cloud off to a free place, away from where the shot is. Without a free one it stays.</summary>
    public IEnumerator IESetCloudMove(PazzleCloud cloud, Vector2 shot)
    {
        var (row, slot) = Find(cloud);

        if (row < 0)
            yield break;

        var isRight = shot.X > cloud.Position.X;

        (int Row, int Slot)[] goals = cloud.PushFrom(shot) switch
        {
            CloudPush.Right => [(row, slot + 1), (row, slot - 1), (row + 1, slot), (row - 1, slot)],
            CloudPush.Left => [(row, slot - 1), (row, slot + 1), (row + 1, slot), (row - 1, slot)],
            _ when isRight => [(row - 1, slot), (row + 1, slot), (row, slot - 1), (row, slot + 1)],
            _ => [(row - 1, slot), (row + 1, slot), (row, slot + 1), (row, slot - 1)],
        };

        stage.Sound("ST_GIMM20");

        foreach (var goal in goals)
        {
            if (goal is not { Row: >= 0 and < Rows, Slot: >= 0 and < Slots } || listClouds[goal.Row][goal.Slot] is not null)
                continue;

            listClouds[row][slot] = null;
            listClouds[goal.Row][goal.Slot] = cloud;
            cloud.Position = PlaceOf(goal.Row, goal.Slot);
            NoteChange();
            yield break;
        }
    }

    /// <summary>Clears the sky for a while. Clouds that are away already stay away, and none gets lost.</summary>
    public IEnumerator IESetCloudOff()
    {
        if (listClouds_tmp is not null)
            yield break;

        listClouds_tmp = listClouds;
        listClouds = NewSky();
        NoteChange();
    }

    /// <summary>Lets the clouds come back to where they were.</summary>
    public IEnumerator IESetCloudOn()
    {
        if (listClouds_tmp is null)
            yield break;

        listClouds = listClouds_tmp;
        listClouds_tmp = null;
        NoteChange();
    }

    /// <summary>The places of all clouds, for the undo; those that are away count where they will return.</summary>
    internal PazzleCloud?[][] CopyPlaces() => Array.ConvertAll(listClouds_tmp ?? listClouds, row => row.ToArray());

    internal void SetPlaces(PazzleCloud?[][] places)
    {
        if (listClouds_tmp is null)
            listClouds = places;
        else
            listClouds_tmp = places;

        for (var row = 0; row < Rows; row++)
        {
            for (var slot = 0; slot < Slots; slot++)
                places[row][slot]?.Position = PlaceOf(row, slot);
        }

        NoteChange();
    }

    internal void CreateClouds(PazzleStageData data)
    {
        for (var row = 0; row < Math.Min(Rows, data.cloud.Count); row++)
        {
            for (var slot = 0; slot < Math.Min(Slots, data.cloud[row].x.Count); slot++)
            {
                if (data.cloud[row].x[slot])
                    listClouds[row][slot] = stage.resources.CreateCloud(PlaceOf(row, slot));
            }
        }

        ListClouds();
    }

    private static PazzleCloud?[][] NewSky() => [new PazzleCloud?[Slots], new PazzleCloud?[Slots]];

    private void NoteChange()
    {
        ListClouds();
        stage.pazzle.Version++;
    }

    private void ListClouds() => Clouds = [.. listClouds.SelectMany(row => row).OfType<PazzleCloud>()];

    private Vector2 PlaceOf(int row, int slot)
        => new((slot - 1) * 3 * stage.pazzle.BubbleWidth, row == 0 ? 4 * stage.pazzle.BubbleHeight : 0);

    private (int Row, int Slot) Find(PazzleCloud cloud)
    {
        for (var row = 0; row < Rows; row++)
        {
            if (Array.IndexOf(listClouds[row], cloud) is >= 0 and var slot)
                return (row, slot);
        }

        return (-1, -1);
    }
}
