/*
 * Creates the shared buttons, each with its own target scene, and updates the badges on them.
 * Every instance has its own set of buttons, so each page must call ShowBadges for its own.
 */
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The buttons to other scenes that both the home page and the menu offer. Each page places them itself.</summary>
public sealed class FeatureButtons
{
    public RoundButton Friends { get; } = To(SceneName.Friend, "icon_friend", "フレンド");

    public RoundButton Library { get; } = To(SceneName.Library, "icon_library", "記録室");

    public RoundButton Profile { get; } = To(SceneName.Profile, "icon_profile", "プロフィール");

    public RoundButton Quiz { get; } = To(SceneName.Quiz, "icon_quiz", "クイズ");

    public RoundButton Garden { get; } = To(SceneName.Garden, "icon_garden", "お庭");

    public RoundButton Mixing { get; } = To(SceneName.MixingShop, "icon_mix", "調合屋");

    /// <summary>
    /// Friends and Library show a number, while the others only mark that something waits. The
    /// friend requests and the unfinished quiz are read from static data, the rest from the page.
    /// </summary>
    public void ShowBadges(HomePageData page)
    {
        Friends.Badge.Count = FriendData.RequestCount;
        Library.Badge.Count = page.CardSets;
        Quiz.Badge.Text = QuizQuestionData.IsUnfinished ? "!" : "";
        Garden.Badge.Text = page.IsGardenWaiting ? "!" : "";
        Mixing.Badge.Text = page.IsMixingDone ? "!" : "";
    }

    /// <summary>
    /// The scene is changed only when the button is pressed, not when it is created.
    /// </summary>
    private static RoundButton To(string scene, string icon, string text) => new(icon, text, () => StaticFunctions.NextScene(scene));
}
