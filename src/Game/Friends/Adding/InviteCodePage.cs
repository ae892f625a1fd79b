/*
 * Shows the player's invite code on one of two panels that share the same place, so only one is
 * active at a time. QRcodeCameraMode starts a visit: it takes away an earlier code, opens the
 * notice about the missing camera and later turns to the own code. There the issue button asks the
 * server for the code, writes it as text and draws it as a picture.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The player's own invite code. The game has no camera to read another's, and says so.</summary>
public sealed class InviteCodePage : Node
{
    /// <summary>
    /// Serves as width and height, as the code has to be square, and leaves space in the panel of
    /// 500 by 520.
    /// </summary>
    private const float CodeSize = 396;

    private readonly Action applied;
    private readonly Node myQRcodeDisplay;
    private readonly Node qrcodeCameraMode;
    private readonly Node qrCodeImage;
    private readonly Label codeText;
    private readonly GameButton QRcodeIssueButton;

    /// <param name="applied">Runs after a request by somebody's code.</param>
    public InviteCodePage(Action applied)
    {
        this.applied = applied;

        Children =
        [
            myQRcodeDisplay = new Sprite("input")
            {
                Size = new(500, 520),
                Children =
                [
                    new Sprite("icon_friend") { Size = new(150), Position = new(0, 90), Alpha = 0.5f },
                    qrCodeImage = new Node { Position = new(0, 30) },
                    codeText = new Label("", TextStyles.Body) { Position = new(0, -200) },
                    QRcodeIssueButton = new GameButton("コードを 発行", ButtonTone.Red, () => this.RunGuarded(IECreateQRCode()))
                    {
                        Size = new(360, 100),
                        Position = new(0, -80),
                    },
                ],
            }.At(361, 290),
            qrcodeCameraMode = new Sprite("panel_violet")
            {
                Size = new(500, 520),
                Children = [new Sprite("icon_camera") { Size = new(150), Alpha = 0.5f }],
            }.At(361, 290),
            new Label("コードの 数字は あなたの IDです。\n「さがす」で 入力しても 見つかります。", TextStyles.Body).At(361, 630),
            new GameButton("自分の コード", ButtonTone.Indigo, MyQRcodeDisplay) { Size = new(310, 88) }.At(196, 770),
            new GameButton("カメラで 読む", ButtonTone.Indigo, QRcodeCameraMode) { Size = new(310, 88) }.At(526, 770),
        ];
    }

    /// <summary>Turns to the camera, finds none, and goes on to the player's own code.</summary>
    public void QRcodeCameraMode()
    {
        (qrcodeCameraMode.IsActive, myQRcodeDisplay.IsActive, QRcodeIssueButton.IsActive) = (true, false, true);
        // Issuing only adds a picture, so without this a second one would lie on top of the first.
        // The issue button comes back for the same reason.
        qrCodeImage.DestroyChildren();
        codeText.Text = "";

        Run(IELoadCamera());
    }

    /// <summary>Asks the owner of a code that a reader has found to be a friend.</summary>
    public void OnReadQRCode(string code) => this.RunGuarded(StaticAPI.IEFriendToQRCode(this, code, _ => applied()));

    private IEnumerator IELoadCamera()
    {
        PopupFriendNotification.Open().CameraPresenceCheck();
        // The camera panel stays in view until the tap guard no longer reports a busy screen.
        yield return Wait.While(() => TapGuard.IsScreenBusy);
        MyQRcodeDisplay();
    }

    /// <summary>
    /// Swaps the panels and nothing else, so a code that has been issued is still there after this
    /// button.
    /// </summary>
    private void MyQRcodeDisplay() => (qrcodeCameraMode.IsActive, myQRcodeDisplay.IsActive) = (false, true);

    private IEnumerator IECreateQRCode()
    {
        // The callback puts the code into the label, and the picture below is made from that
        // label. It must not be built before this wait ends.
        yield return StaticAPI.IECreateMyQRCode(this, code => codeText.Text = code);
        QRcodeIssueButton.IsActive = false;

        var picture = qrCodeImage.Add(QRCode.CreateQRCode(codeText.Text, CodeSize, CodeSize));
        // Starts at 0.7 of its size, about 277 of 396 units, and springs to full size.
        picture.Scale = new(0.7f);
        picture.ScaleTo(1, 0.28f, Ease.OutBack);
    }
}
