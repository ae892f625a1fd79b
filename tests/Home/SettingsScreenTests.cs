using Vivevu.App;
using Vivevu.Puzzle.Play;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Home;

public class SettingsScreenTests
{
    [Test]
    public void TheWayToThrowIsChosenInItsPopupAndKept()
    {
        using var game = new TestGame(SceneName.MenuList);
        game.Open("Pazzle_Config").Tap("指を はなす").Until("決定").Tap("ボタン").Back().Wait(0.5f).Expect("ボタン");
        Assert.That(AimControl.HasShotButton, "while the settings are still open");

        game.Tap("閉じる").Wait(0.5f).Restart();
        Assert.That(AimControl.HasShotButton);
    }

    [Test]
    public void ASpeedThatNoButtonHasIsLeftAlone()
    {
        using var game = new TestGame(SceneName.MenuList);
        SystemFileConfig.instance.SetData(SystemFileConfig.Keys.Scenario_Speed, 7);
        game.Tap("設定").Tap("もどる").Until("花札");
        Assert.That(SystemFileConfig.instance.GetData<int>(SystemFileConfig.Keys.Scenario_Speed), Is.EqualTo(7));
    }
}
