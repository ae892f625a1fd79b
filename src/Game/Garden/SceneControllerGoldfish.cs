/*
 * Builds the garden's screens as children of one node and decides which of them is active.
 * InitScene hands in the plants and visitors before the scene opens. OpenMain is the common way
 * back, given to several screens as their closing action, while ShowMainButtons switches the
 * buttons and the plant controls together. Fades run through FadeManager, which gives way to the
 * scene's own cover during loading.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Holds the garden's screens and switches between them. Each of them leads back to the main screen.</summary>
public sealed partial class SceneControllerGoldfish : Node
{
    private readonly CharactersManager charactersManager;
    private readonly GardenButtons mainButton;
    private readonly InteriorManager interiorManager;
    private readonly VisitBar friendObject;
    private readonly HeaderUI headerObj;
    private readonly FriendListManager friendManager;
    private readonly GoldFishListManager zukanManager;
    private readonly ContestManager contestManager;
    /// <summary>
    /// Fills the screen while the interface is hidden, so that a tap anywhere or the Back key
    /// brings it back.
    /// </summary>
    private readonly Node triggerObj;

    public SceneControllerGoldfish()
    {
        Fill();
        // The order of the entries matters: InteriorManager is handed the TrainingManager that the
        // first entry has just assigned.
        Children =
        [
            TrainingManager = new TrainingManager(this),
            charactersManager = new CharactersManager(),
            mainButton = new GardenButtons(this),
            interiorManager = new InteriorManager(TrainingManager, OpenMain),
            friendObject = new VisitBar(CloseCareFriend),
            headerObj = new HeaderUI(),
            friendManager = new FriendListManager(OpenCareFriend, OpenMain),
            zukanManager = new GoldFishListManager(OpenMain),
            contestManager = new ContestManager(this),
            Effects = new GoldfishEffects(),
            triggerObj = new Node
            {
                Name = "showInterface",
                FillsParent = true,
                IsActive = false,
                Touch = { Clicked = _ => OnHideUI(false) },
                Children = [new AndroidBackEvent(() => OnHideUI(false))],
            },
        ];
    }

    public TrainingManager TrainingManager { get; }

    public GoldfishEffects Effects { get; }

    /// <summary>
    /// Follows the buttons alone, so it is false also while the interface is hidden.
    /// </summary>
    public bool IsOnMainScreen => mainButton.IsActive;

    /// <summary>Covers (true) or uncovers the screen. During a scene change nobody sees the garden, and the cover belongs to that.</summary>
    public static IEnumerator FadeManager(bool status, Color? colour = null)
    {
        // Outside a scene change the fade runs as asked. During one, covering ends at once, and
        // uncovering only waits until the scene is shown.
        if (SequenceManager.instance is { isLoading: false } sequence)
            yield return sequence.fadeUI.IEFade(status, colour ?? Palette.Night);
        else if (!status)
            yield return SequenceManager.SceneShown;
    }

    /// <summary>
    /// Must run before OpenVisitFriend, which finds nobody to tell of until visitors is set here.
    /// </summary>
    public void InitScene(List<TrainingManager.GoldfishParam> plants, GardenStatus.Visitors? newVisitors)
    {
        TrainingManager.Init(plants);
        visitors = newVisitors;
    }

    public void OnStartCharacter() => charactersManager.InitCharaTalk();

    public void OnStartFishVoice() => TrainingManager.OnTapGoldFish();

    /// <summary>Sends a talking guest away, when the player turns to something else.</summary>
    public void EndCharacterTalk() => charactersManager.Leave();

    /// <summary>
    /// Can be called from any of these screens, as switching off one that is already off changes
    /// nothing. It ends a visit only on the surface: the friend's plant stays until
    /// StatusApplyFriend(null), which CloseCareFriend calls first.
    /// </summary>
    public void OpenMain()
    {
        interiorManager.IsActive = friendManager.IsActive = zukanManager.IsActive = friendObject.IsActive = false;
        ShowMainButtons(true);
    }

    public void ShowMainButtons(bool isShown)
    {
        mainButton.IsActive = TrainingManager.HasControls = isShown;

        // What comes instead of the buttons needs the place where the guest stands.
        if (!isShown)
            charactersManager.Leave(isAtOnce: true);
    }

    public void OpenContest()
    {
        // The first press only runs the introduction; the contest itself opens on a press after
        // the flag is set.
        if (!Tutorial.GetFlag(Tutorial.MenuID.GoldFishContest))
        {
            EndCharacterTalk();
            Run(Tutorial.IEFirstVisit(Tutorial.MenuID.GoldFishContest));
            return;
        }

        // Asks for the status of the current plant. Live and Care both fall to the default and go
        // on to the contest, while a dead plant and an empty frame each get their own refusal and
        // leave the main buttons in place.
        switch (TrainingManager.GetCurrentStatus())
        {
            case TrainingManager.GoldfishParam.Status.Dead:
                ContestManager.Refuse("gold_fish_contest_error_dead");
                break;
            case TrainingManager.GoldfishParam.Status.None:
                ContestManager.Refuse("gold_fish_contest_error_none");
                break;
            default:
                ShowMainButtons(false);
                contestManager.OnClicked();
                break;
        }
    }

    public void OpenInterior()
    {
        ShowMainButtons(false);
        // Both are set after the main buttons have gone, and OpenMain takes only the interior
        // screen away again.
        interiorManager.IsActive = TrainingManager.CanTurn = true;
    }

    public void OpenZukan() => this.RunGuarded(IEOpenZukan());

    /// <summary>Leaves only the garden on the screen, until the next tap.</summary>
    public void OnHideUI(bool hide)
    {
        // Hiding goes through ShowMainButtons, so a guest who is talking leaves at once too. The
        // trigger is active just when the rest is hidden; otherwise it would cover the buttons.
        ShowMainButtons(!hide);
        headerObj.IsActive = TrainingManager.HasStatusWindows = !hide;
        triggerObj.IsActive = hide;
    }

    private IEnumerator IEOpenZukan()
    {
        // Loading comes first, so the main buttons stay until the collection can be shown.
        yield return zukanManager.IELoad(this);
        ShowMainButtons(false);
        zukanManager.IsActive = true;
    }
}
