/*
 * Moves a player to a second device through the game's own popups: one visit gets a transfer code,
 * the next enters it. The devices are told apart only by SystemFiles.Folder, so changing it makes
 * the game forget who plays. A final request to the server proves that the old id came along.
 */
using System.Text.RegularExpressions;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Tests.Api;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui.Pages;

/// <summary>
/// The folder and TitleManager.reInit are static, so a test running beside this one would see them
/// change.
/// </summary>
[NonParallelizable]
public class TransferTests
{
    private const string Password = "yagura2031";

    [Test]
    public void APlayerMovesToAnotherDeviceByTheGamesOwnPages()
    {
        using var client = TestClient.Begin();
        client.World.Root.Add(new PopupManager());
        var driver = new Driver(client.World);
        // The id has to be read before the folder changes, since a fresh folder gives zero.
        var player = UserData.user_id;

        StaticFunctions.OpenRestorePopup();
        driver.Until("IDを 出す").Wait(0.5f).Tap("password").Type(Password).Tap("IDを 出す").Until("準備が できました");
        // The code is found on the screen by its form, digits followed by a hyphen, because the
        // server makes it up anew.
        var code = driver.Sight.Visible().Select(node => node.Words ?? "").First(words => Regex.IsMatch(words, "^[0-9]+-"));
        driver.Tap("閉じる").Wait(0.5f);

        // Another folder is another device.
        var newDevice = Directory.CreateTempSubdirectory("device");

        try
        {
            SystemFiles.Folder = newDevice.FullName;
            Assert.That(UserData.user_id, Is.Zero);

            StaticFunctions.OpenRestorePopup();
            // A wrong password must show its message and leave reInit unset, or the game would
            // restart without a player.
            driver.Until("引き継ぐ").Wait(0.5f).Tap("code").Type(code).Tap("password").Type("wrong1234").Tap("引き継ぐ").Until("IDか パスワードが ちがいます。");
            Assert.That(TitleManager.reInit, Is.False);

            driver.Tap("password").Type(Password).Tap("引き継ぐ").Until("引き継ぎが できました。").Wait(4);
            Assert.That(TitleManager.reInit);
            Assert.That(PopupManager.instance!.IsOpen(), Is.False, "the popup closes by itself");

            var moved = client.Play<PlayerCredentials>(done => StaticAPI.IEReInit(client.Host, done));
            Assert.That(moved.Id, Is.EqualTo(player));
        }
        finally
        {
            newDevice.Delete(recursive: true);
        }
    }
}
