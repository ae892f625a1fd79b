/*
 * Shows what ends a stage and what clears it, as texts set by Show from a PazzleOrder. The limit
 * and the goal are read from the order rather than from the raw stage data, so the panel follows
 * what the order makes of the event type and level.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>What clears a stage, and its limit in shots or seconds.</summary>
public sealed class StageRulePanel : Sprite
{
    private readonly Label normaType;
    /// <summary>
    /// Holds the shots, or the seconds with their fraction cut off: 59.9 is shown as 59秒. With any
    /// other way of ending, this and normaType are blank.
    /// </summary>
    private readonly Label normaNum;
    private readonly Label normaText;
    private readonly Label goal;

    /// <summary>
    /// The labels are built empty and kept in fields, so Show can be called again and replaces the
    /// former texts.
    /// </summary>
    public StageRulePanel()
        : base("panel_violet")
    {
        Size = new(626, 118);
        Children =
        [
            new Label("クリアの 条件", TextStyles.Small.In(Palette.Gold))
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.Left,
                Position = new(32, -27),
            },
            goal = new Label("", TextStyles.NoteOutlined)
            {
                Anchor = Corner.TopRight,
                Pivot = Corner.Right,
                Position = new(-148, -27),
            },
            normaText = new Label("", TextStyles.NoteOutlined)
            {
                Anchor = Corner.Left,
                Pivot = Corner.Left,
                Position = new(32, -14),
                Size = new(446, 70),
                Align = Corner.Left,
                LineSpacing = 1.3f,
            },
            new Sprite("round")
            {
                Anchor = Corner.Right,
                Position = new(-80, 0),
                Size = new(106),
                Children =
                [
                    normaType = new Label("", TextStyles.Small) { Position = new(0, 20) },
                    normaNum = new Label("", TextStyles.Large.In(Palette.Red)) { Position = new(0, -10), Size = new(68, 44) },
                ],
            },
        ];
    }

    /// <summary>Shows the limit that the play will have, which an event can change.</summary>
    public void Show(PazzleOrder order)
    {
        (normaType.Text, normaNum.Text) = order.Over switch
        {
            OverType.BubbleRest => ("手玉", $"{order.Shots}"),
            OverType.TimeLimit => ("時間", $"{(int)order.Seconds}秒"),
            _ => ("", ""),
        };
        // The score needed is named only where the score clears the stage; otherwise the text is
        // emptied, which also removes one from an earlier call.
        goal.Text = order.Clear == ClearType.Score ? TextTable.Get("clear_rule_line1_score", order.Stage.scoreClear) : "";
        normaText.Text = string.Join('\n', RuleText.LimitAndGoal(order.Clear, order.Over));
    }
}
