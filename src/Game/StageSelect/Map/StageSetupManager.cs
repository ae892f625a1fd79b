using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Builds the map of a chapter: the stages along its road, a closed gate, and the player's partner.</summary>
public sealed partial class StageSetupManager : Node
{
    private const float MapHeight = 2073;
    private const int FirstOfUpperPart = 9;
    private const float delayTime = 0.6f;
    private const float animTime = 1.3f;

    private readonly ScrollView scroller;
    private readonly Node map;
    private readonly Node buttons;
    private readonly RoadLights lights;
    private readonly MapMarker character;
    private readonly ObjectPool pool;
    private Dictionary<int, BarrierData> BarrierDatas = [];
    private ButtonBarrier? barrier;
    private Routine? opening;
    private RoadCurve road = new([]);

    public StageSetupManager()
    {
        Fill();
        pool = Add(new ObjectPool(() => new StageSelectButton()));
        map = new Node
        {
            Name = "road",
            Size = new(750, MapHeight),
            Children =
            [
                lights = new RoadLights(),
                buttons = new Node { Name = "stages", FillsParent = true },
                character = new MapMarker(),
            ],
        };
        scroller = Add(new ScrollView { FillsParent = true, Content = map });
        Add(new Motes { FillsParent = true, IsTouchable = false });
    }

    /// <summary>How the map was opened last.</summary>
    public MapVisit Visit { get; private set; }

    public static int GetScoreAll() => StarCount.Of(UserData.GetStageProgress);

    /// <param name="selectChapter">A chapter, or 0 where the blackboard decides.</param>
    public IEnumerator GenerateStages(int selectChapter)
    {
        StopOpening();

        if (UnitResources.instance?.getUserLikeUnitData() is { } unit)
            yield return character.Show(unit);

        yield return StaticAPI.IEGetBarrierStatus(this, SetBarrierData);

        var board = DeliveryDataManager.instance!;
        var table = StageTableManager.instance!;
        var from = new MapReturn(selectChapter, board.GetNextStageId(), board.GetStageId(), board.GetLatestStage());
        Visit = MapVisit.Find(from, LoadedTables.Stage, UserData.GetLatestStageProgress(), UserData.GetStageProgress, IsBehindClosedGate);
        board.SetLatestStage(Visit.Latest);

        yield return StageResources.instance!.CreateLoadMap(Visit.Chapter, map);
        PlayMapBgm(Visit.Chapter);

        StageTable.StagePosition[] stages = [.. table.GetStagePosition().Values
            .Where(stage => stage.id_chapter == Visit.Chapter)
            .OrderBy(stage => stage.id_data)];
        ShowRoad(stages, from);
        PlaceBarrier();
    }

    public void SetBarrierData(Dictionary<int, BarrierData> gates) => BarrierDatas = gates;

    /// <summary>Shows the upper or the lower part of the map, whichever has the stage.</summary>
    public void SetMapPosition(int number) => scroller.VerticalPosition = number >= FirstOfUpperPart ? 1 : 0;

    /// <param name="number">A chapter, or the id of an event.</param>
    public static void PlayMapBgm(int number, bool isEvent = false)
    {
        var cue = (number, isEvent) switch
        {
            (3, false) or (2, true) => BGM_PACK00.Cue.BGM07_UI_QUEST03,
            (8, true) => BGM_PACK00.Cue.BGM08_UI_QUEST04,
            (6, false) => BGM_PACK00.Cue.BGM05_UI_QUEST06,
            _ => BGM_PACK00.Cue.BGM03_UI_QUEST01,
        };

        if (SoundManager.instance?.currentBgmCurName != cue.ToString())
            SoundManager.PlayBgm(cue);
    }

    /// <summary>A stage's button, if the map shows it.</summary>
    public StageSelectButton? Find(int stage)
        => buttons.Children.OfType<StageSelectButton>().FirstOrDefault(button => button.stageId == stage);

    protected override void OnDisabled() => StopOpening();

    private bool IsPassed(StageTable.BarrierData gate) => BarrierDatas.GetValueOrDefault(gate.id_data) is { IsPassed: true };

    private bool IsBehindClosedGate(int stage)
        => LoadedTables.Stage.dataBarrier.Values.Any(gate => gate.FirstBehind == stage && !IsPassed(gate));

    private float IndexOf(int stage) => stage - 1 - StageRules.StagesBefore(Visit.Chapter);

    private void ShowRoad(StageTable.StagePosition[] stages, MapReturn from)
    {
        road = new RoadCurve(stages);
        var justWon = Visit.LightsStars && DeliveryDataManager.instance!.GetStageProgressUpdate() ? from.Stage : 0;
        PlaceStages(stages, justWon);

        character.Position = road.At(IndexOf(Visit.Marker));
        lights.Show(road, IndexOf(Visit.Latest));
        SetMapPosition(Visit.Walks ? Visit.Scroll - 1 : Visit.Scroll);

        // Where a start popup will open by itself, a tap in the meantime would open a second one.
        var steps = IEOpen(justWon, from.Next);
        opening = Visit.Walks || from.Next >= 1 ? this.RunGuarded(steps) : Run(steps);
    }

    private void PlaceStages(StageTable.StagePosition[] stages, int justWon)
    {
        pool.ReturnObjectAll();

        foreach (var stage in stages)
        {
            var button = pool.GetObject<StageSelectButton>(buttons)!;
            button.Anchor = Corner.TopLeft;
            button.Position = new Vector2(stage.position_x, -stage.position_y);
            button.SetStage(stage.id_data, Visit.Chapter, stage.id_data == justWon);
            button.IsNewest = stage.id_data == Visit.Latest && !Visit.Walks;
        }
    }

    private void PlaceBarrier()
    {
        barrier?.Destroy();
        barrier = null;

        if (StageTableManager.instance!.GetBarrierList(Visit.Chapter).FirstOrDefault(gate => !IsPassed(gate)) is not { } data)
            return;

        barrier = map.Add(new ButtonBarrier { Anchor = Corner.TopLeft, Position = new Vector2(data.position_x, -data.position_y) });
        barrier.BarrierInit(data, GetScoreAll());
        barrier.Opened = () => ShowNewest(DeliveryDataManager.instance!.GetLatestStage());
        character.Gate = barrier;
        Find(data.FirstBehind)?.Gate = barrier;

        // Behind the stage buttons, so that those next to the gate can still be tapped.
        barrier.SiblingIndex = buttons.SiblingIndex;
    }

    /// <summary>Once the map is visible: lights the new stars, walks the marker, and opens the next stage's popup.</summary>
    private IEnumerator IEOpen(int justWon, int next)
    {
        yield return Wait.While(() => SequenceManager.instance is { isLoading: true } or { fadeUI.isPlay: true });

        if (Find(justWon) is { } button)
        {
            DeliveryDataManager.instance!.SetStageProgressUpdate(false);
            yield return button.ClearLevelAnim(UserData.GetStageProgress(justWon));
        }

        if (Visit.Walks)
            yield return MoveLatestStage();
        else if (next >= 1)
            Find(next)?.OnTapButton();
    }

    private IEnumerator MoveLatestStage()
    {
        yield return Wait.Seconds(delayTime);

        if (EventResources.Current is null)
            SoundManager.PlaySe(SE_PACK00.Cue.ST_SINKO);

        // The map scrolls along when the new stage lies in its other half.
        var (start, goal) = (scroller.VerticalPosition, Visit.Scroll >= FirstOfUpperPart ? 1 : 0);

        if (start != goal)
            scroller.Change(animTime, share => scroller.VerticalPosition = MathHelper.Lerp(start, goal, share), Ease.InOutSine);

        yield return character.Walk(road, IndexOf(Visit.Marker), IndexOf(Visit.Latest), animTime);
        ShowNewest(Visit.Latest);
        yield return Wait.Seconds(0.35f);
        OnCompleteMove();
    }

    private void OnCompleteMove() => Find(Visit.Latest)?.OnTapButton();

    private void ShowNewest(int stage)
    {
        lights.Show(road, IndexOf(stage));

        foreach (var button in buttons.Children.OfType<StageSelectButton>())
            button.IsNewest = button.stageId == stage;
    }

    private void StopOpening()
    {
        opening?.Stop();
        scroller.StopMotions();
        character.StopMotions();
    }
}
