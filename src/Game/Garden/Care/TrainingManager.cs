using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The player's plants: their records, their rooms, and all that is done to the selected one.</summary>
public sealed partial class TrainingManager : Node
{
    private readonly SceneControllerGoldfish controller;
    private readonly List<GoldfishParam> fishList = [];
    private readonly List<PlantRoom> fishObjectList = [];
    private readonly GoldFishTapVoiceManager voices;
    private readonly GoldFishBackground bgScroll;
    private readonly GoldFishScrollManager scrollManager;
    private readonly PlantRoom friendRoom;
    private readonly CareAnimation feedingAnim;
    private readonly CareBar buttons;
    private readonly CareMessage feedingResult;
    private readonly GardenSign mutationAnim;
    private readonly GardenSign greatSuccessAnim;
    private int selectFish;

    public TrainingManager(SceneControllerGoldfish controller)
    {
        this.controller = controller;
        Fill();

        Children =
        [
            voices = new GoldFishTapVoiceManager(),
            bgScroll = new GoldFishBackground(),
            scrollManager = new GoldFishScrollManager(bgScroll, SwitchFish),
            friendRoom = new PlantRoom(voices) { Name = "RoomObject", IsActive = false, IsVisited = true },
            feedingAnim = new CareAnimation { Anchor = Corner.Bottom },
            buttons = new CareBar(this),
            mutationAnim = new GardenSign("goldfish_mutation_anim") { Anchor = Corner.Bottom },
            greatSuccessAnim = new GardenSign("goldfish_great_success") { Anchor = Corner.Bottom },
            feedingResult = new CareMessage(),
        ];
    }

    /// <summary>Raised when another frame is selected, or the selected one has changed.</summary>
    public event Action? Changed;

    /// <summary>Off, the care bar is gone and the frames can't be turned.</summary>
    public bool HasControls
    {
        set => buttons.IsActive = scrollManager.CanTurn = value;
    }

    /// <summary>Lets the player turn to another frame, also without the care bar.</summary>
    public bool CanTurn
    {
        set => scrollManager.CanTurn = value;
    }

    public bool HasStatusWindows
    {
        set => fishObjectList.ForEach(room => room.Status.Alpha = value ? 1 : 0);
    }

    /// <summary>Any of the player's plants has a decoration.</summary>
    public bool HasOrnaments => fishList.Exists(plant => plant.Ornaments.Any(item => item > 0));

    /// <summary>The room on the screen: the selected one, or a friend's.</summary>
    public PlantRoom Room => friendRoom.IsActive ? friendRoom : fishObjectList[selectFish];

    public GoldfishParam GetCurrentGoldfishParam() => fishList[selectFish];

    public GoldfishParam.Status GetCurrentStatus() => GetCurrentGoldfishParam().status;

    /// <summary>Whether the selected plant is large enough for a contest.</summary>
    public bool GetContsetLimit() => GetCurrentGoldfishParam().IsGrown;

    public void Init(List<GoldfishParam> plants)
    {
        fishList.AddRange(plants);
        fishObjectList.AddRange(plants.Select(_ => new PlantRoom(voices) { Spoke = controller.EndCharacterTalk }));
        scrollManager.Show(fishObjectList);
        ApplyAll();
        Run(IETimerCheck());
        NotificationManager.instance?.GardenTimes = GetNotificationTimes;
    }

    /// <summary>Fetches all plants anew. A frame that was bought meanwhile shows at the next visit.</summary>
    public IEnumerator IEReloadData() => GardenStatus.IEGetPlants(this, plants =>
    {
        for (var i = 0; i < Math.Min(plants.Count, fishList.Count); i++)
            fishList[i] = plants[i];

        ApplyAll();
    });

    /// <summary>Shows a friend's plant in place of the player's; none brings those back.</summary>
    public void StatusApplyFriend(GoldfishParam? plant)
    {
        friendRoom.IsActive = plant is not null;
        scrollManager.IsActive = plant is null;
        friendRoom.Hush();

        if (plant is not null)
            friendRoom.StatusApply(plant);
    }

    public void OnTapGoldFish() => Room.Sing();

    public void OpenParameter() => PopupManager.Show<PopupGoldfishParameter>().Setup(GetCurrentGoldfishParam());

    /// <param name="itemId">The decoration that the server has placed.</param>
    /// <param name="slot">From 1 to 4.</param>
    public void ReplaceOrnament(int itemId, int slot)
    {
        GetCurrentGoldfishParam().Ornaments[slot - 1] = itemId;
        Room.Interior.SetOrnament(GetCurrentGoldfishParam());
        Room.Interior.Land(slot);
        Room.Figure.Cheer(1.2f);
    }

    protected override void OnStarted() => GoldfishBgLayoutAdjuster.Execute(this, bgScroll, scrollManager);

    private void SwitchFish(int index)
    {
        selectFish = index;
        controller.EndCharacterTalk();
        ButtonControll();
    }

    private void ApplyAll()
    {
        for (var i = 0; i < fishList.Count; i++)
            fishObjectList[i].StatusApply(fishList[i]);

        ButtonControll();
    }

    private void ButtonControll()
    {
        buttons.Show(GetCurrentGoldfishParam());
        Changed?.Invoke();
    }

    /// <summary>Takes the selected plant's new record out of a reply; the old one stays if it isn't there.</summary>
    private void Replace(List<GoldfishParam> plants)
        => fishList[selectFish] = plants.Find(plant => plant.id == fishList[selectFish].id) ?? fishList[selectFish];

    /// <summary>Shows the selected plant's new record behind a flash of light, then what was special about it.</summary>
    private IEnumerator StatusApply(bool hasBloomed = false)
    {
        var plant = GetCurrentGoldfishParam();
        yield return SceneControllerGoldfish.FadeManager(true, Palette.Cream);
        Room.StatusApply(plant, grows: true);
        ButtonControll();
        yield return SceneControllerGoldfish.FadeManager(false, Palette.Cream);

        Room.Figure.Cheer(2.2f);
        mutationAnim.Position = greatSuccessAnim.Position = Room.HeadPlace;

        if (plant.mutation_flag)
            yield return mutationAnim.IEPlay(hasBloomed ? "咲いた！" : "へんしん！");
        else if (plant.great_success_flag)
            yield return greatSuccessAnim.IEPlay("大成功！");
    }
}
