/*
 * Checks the path that GetMissionsPosInNotClear walks back from a node through a small two-branch
 * tree. Points are written as "line,pos", in the order of the walk from the asked node towards the
 * start of the trunk.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Tests.Rules.Tables;

public class MissionTreeTableTests
{
    private static readonly MissionTreeMap.Node none = new(0, false, false, false);

    // The trunk has nodes 0 to 3; at 3 the lower branch begins, which has a gap before its node 4.
    private static readonly MissionTreeTable table = new()
    {
        maps =
        [
            new MissionTreeMap
            {
                list =
                [
                    new([]),
                    new([new(1, true, false, false), new(2, true, false, false), new(3, true, false, false), new(4, false, false, true)]),
                    new([none, none, none, new(5, true, false, false), new(6, false, false, false)]),
                ],
            },
        ],
        datas = [new MissionTreeDataList { list = [.. Enumerable.Range(1, 6).Select(id => new MissionTreeDataList.Mission(id, [], []))] }],
    };

    /// <summary>
    /// From 2,3 the walk meets the gap at 2,2 and goes on at 1,3, the same pos one line up. A
    /// cleared node ends the walk and is left out, unless it is the starting node itself. A start
    /// on a gap or outside the tree gives no points.
    /// </summary>
    [TestCase(1, 3, "", "1,3 1,2 1,1 1,0")]
    [TestCase(1, 3, "1,1", "1,3 1,2")]
    [TestCase(1, 3, "1,3", "1,3")]
    [TestCase(2, 4, "", "2,4 2,3 1,3 1,2 1,1 1,0")]
    [TestCase(2, 4, "1,3", "2,4 2,3")]
    [TestCase(2, 0, "", "")]
    [TestCase(0, 9, "", "")]
    public void TheWayBackEndsAtWhatIsCleared(int line, int pos, string cleared, string way)
    {
        var points = table.GetMissionsPosInNotClear(1, line, pos, point => cleared.Split(' ').Contains($"{point.line},{point.pos}"));
        Assert.That(string.Join(' ', points.Select(point => $"{point.line},{point.pos}")), Is.EqualTo(way));
    }
}
