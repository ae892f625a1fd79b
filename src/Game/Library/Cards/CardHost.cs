/*
 * Runs the host's visit in two steps that the caller takes in order: IELoad puts the figure,
 * balloon and card fan back to their start, and IECharaTalk spreads the fan, walks the host in and
 * lets a greeting be read and heard. A tap sets charaSkip, which the walk and the talk both look
 * at, so one tap ends the whole visit early.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>The host of the cards, who walks in and greets the player. A tap anywhere cuts that short.</summary>
public sealed class CardHost : Node
{
    public const int charaId = 17;

    private const string charaTalkKey = "hanafuda_visit_talk_";
    private const float balloonTime = 3;
    private const float StartX = 750;
    private const float GoalX = 110;
    private const float WalkSteps = 120;

    private static readonly int[] visitVoice = [179, 180, 181];
    private static readonly int[] cardsOnShow = [2, 9, 19];

    private readonly LoadedFigure Character;
    private readonly BalloonText Balloon;
    private readonly CardPicture[] fan;

    private bool charaSkip;

    public CardHost()
    {
        Fill();
        Name = "iCharaTalk";
        Touch.Clicked = _ =>
        {
            UiSound.Play(UiSound.Scroll);
            charaSkip = true;
        };

        fan = [.. cardsOnShow.Select(_ => Add(new CardPicture(width: 190) { Pivot = new(0.5f, -0.35f), Position = new(-160, -300) }))];
        Character = Add(new LoadedFigure { Position = new(StartX, -380), Scale = new(1.25f) });
        Balloon = Add(new BalloonText(maxWidth: 560) { Position = new(20, 190) });
        Add(new Label("タップで つぎへ", TextStyles.NoteOutlined) { Anchor = Corner.Bottom, Position = new(0, 90) });
    }

    /// <summary>Makes the host ready, out of sight.</summary>
    public IEnumerator IELoad()
    {
        // The resets happen at the call itself, since this method is no iterator; the figure's
        // loading is merely handed back to be waited for.
        Character.Position = Character.Position with { X = StartX };
        Balloon.Close();

        foreach (var (picture, card) in fan.Zip(cardsOnShow))
        {
            picture.Show(card);
            picture.Rotation = 0;
        }

        return Character.Show(charaId, 1);
    }

    public IEnumerator IECharaTalk()
    {
        // One number picks both text and voice: 1 gives the key ending in 1 and voice 180. The
        // texts must therefore keep the order of visitVoice.
        var greeting = World!.Random.Next(visitVoice.Length);
        var key = charaTalkKey + greeting;

        // A tap during an earlier visit would otherwise cut this one short at once.
        charaSkip = false;

        // The three cards turn to 18, 0 and -18 degrees.
        foreach (var (at, picture) in fan.Index())
            picture.TurnTo(18 * (1 - at), 0.5f, Ease.OutBack).Delayed(0.2f);

        yield return IEWalkIn();

        if (charaSkip || !TextTable.Has(key))
            yield break;

        Balloon.Open(TextTable.Get(key), BalloonText.Point.BottomRight);
        SoundManager.PlayVoice(charaId, visitVoice[greeting]);

        yield return Speech.IEHold(balloonTime, () => charaSkip);

        Balloon.Close();
    }

    private IEnumerator IEWalkIn()
    {
        var goal = Character.Position with { X = GoalX };

        Character.Figure?.Play("02_walk");

        for (var step = 1; !charaSkip && Character.Position.X > GoalX + 1; step++)
        {
            // The share grows with each step and applies to the way still left, so the host starts
            // slowly and gathers speed: the first step goes from 750 to about 744.7. By step 120
            // the share is 1, so the loop surely ends.
            Character.Position = Vector2.Lerp(Character.Position, goal, step / WalkSteps);
            yield return null;
        }

        // Closes the last bit of the way, or all that is left of it after a tap.
        Character.Position = goal;
        Character.Figure?.Play("face_joy", fade: 0.15f);
    }
}
