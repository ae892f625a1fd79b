/*
 * Checks that StaticState puts back plain fields, arrays, nested objects, collections and fields
 * of a generic base, and leaves a ProcessCache field alone. The nested Feature has one member for
 * each case.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Play;

public class StaticStateTests
{
    [Test]
    public void EveryKindOfStaticStateComesBackButCaches()
    {
        // The state has to be taken before the first change, as Restore returns to this moment.
        var state = new StaticState(typeof(Feature).Assembly, [typeof(Feature)]);

        // The second round shows that changes after a restore don't reach the remembered copy.
        foreach (var round in (int[])[1, 2])
        {
            Feature.Count = 9;
            Feature.Chosen = new Feature();
            Feature.Flags[1] = 9;
            Feature.Settings.Volume = 9;
            Feature.Lists["first"].Add(9);
            Feature.Lists["second"] = [9];
            Feature.Read.Add(round);
            state.Restore();

            Assert.That((Feature.Count, Feature.Chosen, Feature.Flags[1], Feature.Settings.Volume), Is.EqualTo((3, (Feature?)null, 0, 5)));
            Assert.That(Feature.Lists, Is.EqualTo(new Dictionary<string, List<int>> { ["first"] = [1] }));
            // Read is never put back, so it grows to one entry and then two.
            Assert.That(Feature.Read, Has.Count.EqualTo(round));
        }
    }

    private class Holder<T>
    {
        public static T? Chosen { get; set; }
    }

    private sealed class Feature : Holder<Feature>
    {
        public static readonly int[] Flags = new int[2];
        public static readonly Dictionary<string, List<int>> Lists = new() { ["first"] = [1] };

        [ProcessCache]
        public static readonly List<int> Read = [];

        public static int Count { get; set; } = 3;

        public static Feature Settings { get; } = new();

        public int Volume { get; set; } = 5;
    }
}
