using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The panel for choosing a server. It changes nothing: the game takes its server from the command line.</summary>
[Template("Debug_Server")]
public sealed class ServerSelecter : DeveloperPanel
{
    public ServerSelecter()
        : base("サーバー選択", height: 360)
    {
        var servers = AddButtons();

        foreach (var (id, name) in ((string[])["開発", "検証", "本番"]).Index())
            servers.Add(name, ButtonTone.Indigo, () => OnButtonURL(id));

        var clearing = AddButtons();
        clearing.Add("ユーザー消去", ButtonTone.Cream, OnButtonUserClear);
        clearing.Add("キャッシュ消去", ButtonTone.Cream, OnButtonCachClear);
    }

    public void OnButtonURL(int id) => Close();

    public void OnButtonUserClear() { }

    public void OnButtonCachClear() { }
}
