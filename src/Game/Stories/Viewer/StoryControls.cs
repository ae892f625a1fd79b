using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>The buttons at the top of a story: log, auto and skip.</summary>
public sealed class StoryControls : Node
{
    private readonly ScenarioPlayer player;
    private readonly GameButton autoOff;
    private readonly GameButton autoOn;
    private PopupBase? popup;

    public StoryControls(ScenarioPlayer player)
    {
        this.player = player;
        Fill();
        AddButton("ログ", ButtonTone.Cream, -292, OpenLog);
        autoOff = AddButton("オート", ButtonTone.Cream, 147, () => SetAuto(true));
        autoOn = AddButton("オート", ButtonTone.Jade, 147, () => SetAuto(false));
        AddButton("スキップ", ButtonTone.Cream, 291, AskToSkip);
        autoOn.IsActive = false;
    }

    protected override void OnDisabled() => popup.OrNone()?.Close();

    private GameButton AddButton(string text, ButtonTone tone, float x, Action clicked)
        => Add(new GameButton(text, tone, clicked) { Anchor = Corner.Top, Position = new(x, -46), Size = new(136, 66) });

    private void SetAuto(bool isOn) => (player.IsAuto, autoOn.IsActive, autoOff.IsActive) = (isOn, isOn, !isOn);

    // The story lies in front of the ordinary popups, so its own ones open on the layer above.
    private void OpenLog()
    {
        var log = PopupManager.Show<PopupStoryLog>(isCritical: true);
        log.Setup(player.Log);
        Run(IEHold(log));
    }

    private void AskToSkip() => Run(IEHold(PopupManager.instance!.OpenSelectable(
        "この おはなしを とばしますか？\n記録室で また 読めます。", "スキップ", "とばす", "よむ", isCritical: true, okAction: player.Skip)));

    private IEnumerator IEHold(PopupBase opened)
    {
        (popup, player.IsHeld) = (opened, true);
        yield return opened.Closed;
        (popup, player.IsHeld) = (null, false);
    }
}
