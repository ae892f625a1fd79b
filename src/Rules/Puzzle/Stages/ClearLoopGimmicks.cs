using static Vivevu.Rules.Puzzle.BubbleType;

namespace Vivevu.Rules.Puzzle;

/// <summary>The gimmicks of generated boards, by the names that the clear loop's table gives them.</summary>
public static class ClearLoopGimmicks
{
    private static readonly BubbleType[] usual = [Fulcrum, Rainbow, Box, Plus_Color_1, Minus_Color_1];

    private static readonly Dictionary<string, BubbleType> named = new()
    {
        ["支点"] = Fulcrum,
        ["プラス"] = Plus_Color_1,
        ["マイナス"] = Minus_Color_1,
        ["レインボー"] = Rainbow,
        ["箱"] = Box,
        ["岩"] = Rock,
        ["タイマーボム"] = TimerBomb,
        ["カラーボム"] = TimerBomb_Color_1,
        ["カメレオン"] = Chameleon_Color_1,
        ["スター"] = Star,
        ["空中ボム"] = AirBomb,
    };

    /// <summary>A name given twice comes twice as often. A text without a known name gives the usual gimmicks.</summary>
    public static BubbleType[] Read(string names)
        => names.Split('、').Where(named.ContainsKey).Select(name => named[name]).ToArray() is [_, ..] kinds ? kinds : usual;

    /// <summary>The cell code of one of the gimmicks, in any colour if it has one.</summary>
    public static int Draw(BubbleType[] kinds, Random random)
    {
        var kind = kinds[random.Next(kinds.Length)];
        return (int)kind + (kind is Plus_Color_1 or Minus_Color_1 or TimerBomb_Color_1 or Chameleon_Color_1 ? random.Next(1, 5) : 1);
    }

    /// <summary>Whether a cell holds a piece that a shot can't burst its way through.</summary>
    public static bool IsWall(int code)
        => (BubbleType)(code - 1) is (>= Fulcrum and <= Box) or Rock or BlackHole_A or BlackHole_B or (>= TunnelIn and <= Honeycomb)
            or HelpBox;
}
