using System.Collections;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The upper half of the mixing screen: チュロ walks up to the pot, says how the slots stand, and leaves again.</summary>
public sealed class SlotHost : Node
{
    private const float Away = 650;
    private const float Near = 200;
    private const float PotAside = -125;
    private const float WalkTime = 0.7f;

    private readonly MixingPot pot;
    private readonly HostFigure Character;
    private readonly BalloonText Balloon;
    private Routine? talk;
    private bool charaSkip;

    public SlotHost()
    {
        (Pivot, Size) = (Corner.Bottom, new(750, 600));
        Touch.Clicked = _ => OnClickCharacter();

        Children =
        [
            pot = new MixingPot { Anchor = Corner.Bottom, Position = new(0, 6) },
            Character = new HostFigure(HostTalk.Churo) { Anchor = Corner.Bottom, Position = new(Away, 10), Scale = new(0.9f) },
            Balloon = new BalloonText { Anchor = Corner.Bottom, Position = new(130, 420) },
        ];
    }

    /// <summary>Chooses what is said about the slots, and which of its two versions.</summary>
    public static (string Topic, int Variant) SetTalkText(bool hasDone, bool hasMixing, bool hasLocked, Random random)
    {
        var isRare = Chance(30);

        if (hasLocked && Chance(30))
            return ("expand", Chance(50) ? 1 : 0);

        return hasDone ? ("finish", isRare ? 1 : 0) : hasMixing ? ("waiting", isRare ? 0 : 1) : ("null", isRare ? 1 : 0);

        bool Chance(int percent) => random.Next(1, 101) <= percent;
    }

    public IEnumerator Load() => Character.Load();

    public void StartCharaTalk(bool hasDone, bool hasMixing, bool hasLocked)
    {
        EndTalk();

        var (topic, variant) = SetTalkText(hasDone, hasMixing, hasLocked, World!.Random);
        talk = Run(IETalk(TextTable.Get($"{topic}_{variant}_talk"), variant));
    }

    public void OnClickCharacter() => charaSkip = true;

    protected override void OnEnabled() => PutAt(Away);

    // The recipes can interrupt the talk; afterwards no balloon may hang over an empty place.
    protected override void OnDisabled() => EndTalk();

    private void EndTalk()
    {
        talk?.Stop();
        this.StopMotions();
        Balloon.Close();
    }

    private IEnumerator IETalk(string charaTalk, int variant)
    {
        yield return Wait.While(() => PopupManager.instance!.IsOpen());
        yield return WalkTo(Near, Ease.OutCubic);
        Character.Play(variant == 0 ? "face_joy" : "face_wow");
        Balloon.Open(charaTalk, BalloonText.Point.BottomRight);
        yield return Wait.Seconds(0.5f);

        charaSkip = false;

        yield return Speech.IEHold(isSkipped: () => charaSkip);

        Balloon.Close();
        yield return WalkTo(Away, Ease.InOutSine);
    }

    private Tween WalkTo(float goal, Easing ease)
    {
        var start = Character.Position.X;
        Character.Play("02_walk");
        return this.Change(WalkTime, share => PutAt(MathHelper.Lerp(start, goal, share)), ease);
    }

    /// <summary>The pot has the middle to itself, and makes room as the host comes.</summary>
    private void PutAt(float x)
    {
        Character.Position = Character.Position with { X = x };
        Character.Alpha = x < Away ? 1 : 0;
        pot.Position = pot.Position with { X = PotAside * (Away - x) / (Away - Near) };
    }
}
