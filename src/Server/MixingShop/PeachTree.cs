namespace Vivevu.Server.MixingShop;

/// <summary>A peach on its branch: it ripens in three steps.</summary>
public readonly record struct Peach(long Id, int Grade, long CreatedAt)
{
    public const int Ripe = 3;

    /// <summary>Seconds from one step to the next. The tree then bears about six peaches a day, for two or three pots.</summary>
    public const long StepTime = 15 * 3600;

    public int StepAt(long now) => (int)Math.Clamp(1 + ((now - CreatedAt) / StepTime), 1, Ripe);
}

/// <summary>The player's peach tree. Where one was taken, another begins to grow.</summary>
public sealed class PeachTree
{
    private const int Places = 8;
    private const long Spacing = Peach.StepTime / 3;

    public long LastId { get; set; }

    public List<Peach> Peaches { get; set; } = [];

    public bool HasRipe(long now) => Peaches.Exists(peach => peach.StepAt(now) == Peach.Ripe);

    /// <summary>Fills the tree at the player's first visit to the shop.</summary>
    public void PlantOnce(long now, Random random)
    {
        // Two are ripe at once, and the others follow one by one.
        for (var place = Peaches.Count; place < Places; place++)
            Peaches.Add(Grow(now - (place * Spacing), random));
    }

    /// <summary>Takes a ripe peach. One that was taken before gives nothing, since reports can come twice.</summary>
    public Peach? Take(long id, long now, Random random)
    {
        var place = Peaches.FindIndex(peach => peach.Id == id);

        if (place < 0 || Peaches[place].StepAt(now) < Peach.Ripe)
            return null;

        var taken = Peaches[place];
        Peaches[place] = Grow(now, random);
        return taken;
    }

    private Peach Grow(long now, Random random) => new(++LastId, random.Next(100) switch
    {
        < 45 => 1,
        < 85 => 2,
        _ => 3,
    }, now);
}
