/*
 * Fills a settings popup with switches for notifications; stamina, Gokuraku and remote use the
 * same keys as the settings page, so both places change the same values.
 */
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Home.Settings;

/// <summary>Chooses which notifications the game sends.</summary>
[Template("Menu_Push")]
public sealed class PopupMenuConfigPush : SettingsPopup
{
    public PopupMenuConfigPush()
        : base("通知の設定")
    {
        Settings.AddSwitch("ログイン", SystemFileConfig.Keys.Push_Login);
        Settings.AddSwitch("体力", SystemFileConfig.Keys.Push_Stamina);
        Settings.AddSwitch("調合", SystemFileConfig.Keys.Push_Gokuraku);
        Settings.AddSwitch("祭りの係から", SystemFileConfig.Keys.Push_Remote);
    }
}
