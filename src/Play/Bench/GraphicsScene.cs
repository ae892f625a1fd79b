/*
 * Lays out a board of number styles, tinted buttons, moving pictures, bundle contents and effects,
 * with keys for those that wait to be set off. The constructor hangs the sheet under `camera`, so
 * Shake moves the whole board by changing one node. `score` and `scaler` are fields because Update
 * drives them in every frame, while the other pictures are left to their own components or to
 * clicks.
 */
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;
using static Vivevu.Play.Bench.BenchSheet;

namespace Vivevu.Play.Bench;

/// <summary>Numbers, tints, fades, shakes, and pictures that come out of bundles once the scene is ready.</summary>
[Scene("Graphics")]
public sealed class GraphicsScene : SceneInitializeBase
{
    private readonly CameraDrawShift camera;
    private readonly NumberText score = new(DigitStyle.Gold) { digit = 7, anchor = NumberText.Anchors.Left, Position = new(320, 110) };
    private readonly ProgressScaler scaler = new() { Size = new(90), Children = [new Sprite("icon_star") { FillsParent = true }] };

    public GraphicsScene()
    {
        isGetUserDataToAPI = false;

        var choice = new SpriteSelecter("icon_present", "icon_mission", "icon_news") { Size = new(90) };
        var shown = 0;
        // The count is raised before the remainder is taken, so clicks choose 1, 2, 0, 1 and so
        // on. The 3 is the number of pictures given to the selecter and has to change with it.
        choice.Touch.Clicked = _ => choice.SetSprite(++shown % 3);
        var slides = new ProfFadeInOut("icon_garden", "icon_mix", "icon_shop") { Size = new(90), delay = 1 };
        var balloon = new BalloonText();
        var said = 0;
        var lamp = new SingleAnimator(new MotionPlayer(LastingMotions.Find("lantern")) { Position = new(0, 60) }) { Size = new(120) };
        var dialog = Key("ひらく", () => PopupManager.instance?.OpenAssetBundle("dialog_sample"));
        // Here the count is raised after its use, so the taps give the points 0, 1, 2, 3 and then
        // 0 again.
        var talk = Key("はなす", () => balloon.Open("こんばんは！", (BalloonText.Point)(said++ % 4)));

        // A message without words still opens the balloon, with dots in it, at the point whose
        // value is 0, like the first tap on the key.
        Add(new MessageTarget("Balloon").On("Say", words => balloon.Open(words ?? "……", default)));
        camera = Add(new CameraDrawShift());
        camera.Add(new BenchSheet(
            ("NumberText", Numbers()),
            ("ButtonMultiGraphic", Beside(Tinted("おせる", isEnabled: true), Tinted("おせない", isEnabled: false))),
            ("Scaler, Selecter, Fade, AutoTween", Beside(scaler, choice, slides, Beating())),
            ("AssetBundleContents, OpenAssetBundle", Beside(FromBundles(), dialog)),
            ("CameraDrawShift, BalloonText", Beside(Key("ゆらす", Shake), talk, new Node { Size = new(280, 150), Children = [balloon] })),
            ("ParticleManager, SingleAnimator", Beside(Key("ひかる", Shine), Key("ともす", () => SingleAnimator.instance?.Play("hang")), lamp))));
    }

    public override void Update(float seconds)
    {
        // Added per frame and not scaled by the seconds, so the pace follows the frame rate: 60
        // frames add 8,220.
        score.num += 137;
        // Swings between 0.4 and 1 around 0.7, once in about 3.14 seconds. It is worked out from
        // the world's clock and not summed up, so uneven frames don't make it drift.
        scaler.progress = 0.7f + (0.3f * MathF.Sin((float)World!.Time.Seconds * 2));
    }

    protected override void OnCreated()
    {
        // The managers are ensured first, so that they are there when the base class does its
        // part.
        TitleManager.EnsureManagers(World!);
        base.OnCreated();
    }

    /// <summary>
    /// The effect is played from the callback of Load, not right after the call, so it waits for
    /// its bundle. Both calls have to name the same effect.
    /// </summary>
    private static void Shine()
        => ParticleManager.Load("ev_eff_drop_exchange", () => ParticleManager.ParticleSystemPlay("ev_eff_drop_exchange", new(375, 400)));

    private static ButtonMultiGraphic Tinted(string text, bool isEnabled) => new()
    {
        Size = new(280, 84),
        IsEnabled = isEnabled,
        Children =
        [
            new Sprite("button_plain") { FillsParent = true },
            new Sprite("icon_heart") { Size = new(52), Position = new(-86, 3) },
            new Label(text, TextStyles.Body.In(Palette.Red)) { Position = new(26, 3) },
            new FontSelecter(),
        ],
    };

    /// <summary>
    /// The tween begins at the gem's own scale and goes 15 percent beyond it, from 90 to 103.5
    /// units. PingPong brings it back the same way, where a plain restart would jump.
    /// </summary>
    private static Sprite Beating() => new("icon_gem")
    {
        Size = new(90),
        Children =
        [
            new AutoTween(AutoTween.Method.ScaleTo)
            {
                vecFrom = Vector2.One, vecTo = new(1.15f), time = 0.6f, easeType = Ease.InOutSine, loopType = AutoTween.Loop.PingPong,
            },
        ],
    };

    /// <summary>
    /// The braces after Contents have no `new`, so they set members of the object that the
    /// component already holds. What isn't named keeps its default, such as the category of the
    /// second and third.
    /// </summary>
    private static Row FromBundles() => Beside(
        new AssetBundleContents_Image
        {
            Size = new(110),
            Contents = { category = AB_Category.Chara, fileName = "atlas_item", dataName = "peach_001_l" },
        },
        new AssetBundleContents_SpriteRenderer { Size = new(110), Contents = { fileName = "atlas_info", dataName = "category_01" } },
        new AssetBundleContents_Prefab
        {
            Size = new(110),
            initRotation = 12,
            Contents = { fileName = "atlas_info", dataName = "category_02" },
        });

    /// <summary>
    /// The largest number, 9876543210, doesn't fit in 32 bits, so `num` needs a wider type. `score`
    /// is the one node here that isn't made anew, so a second call would hand the same node to
    /// another parent.
    /// </summary>
    private Node Numbers() => new()
    {
        Size = new(660, 300),
        Children =
        [
            new NumberText(DigitStyle.Flame) { num = 128, slope = 10, Position = new(-220, 104), Scale = new(1.2f) },
            score,
            new NumberText { digit = 10, num = 1234567890, Position = new(0, 20) },
            new NumberText(DigitStyle.Jade) { isZero = true, num = 42, Position = new(-220, -56), Scale = new(0.8f) },
            new NumberText(DigitStyle.Flame) { num = 12345, Position = new(0, -56), Scale = new(0.8f) },
            new NumberText(DigitStyle.Gold) { digit = 10, num = 9876543210, Position = new(0, -122), Scale = new(0.45f) },
            new NumberText
            {
                anchor = NumberText.Anchors.Right,
                leftIcon = new Sprite("icon_gem") { Size = new(70) },
                num = 300,
                Position = new(140, -56),
                Scale = new(0.7f),
            },
        ],
    };

    /// <summary>
    /// The share runs evenly from 0 to 1 in 0.6 seconds, and Punch shapes it into the push. Another
    /// ease than Linear would bend that curve a second time.
    /// </summary>
    private void Shake() => this.Change(0.6f, share => camera.SetDistance(30 * Ease.Punch(share), 0), Ease.Linear);
}
