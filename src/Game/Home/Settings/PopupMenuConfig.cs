using Vivevu.Engine;

namespace Vivevu.Home.Settings;

/// <summary>The few settings that matter within a stage.</summary>
[Template("Pazzle_Config")]
public sealed class PopupMenuConfig : SettingsPopup
{
    public PopupMenuConfig()
        : base("設定")
        => PlaySettings.AddTo(Settings);
}
