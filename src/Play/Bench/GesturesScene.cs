/*
 * Builds a board whose rows each try one kind of input and show what came of it. The callbacks of
 * the keys and gestures go through Say, which replaces the text of `heard`, so that label holds
 * the latest report alone. `under` works the other way: Update asks the guard and the pointer in
 * every frame and writes the answer anew.
 */
using Vivevu.Engine;
using Vivevu.Ui;
using static Vivevu.Play.Bench.BenchSheet;

namespace Vivevu.Play.Bench;

/// <summary>Holding, flicking, two fingers and the back key, with what the game makes of them; and the rarer dialogs.</summary>
[Scene("Gestures")]
public sealed class GesturesScene : Node
{
    private readonly Label heard = new("……", TextStyles.Large) { Size = new(600, 60) };
    private readonly Label under = new("", TextStyles.Body) { Size = new(600, 50) };
    private readonly UIMultitapGuard guard = new();

    public GesturesScene()
    {
        var held = Key("ながおし", () => Say("タップ"));
        held.Add(new LongPressUI { onLongPress = () => Say("ながおし中"), onEndLongPress = () => Say("はなした") });

        var count = new NumberText { Size = new(200, 68) };
        // The click itself does nothing; the count rises only through onPushing below.
        var pushed = Key("ふやす", () => { });
        pushed.Add(new PushingEventHandrer { onPushing = () => count.num++ });

        Children =
        [
            new BenchSheet(
                ("InputMobileSimple, AndroidBackEvent", heard),
                ("LongPressUI", held),
                ("PushingEventHandrer", Beside(pushed, count)),
                ("UIHelper, UIMultitapGuard", under),
                ("PopupCommonAgree, PopupWebPage", Beside(Key("えらぶ", Ask), Key("手紙", () => PopupManager.instance?.Open("Menu_QA"))))),
            new InputMobileSimple { OnFrick = way => Say($"フリック {way.X}, {way.Y}") },
            new AndroidBackEvent(() => Say("もどる")),
            guard,
        ];
    }

    /// <summary>
    /// The guard is asked first, so two fingers win even when the pointer is over a button.
    /// </summary>
    public override void Update(float seconds)
        => under.Text = guard.CatchesTouch ? "ゆびが 2本" : UIHelper.IsTouchUI(World!.Input.Pointer.Place, World.Input) ? "ボタンの上" : "紙の上";

    private void Say(string what) => heard.Text = what;

    /// <summary>
    /// The second choice has null for its action, so it leaves `heard` as it was; the third opens
    /// another dialog instead of reporting.
    /// </summary>
    private void Ask() => PopupManager.Show<PopupCommonAgree>().Setup(
        "どこへ いく？",
        "今夜は どの道も にぎやかです。",
        ("川ぞい", () => Say("川ぞい")),
        ("屋台", null),
        ("お庭", () => PopupManager.instance?.OpenSimple(new PopupParameterSimple("お庭", "お花が さいています。", "みた"))));
}
