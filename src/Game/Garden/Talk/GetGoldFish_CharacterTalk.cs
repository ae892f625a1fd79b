/*
 * Plays a short talk of two lines over the whole screen and ends when both have been tapped away.
 * IECharacterTalk opens each line, waits half a second, then shows the hint and waits until it is
 * gone. A tap and the Back key do the same thing: they switch the hint off, which is the signal to
 * go on.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The head gardener hands over a new fry in two lines, each waiting for a tap.</summary>
public sealed class GetGoldFish_CharacterTalk : Node
{
    private const string Gardener = "skin_sd_0030_0001";
    private const string status_1_string = "新しい金魚草を差し上げます。\nオランダ獅子頭を育てた人もいるそうです。";
    private const string status_2_string = "金魚草の生態は…私にもわかりません。\nいろいろと試してみて下さい。";

    private readonly Figure figure;
    private readonly BalloonText txtBalloon;
    /// <summary>
    /// Serves as hint and as flag: active means that the talk is waiting for a tap.
    /// </summary>
    private readonly Label next;

    public GetGoldFish_CharacterTalk()
    {
        ShippedPictures.Use(Gardener);
        Fill();
        IsActive = false;

        Children =
        [
            figure = new Figure(Gardener) { Anchor = Corner.Bottom, Position = new(214, 236), Scale = new(0.8f) },
            txtBalloon = new BalloonText(620) { Anchor = Corner.Bottom, Position = new(20, 660) },
            next = new Label("タップで つぎへ", TextStyles.BodyOutlined) { Anchor = Corner.Bottom, Position = new(0, 130) },
        ];

        Touch.Clicked = _ => OnClick_charaTalk();
        Add(new AndroidBackEvent(OnClick_charaTalk) { Sound = null });
    }

    public IEnumerator IECharacterTalk()
    {
        (IsActive, next.IsActive) = (true, false);

        foreach (var line in new[] { status_1_string, status_2_string })
        {
            txtBalloon.Open(line, BalloonText.Point.BottomRight);
            UiSound.Play(SE_PACK00.Cue.ALL_PAGE);
            figure.Hop();
            // A tap in this half second finds the hint already off and changes nothing, so a line
            // can't be skipped by accident.
            yield return Wait.Seconds(0.5f);
            next.IsActive = true;
            yield return Wait.While(() => next.IsActive);
        }

        txtBalloon.Close();
        IsActive = false;
    }

    private void OnClick_charaTalk() => next.IsActive = false;
}
