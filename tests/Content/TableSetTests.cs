/*
 * Reads the repository's content through TableSet, as it stands and with a planted fault. The
 * fault cases work on a temporary copy, so the real files stay untouched, and expect a
 * FaultException whose first fault names the file, the line and the reason.
 */
using Vivevu.Content;
using Vivevu.Content.Tables;

namespace Vivevu.Tests.Content;

/// <summary>The real content, followed from end to end.</summary>
public class TableSetTests
{
    private static readonly string root = Project.FindRoot(AppContext.BaseDirectory);

    [Test]
    public void TheContentOfTheGameHasNoFaults() => Assert.That(() => TableSet.Read(new Project(root, "")), Throws.Nothing);

    [Test]
    public void UnitsOfOneCharacterStandTogetherByName()
    {
        var units = TableSet.Read(new Project(root, "")).Unit.dataMaster.Values.OrderBy(unit => unit.name_read, StringComparer.Ordinal).ToList();
        var places = units.Select((unit, place) => (unit.id_chara, place)).GroupBy(unit => unit.id_chara, unit => unit.place);
        // Places without a gap span one less than their count: 4, 5, 6 give 6 - 4 = 2 = 3 - 1,
        // while 4, 5, 7 give 3 and fail.
        Assert.That(places, Has.All.Matches<IGrouping<int, int>>(group => group.Max() - group.Min() == group.Count() - 1));
    }

    /// <summary>
    /// Each case gives a file, the text to look for, its replacement and the message. Only the
    /// first occurrence is replaced, and the text must exist, or the slicing below throws.
    /// </summary>
    [TestCase("tables/units.txt", "1 | 1.1 | 3 | 1 | 6 | C", "1 | 1.1 | 3 | 1 | 99 | C", "no kinds 99.")]
    [TestCase("tables/units.txt", "2 | 1.2 | 2", "1 | 1.2 | 2", "units 1 stands where 2 belongs.")]
    [TestCase("tables/server.txt", "nakama:6 1", "nakama:666 1", "no units 666.")]
    [TestCase("tables/stages.txt", "pazzle_shoot", "pazzle_shout", "no text tutorial_pazzle_shout_1.")]
    [TestCase("tables/trees.txt", "t0 | UnitLv 2", "t0 | UnitLv 99", "UnitLv 99 can't be reached here yet.")]
    [TestCase("tables/items.txt", "## material", "31 | 水 | 水です。\n## material", "no stage drops this item, and no recipe makes it.")]
    [TestCase("tables/stages.txt", "## gates", "## chapters: id\n## gates", "there is a list chapters already.")]
    [TestCase("stories/quest_0001.txt", "@se ADV_FOOT5", "@se ADV_FEET", "no cue ADV_FEET.")]
    public void AFaultIsToldWithItsLine(string file, string right, string wrong, string message)
    {
        var folder = Directory.CreateTempSubdirectory("vivevu").FullName;

        try
        {
            var sources = Directory.GetFiles(Path.Combine(root, "content"), "*", SearchOption.AllDirectories);

            // Pictures are left out of the copy. The path is taken relative to the root, so a
            // checkout below a folder of that name still copies its content.
            foreach (var source in sources.Where(path => !Path.GetRelativePath(root, path).Contains("pictures")))
            {
                var copy = Path.Combine(folder, Path.GetRelativePath(root, source));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(source, copy);
            }

            var path = Path.Combine(folder, "content", file);
            var text = File.ReadAllText(path);
            var place = text.IndexOf(right, StringComparison.Ordinal);
            File.WriteAllText(path, text[..place] + wrong + text[(place + right.Length)..]);

            var fault = Assert.Throws<FaultException>(() =>
            {
                // Either call may raise the expected fault; when the tables already fail to read,
                // the item check isn't reached.
                TableSet.Read(new Project(folder, ""));
                ItemCheck.Check(new Project(folder, ""));
            })!.Faults.First();

            Assert.That(fault.ToString(), Is.EqualTo($"content/{file}:{text.AsSpan(0, place).Count('\n') + 1}: {message}"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
