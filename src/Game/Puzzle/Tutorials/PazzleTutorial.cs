using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Puzzle.Skills;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;
using StagePhase = Vivevu.Rules.Puzzle.Phase;

namespace Vivevu.Puzzle.Tutorials;

/// <summary>Leads a new player through the first stage: three shots, a swap, an item and the skill. It exists only in that stage.</summary>
public sealed class PazzleTutorial : Singleton<PazzleTutorial>
{
    public const string Board = "pazzle";
    public const string Change = "change";
    public const string Item = "item";
    public const string Skill = "skill";

    // A talk halts the stage, so what is still falling or flashing gets this long to end.
    private const float AfterShot = 0.7f;
    private const float AfterClear = 1.5f;

    private readonly Dictionary<string, TutorialTargetUI> tutorialUI = [];
    private PazzleManager play = null!;
    private GuidedShot shot = null!;
    private Node? objTradeUIIcon;
    private bool tutirualTradeFlag;

    public enum Phase
    {
        None,
        Start,
        Shot,
        Change,
        Item,
        Skill,
        End,
    }

    /// <summary>Outside the guided stage, and there once the script has ended: a skill that leaves bubbles must strand nobody.</summary>
    public static bool IsFreePlay => instance is null or { phace: Phase.End };

    public Phase phace { get; set; }

    /// <summary>The colours of the first bubbles; the stage is cut to them.</summary>
    public IReadOnlyList<int> fixBubbleId { get; } = [0, 2, 1];

    /// <summary>Whether the player may do now what this step asks for.</summary>
    public static bool Allows(Phase step) => IsFreePlay || instance!.phace is Phase.None || instance.phace == step;

    /// <summary>Swaps the waiting bubbles, unless the script asks for something else or has had its one swap.</summary>
    public static void Trade(PazzlePlayer player)
    {
        if (IsFreePlay)
            player.OnTrade();
        else if (instance is { phace: Phase.Change, tutirualTradeFlag: false } guide)
            guide.tutirualTradeFlag = player.OnTrade();
    }

    public void AddTutorialUI(string key, TutorialTargetUI ui)
    {
        tutorialUI.Add(key, ui);

        if (key == Change)
            objTradeUIIcon = ui.Parent!.Children[0];
    }

    /// <summary>Starts the script, when the player may aim for the first time.</summary>
    public void Begin(PazzleView view)
    {
        (play, shot) = (view.Play, view.Add(new GuidedShot(view)));
        AddTutorialUI(Board, shot.Highlight);
        AddTutorialUI(Change, TutorialTargetUI.On(view.SwapButton));
        Run(IETutorial());
    }

    public IEnumerator IETutorial()
    {
        phace = Phase.Start;
        yield return IETutorialTalk(2, 1);
        yield return IETutorialPopup("pazzle_start");

        phace = Phase.Shot;
        yield return IETutorialShot(3, 7);
        yield return IETutorialTalk(2, 3);

        phace = Phase.Change;
        yield return IETutorialButton(Change);
        yield return Wait.While(() => play.player.isTradeing);
        yield return IETutorialTalk(2, 4);

        phace = Phase.Shot;
        yield return IETutorialShot(0, 6);
        yield return IETutorialTalk(2, 5);
        yield return IETutorialPopup("pazzle_shoot");
        yield return IETutorialTalk(3, 1);

        phace = Phase.Item;
        yield return IETutorialButton(Item);

        phace = Phase.Shot;
        yield return IETutorialShot(3, 2);
        yield return IETutorialTalk(3, 2);

        phace = Phase.Skill;
        play.player.AddSkillGauge(play.maxSkillGauge);

        do
        {
            yield return IETutorialButton(Skill);
            yield return Wait.While(() => PopupManager.instance?.IsOpen() == true && !play.skill.isSkill);
            yield return null;
        }
        while (!play.skill.isSkill);

        phace = Phase.End;
    }

    public static IEnumerator IETutorialClearStart()
    {
        yield return Wait.Seconds(AfterClear);
        yield return IETutorialTalk(3, 3);
        yield return IETutorialPopup("pazzle_skill");
    }

    public static IEnumerator IETutorialClearEnd()
    {
        yield return IETutorialTalk(3, 4);
        yield return IETutorialPopup("pazzle_clear");
    }

    public static IEnumerator IETutorialTalk(int scenarioId, int storyId) => Tutorial.IETalk(scenarioId, storyId);

    public static IEnumerator IETutorialPopup(string table_key) => Tutorial.IEPages(table_key);

    /// <summary>Points at a control, or at a cell of the board, until the player has tapped it.</summary>
    public IEnumerator IETutorialButton(string key, int x = 0, int y = 0)
    {
        // Any tap ends the pointer, also one that the stage isn't ready for.
        yield return Wait.Until(() => play.AwaitsShot);
        var target = tutorialUI[key];

        if (key == Board)
            shot.ShowAt(x, y);
        else if (key == Change)
            ShowTradeIcon(target.Parent!, objTradeUIIcon!);

        Tutorial.SetTutorialUI(target);
        Tutorial.PlayTutorialUI();
        yield return Wait.While(Tutorial.IsPlayTutorialUI);

        if (key == Change)
            objTradeUIIcon!.IsActive = false;

        if (key != Board)
            yield break;

        shot.IsActive = false;
        yield return null;
    }

    public IEnumerator IETutorialShot(int x, int y)
    {
        yield return IETutorialButton(Board, x, y);
        play.player.SetPower(play.pazzle.GetWorldPos(x, y));
        play.player.UpdateGuide();
        play.player.OnShot();
        yield return Wait.Until(() => play.phase == StagePhase.Player);
        yield return Wait.While(() => Parent!.Find<PazzleSkillEnergyAnim>() is not null);
        yield return Wait.Seconds(AfterShot);
    }

    // The swap button has no look of its own: it moves under its icon, so that the pointer meets both.
    private static void ShowTradeIcon(Node button, Node icon)
    {
        button.Position += icon.Position;
        (icon.Position, icon.IsActive) = (Vector2.Zero, true);
    }
}
