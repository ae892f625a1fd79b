using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>Chooses what the game reminds the player of.</summary>
[Template("Menu_Push")]
public sealed class PopupMenuConfigPush : PaperPopup
{
    private readonly SettingsColumn settings = new() { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -84) };

    public PopupMenuConfigPush()
        : base("通知の設定", height: 640)
    {
        settings.AddSwitch("ログイン", SystemFileConfig.Keys.Push_Login);
        settings.AddSwitch("体力", SystemFileConfig.Keys.Push_Stamina);
        settings.AddSwitch("調合", SystemFileConfig.Keys.Push_Gokuraku);
        settings.AddSwitch("祭りの係から", SystemFileConfig.Keys.Push_Remote);
        Paper.Add(settings);
        Paper.Add(new GameButton("とじる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 90), Size = new(300, 92) });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        settings.Load();
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        settings.Save();
    }
}
