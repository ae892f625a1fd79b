namespace Vivevu.App;

/// <summary>A lottery in which every result has its own weight.</summary>
/// <param name="isEqualSumValue">A result that is added again raises its weight instead of taking part twice.</param>
/// <param name="random">The random source.</param>
public sealed class Rot<T>(bool isEqualSumValue, Random random)
    where T : class
{
    private readonly List<Lottery> list = [];

    public int count => list.Count;

    public float sumRate { get; private set; }

    public bool isEqualSumValue { get; } = isEqualSumValue;

    public void Add(T result, float rate)
    {
        var known = isEqualSumValue ? list.FindIndex(entry => entry.Result == result) : -1;

        if (known < 0)
            list.Add(new Lottery(result, rate));
        else
            list[known] = new Lottery(result, list[known].Rate + rate);

        MathSumRate();
    }

    public void Remove(T result)
    {
        list.RemoveAll(entry => entry.Result == result);
        MathSumRate();
    }

    public void Clear()
    {
        list.Clear();
        MathSumRate();
    }

    /// <summary>One draw. A lone entry wins whatever its weight; where none has any, nothing is drawn.</summary>
    public T? ToRot()
    {
        if (list.Count <= 1)
            return list.FirstOrDefault().Result;

        var draw = random.NextSingle() * sumRate;
        var total = 0f;
        T? last = null;

        foreach (var entry in list.Where(entry => entry.Rate > 0))
        {
            total += entry.Rate;
            last = entry.Result;

            if (draw < total)
                break;
        }

        return last;
    }

    public T?[]? ToRot(int count) => count < 1 ? null : [.. Enumerable.Range(0, count).Select(_ => ToRot())];

    public float GetRate(T result, bool inPercent = false)
    {
        var rate = list.Where(entry => entry.Result == result).Sum(entry => entry.Rate);
        return inPercent && rate > 0 ? rate / sumRate * 100 : rate;
    }

    private void MathSumRate() => sumRate = list.Where(entry => entry.Rate > 0).Sum(entry => entry.Rate);

    private readonly record struct Lottery(T Result, float Rate);
}
