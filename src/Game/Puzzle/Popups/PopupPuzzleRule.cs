using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>A card at the start of a play that says how it is won. It leaves by itself.</summary>
[Template("Puzzle_Rule")]
public sealed class PopupPuzzleRule : PaperPopup
{
    private const float ShowTime = 2;

    private readonly RulePanel[] panels;
    private Routine? wait;

    public PopupPuzzleRule()
        : base("クリアの 条件", height: 400, hasClose: false)
    {
        panels =
        [
            objAllRest = new RulePanel(ClearType.AllClear, OverType.BubbleRest),
            objAllTime = new RulePanel(ClearType.AllClear, OverType.TimeLimit),
            objRescueRest = new RulePanel(ClearType.Rescue, OverType.BubbleRest),
            objRescueTime = new RulePanel(ClearType.Rescue, OverType.TimeLimit),
            objScoreRest = new RulePanel(ClearType.Score, OverType.BubbleRest),
            objScoreTime = new RulePanel(ClearType.Score, OverType.TimeLimit),
        ];

        foreach (var panel in panels)
            Paper.Add(panel);

        Add(new Node { Name = "card", FillsParent = true, Touch = { Clicked = _ => Close() } });
    }

    public RulePanel objAllRest { get; }

    public RulePanel objAllTime { get; }

    public RulePanel objRescueRest { get; }

    public RulePanel objRescueTime { get; }

    public RulePanel objScoreRest { get; }

    public RulePanel objScoreTime { get; }

    public void Setup(PlayedStage stage)
    {
        foreach (var panel in panels)
            panel.ShowIf(stage);
    }

    public override void Close()
    {
        if (isAnimation || !IsLive)
            return;

        SoundManager.PlaySe(SE_PACK00.Cue.ALL_BUTTON);
        wait?.Stop();
        base.Close();
    }

    protected override void OnOpened() => wait = After(ShowTime, Close);
}
