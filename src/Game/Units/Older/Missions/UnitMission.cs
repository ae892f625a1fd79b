namespace Vivevu.Units;

/// <summary>The steps of the older mission strip. They are the same for every unit, and a claim is kept nowhere else.</summary>
public sealed class UnitMission
{
    private List<int[]> list = [];

    /// <summary>The columns of a row.</summary>
    public enum Keys
    {
        Lv,
        MissionId,
        MissionLevel,
        PriceType,
        PriceId,
        PriceNum,
        Success,
        GetPrice,
        GetPriceMatId,
        GetPriceMatNum,
    }

    public int Count => list.Count;

    /// <summary>The first row that isn't claimed; <see cref="Count"/> when all are.</summary>
    public int currentId => list.TakeWhile(row => row[(int)Keys.GetPrice] != 0).Count();

    public bool isAllClear => currentId >= Count;

    public void InitMissions() => list =
    [
        [1, 1, 1, 0, 1, 10, 1, 0, 1, 10],
        [5, 2, 3, 1, 1, 1, 1, 0, 1, 10],
        [10, 3, 5, 2, 1, 1, 1, 0, 1, 10],
        [20, 4, 10, 3, 1, 1, 1, 0, 1, 10],
        [30, 5, 15, 2, 2, 1, 1, 0, 1, 10],
        [40, 6, 20, 3, 2, 1, 1, 0, 1, 10],
        [50, 7, 30, 3, 3, 1, 1, 0, 1, 10],
        [60, 8, 45, 1, 2, 1, 1, 0, 1, 10],
        [70, 9, 60, 2, 3, 1, 1, 0, 1, 10],
        [80, 10, 80, 2, 4, 1, 1, 0, 1, 10],
        [90, 11, 100, 3, 4, 1, 1, 0, 1, 10],
    ];

    public int GetData(int row, Keys key) => list[row][(int)key];

    public void SetData(int row, Keys key, int value) => list[row][(int)key] = value;
}
