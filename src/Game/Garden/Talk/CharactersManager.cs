/*
 * Puts a random guest with a speech balloon into the garden and fades them out again.
 * InitCharaTalk adds the figures and starts a wait of two seconds, during which iscanClose holds
 * back a normal leave. Leave can be called at any time: a request that comes too early is
 * remembered in isLeaving and carried out when the wait ends.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A resident who happens to be in the garden when the player comes, says a line, and leaves at a tap.</summary>
public sealed class CharactersManager : Node
{
    private const float FigureScale = 0.5f;
    private const float StaysAtLeast = 2;

    // On the lawn before the pond, where neither figure nor balloon reaches the buttons at the sides.
    private static readonly Vector2[] places = [new(200, 330), new(-200, 330)];
    private static readonly Vector2 balloonPlace = new(24, 602);

    /// <summary>
    /// The draw is made from these alone, so a new member of the enum doesn't appear until it is
    /// added here.
    /// </summary>
    private static readonly GoldFishCharaID[] charaList =
        [GoldFishCharaID.Vivevu, GoldFishCharaID.Quorrin, GoldFishCharaID.Brennix_1_2, GoldFishCharaID.Drumvole, GoldFishCharaID.Fenst];

    private bool iscanClose;
    private bool isLeaving;

    public CharactersManager()
    {
        (Anchor, IsActive) = (Corner.Bottom, false);
        Touch.Clicked = _ => OnClickCharacter();
    }

    /// <summary>
    /// The number of a member is part of the key of its line: Drumvole is 4 and says
    /// gold_fish_chara_talk_4. Reordering would give guests the wrong lines.
    /// </summary>
    public enum GoldFishCharaID
    {
        Vivevu,
        Quorrin,
        Brennix_1_2,
        Pokwel,
        Drumvole,
        Fenst,
        Hestrim_Golmer,
        Yelt,
    }

    public void InitCharaTalk() => InitCharaTalk(charaList[World!.Random.Next(charaList.Length)]);

    public void InitCharaTalk(GoldFishCharaID chara_id)
    {
        (IsActive, IsTouchable, isLeaving) = (true, true, false);

        // Zip pairs each figure with a place: Brennix_1_2 puts 10 on the right and 24 on the left.
        // A third figure would be dropped for want of a place.
        foreach (var (character, place) in GuestsOf(chara_id).Zip(places))
        {
            ShippedPictures.Use($"skin_sd_{character:D4}_0001");
            Add(new Figure(character) { Position = place, Scale = new(FigureScale), CatchesTouch = true }).Hop();
        }

        var txtBalloon = Add(new BalloonText(480) { Position = balloonPlace });
        txtBalloon.Open(TextTable.Get($"gold_fish_chara_talk_{(int)chara_id}"), BalloonText.Point.BottomRight);

        foreach (var balloon in txtBalloon.Children)
            balloon.CatchesTouch = true;

        Run(IESetButtonActive());
    }

    /// <summary>Sends the guest away, usually not before the line could be read.</summary>
    public void Leave(bool isAtOnce = false)
    {
        // Noted before the check, so that a request refused as too early isn't lost.
        isLeaving = true;

        if (!IsActive || !IsTouchable || !(iscanClose || isAtOnce))
            return;

        // Also marks the fade as begun, so a second call returns above. Leaving at once skips the
        // wait, not this fade.
        IsTouchable = false;
        this.FadeTo(0, 0.2f).Then(() => IsActive = false);
    }

    private static int[] GuestsOf(GoldFishCharaID id) => id switch
    {
        GoldFishCharaID.Vivevu => [1],
        GoldFishCharaID.Quorrin => [30],
        GoldFishCharaID.Brennix_1_2 => [10, 24],
        GoldFishCharaID.Drumvole => [3],
        GoldFishCharaID.Fenst => [6],
        GoldFishCharaID.Hestrim_Golmer => [28],
        _ => [],
    };

    private IEnumerator IESetButtonActive()
    {
        yield return Wait.Seconds(StaysAtLeast);
        iscanClose = true;

        if (isLeaving)
            Leave();
    }

    private void OnClickCharacter()
    {
        // An early tap is dropped, not remembered as a call of Leave would be.
        if (!iscanClose)
            return;

        UiSound.Play(UiSound.Scroll);
        Leave();
    }
}
