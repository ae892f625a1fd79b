using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>The buttons at the top of a story: log, auto and skip.</summary>
public sealed class StoryControls : Node
{
    private readonly ScenarioPlayer player;
    private readonly OptionButton auto;
    private PopupBase? popup;

    public StoryControls(ScenarioPlayer player)
    {
        this.player = player;
        Fill();
        Place(new GameButton("ログ", ButtonTone.Cream, OpenLog), -292);
        auto = Place(new OptionButton("オート", SwitchAuto), 147);
        Place(new GameButton("スキップ", ButtonTone.Cream, AskToSkip), 291);
    }

    protected override void OnDisabled() => popup.OrNone()?.Close();

    private T Place<T>(T button, float x)
        where T : SoundButton
    {
        (button.Anchor, button.Position, button.Size) = (Corner.Top, new(x, -46), new(136, 66));
        return Add(button);
    }

    private void SwitchAuto() => player.IsAuto = auto.IsChosen = !player.IsAuto;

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
