using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>The play on the screen, as the server's calls and the popups over it know it.</summary>
public sealed class PlayedStage : IPlayedStage
{
    // The reply to a clear changes the player's record, so what this play means for it is read before.
    private readonly int levelBefore;
    private readonly int highScoreBefore;
    private readonly PlayerOrder player;
    private readonly PazzleView view;

    public PlayedStage(SceneInitializePazzle scene, PazzleView view, PlayerOrder player, int stageId)
    {
        (this.view, this.player, StageId) = (view, player, stageId);
        levelBefore = UserData.GetStageProgress(stageId);
        highScoreBefore = UserData.GetStageHighScore(stageId);
        End = new StageEnd(this, scene, view);
        Break = new StageBreak(this, scene, view);
        PlaySession.Stage = this;
    }

    /// <summary>The running play, if there is one.</summary>
    public static PlayedStage? Current => PlaySession.Stage as PlayedStage;

    public PazzleManager Play => view.Play;

    public EventType Mode => Play.order.EventType;

    /// <summary>The stage lies on the main map or on an event's small one, and earns stars; other events count points.</summary>
    public bool IsOnMap => Mode is EventType.None or EventType.MiniMap;

    public int StageId { get; }

    public EventPlay Event { get; } = new();

    public StageEnd End { get; }

    public StageBreak Break { get; }

    /// <summary>The stage is being left: its rules stand still, and nothing opens over it any more.</summary>
    public bool IsLeaving
    {
        get => view.IsStopped;
        set => view.IsStopped = value;
    }

    /// <summary>The last move may have won the play, and the server hasn't answered to that.</summary>
    public bool IsUndecided => !IsLeaving && !End.IsReported
        && (Play.phase is Phase.Reload or Phase.Shooting or Phase.Pazzle or Phase.GameClear || Play.skill.isSkill || Play.item.isItemUsing);

    /// <summary>The scene in which this stage was chosen.</summary>
    public string MapScene => IsOnMap ? SceneName.Quest : SceneName.Event;

    /// <summary>The window is closed, and the play goes on alone until it is decided.</summary>
    public void GoOnUnseen() => view.IsUnseen = true;

    public BoardLooks Looks => player.Looks;

    /// <summary>The pictures of the partner's figure.</summary>
    public string Figure => player.Figure;

    public bool firstClear => IsOnMap && levelBefore < 0;

    /// <summary>It is the last of its chapter, and has never been cleared before.</summary>
    public bool EndsChapter => firstClear && StageRules.EndsChapter(StageId);

    public bool IsHighScore => highScoreBefore < score;

    public bool IsProgress => levelBefore < Play.ClearLevel;

    public UnitBubbleData unit => player.Unit;

    public int score => Play.player.score;

    public int countBubbleBreak => Play.player.countBubbleBreak;

    public int countSkill => Play.player.countSkill;

    public int skillId => (int)Play.player.skillId;

    public IReadOnlyList<int> listItems => [.. Play.item.listItems.Select(item => (int)item.itemId)];

    public IReadOnlyList<int> listUseItems => Play.item.listUseItems;
}
