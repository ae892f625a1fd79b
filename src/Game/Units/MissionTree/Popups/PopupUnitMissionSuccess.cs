/*
 * Presents the result of a claim once the unit's fresh record shows the node as claimed. Setup
 * lists the prizes, marks the positions as claimed, writes the summary, and starts the sound, the
 * motion and the tales. On closing, a tapped prize leads to its description, which later shows
 * this popup again without Setup. Closing without a tap tells the detail popup, which has the menu
 * draw the tree anew.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Stories;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>Shows all prizes of a claimed mission and what they have unlocked, and plays the tales among them.</summary>
[Template("Unit_Mission_Success", NeedsSetup = true)]
public sealed class PopupUnitMissionSuccess : ColumnPopup
{
    /// <summary>How long the player sees the prizes before a tale begins.</summary>
    private const float TalePause = 1.6f;

    private readonly ScrollColumn scrollPrice;
    private readonly Label label;
    private readonly MotionPlayer cheer;
    private PopupUnitMissionDetail? popParent;
    /// <summary>
    /// The row that was tapped, kept from the tap until OnClosed has chosen where to go.
    /// </summary>
    private UnitMissionTeamsListItem? tapIcon;

    public PopupUnitMissionSuccess()
        : base("鍛錬 達成！")
    {
        scrollPrice = AddSection("ほうび", UnitMissionTeamsListItem.NewList());
        label = AddText(style: TextStyles.Reading);
        Buttons.AddBack("閉じる", OnTapButton);
        cheer = Paper.Add(new MotionPlayer(LastingMotions.Find("mission-cheer")) { Anchor = Corner.Top });
    }

    public void Setup(PopupUnitMissionDetail detail)
    {
        popParent = detail;
        var unit = detail.unit;
        var rows = UnitMissionTeamsListItem.RowsOf(detail.prices, isTeams: false, OnButtonListItemPrice);
        scrollPrice.Show(rows);

        // One claim may settle several positions, so each one the table returns is flagged, not
        // just the tapped node.
        foreach (var point in LoadedTables.Trees.GetMissionsPosInNotClear(unit.getUnitRare(), detail.line, detail.pos, detail.IsCleared))
            unit.SetMissionTreeFrag(point.line, point.pos, MissionTreeFlag.Claimed);

        var tales = TalesOf(detail.prices, unit);
        label.Text = string.Join('\n', Summary(detail.prices, unit, tales.Count > 0));

        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP);
        cheer.Play("cheer");
        // The hops run down the list: row 0 starts after 0.3 s and row 3 after 0.3 + 3 × 0.08 =
        // 0.54 s.
        rows.ForEach(row => row.Celebrate(0.3f + (row.id * 0.08f)));

        if (tales.Count > 0)
            Run(IETell(tales));
    }

    public void OnButtonListItemPrice(UnitMissionTeamsListItem row)
    {
        // Must be set before Close, as OnClosed reads it to tell a tap from a plain close.
        tapIcon = row;
        Close();
    }

    public static void OnTapButton() => PopupManager.instance?.CloseAll();

    protected override void OnClosed()
    {
        if (tapIcon?.teams is { } prize && popParent is { } detail)
            PopupManager.Show<PopupUnitMissionPrice>().Setup(prize, detail.unit, isOpenSuccess: true);
        else
            popParent?.OnSuccess();

        // Without this reset, a plain close after coming back from a description would open that
        // description again.
        tapIcon = null;
    }

    /// <summary>
    /// Prizes whose story isn't in the table drop out at OfType, so the summary's line on tales
    /// appears only if there is one to play. The rest run in the order of their numbers.
    /// </summary>
    private static List<StoryTable.Param> TalesOf(List<Teams> prizes, UnitBubbleData unit) =>
    [
        .. prizes.Where(prize => prize.type_price == PriceType.Story)
            .OrderBy(prize => prize.num)
            .Select(prize => StoryTableManager.GetStory(StoryType.Chara, unit.getUnitID(), prize.num))
            .OfType<StoryTable.Param>(),
    ];

    // The unit's record has just come from the server and holds the new caps and the new bonus, so nothing is added to it here.
    private static IEnumerable<string> Summary(List<Teams> prizes, UnitBubbleData unit, bool hasTales)
    {
        var byType = prizes.ToLookup(prize => prize.type_price);

        if (prizes.Exists(prize => PresentPushData.Of(prize) is not null))
            yield return "アイテムはプレゼントボックスに送られました";

        if (byType.Contains(PriceType.SkillLevelcapRelease))
            yield return $"スキルレベル{unit.getUnitSkillLevelMax()}までが開放されました";

        if (byType.Contains(PriceType.LevelcapRelease))
            yield return $"レベル{unit.GetUnitLevelMax()}までが開放されました";

        // Several score prizes make one line: 5 and 10 give 15. A type without prizes yields an
        // empty group and a sum of 0, which writes nothing.
        if (byType[PriceType.ScoreUp].Sum(prize => prize.num) is > 0 and var score)
            yield return $"獲得スコアが{score}増加しました";

        if (hasTales)
            yield return "シナリオは記録室から確認することができます";
    }

    private IEnumerator IETell(List<StoryTable.Param> tales)
    {
        yield return this.Guard(IEPause());

        foreach (var tale in tales)
        {
            yield return StoryManager.IEPlayThrough(tale);
            yield return null;
        }

        static IEnumerator IEPause()
        {
            yield return Wait.Seconds(TalePause);
        }
    }
}
