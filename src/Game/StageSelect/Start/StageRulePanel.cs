using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>What clears a stage, and its limit in shots or seconds.</summary>
public sealed class StageRulePanel : Sprite
{
    private readonly Label normaType;
    private readonly Label normaNum;
    private readonly Label normaText;

    public StageRulePanel()
        : base("panel_violet")
    {
        Size = new(626, 118);
        Children =
        [
            new Label("クリアの 条件", TextStyles.Small.In(Palette.Gold)) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(32, -27) },
            normaText = new Label("", TextStyles.NoteOutlined)
            {
                Anchor = Corner.Left, Pivot = Corner.Left, Position = new(32, -14), Size = new(446, 70), Align = Corner.Left, LineSpacing = 1.3f,
            },
            new Sprite("round")
            {
                Anchor = Corner.Right,
                Position = new(-80, 0),
                Size = new(100),
                Children =
                [
                    normaType = new Label("", TextStyles.Small) { Position = new(0, 20) },
                    normaNum = new Label("", TextStyles.Large.In(Palette.Red)) { Position = new(0, -10), Size = new(78, 46) },
                ],
            },
        ];
    }

    /// <summary>Shows the limit that the play will have, which an event can change.</summary>
    public void Show(PazzleOrder order)
    {
        var (stage, isClearLoop) = (order.Stage, order.EventType == EventType.ClearLoop);

        if (stage.isRest || isClearLoop)
            (normaType.Text, normaNum.Text) = ("手玉", $"{order.Shots}");
        else if (stage.isTime)
            (normaType.Text, normaNum.Text) = ("時間", $"{(int)order.Seconds}秒");

        var limit = stage.isRest || isClearLoop ? TextTable.Get("clear_rule_line2_limit") + "\n"
            : stage.isTime ? TextTable.Get("clear_rule_line2_time") + "\n"
            : "";

        normaText.Text = limit + TextTable.Get(stage switch
        {
            _ when isClearLoop => "clear_rule_line3_bubble",
            { helpCount: >= 1 } => "clear_rule_line3_help",
            { scoreClear: >= 1 } => "clear_rule_line3_score",
            _ => "clear_rule_line3_bubble",
        });
    }
}
