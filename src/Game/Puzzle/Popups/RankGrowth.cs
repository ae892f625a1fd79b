using System.Globalization;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The player's own rank. A new one fills up the stamina.</summary>
public sealed class RankGrowth : GrowthRow
{
    private readonly Label tRankText;

    public RankGrowth()
        : base("gold", "ランクアップ！")
    {
        Portrait.Add(new Sprite("round") { FillsParent = true });
        Portrait.Add(new Label("ランク", TextStyles.Small) { Position = new(0, 20) });
        Portrait.Add(tRankText = new Label("", TextStyles.Large.In(Palette.Red)) { Position = new(0, -10), Weight = FontWeight.Black });
    }

    protected override string LevelFormat => "ランク {0}";

    protected override int Goal => UserData.leveldata.getExptoLevel(UserData.rank_exp, 1);

    public void Begin(long expBefore)
    {
        Restart(UserData.leveldata.getExptoLevel(expBefore, 1));
        Progress = FillOf(Level, expBefore);
        NameLabel.Text = UserData.user_name;
        ShowRank();
    }

    protected override void OnLevelUp()
    {
        Note.Text = "体力が 全回復しました";
        ShowRank();
    }

    protected override float FillOf(int level) => FillOf(level, UserData.rank_exp);

    private static float FillOf(int level, long exp)
        => Share(UserData.leveldata.getLevelupNeedExp(level), UserData.leveldata.getToNextLevelExp(level, exp));

    private void ShowRank() => tRankText.Text = Level.ToString(CultureInfo.InvariantCulture);
}
