using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>The few settings that matter within a stage.</summary>
[Template("Pazzle_Config")]
public sealed class PopupMenuConfig : PaperPopup
{
    private readonly SettingsColumn settings = new() { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -72) };

    public PopupMenuConfig()
        : base("設定", height: 830)
    {
        PlaySettings.AddTo(settings);
        Paper.Add(settings);
        Paper.Add(new GameButton("とじる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 90), Size = new(300, 92) });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        settings.Load();
    }

    // However the popup goes, what the player has set is kept.
    protected override void OnDisabled()
    {
        settings.Save();
        base.OnDisabled();
    }
}
