using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets.Downloads;

/// <summary>Tells how much is going to be downloaded.</summary>
[Template("Download_Check")]
public sealed class PopupDownloadCheck : PaperPopup
{
    private readonly Label mainText;
    private readonly Label warningText;

    public PopupDownloadCheck()
        : base("データダウンロード", height: 500, hasClose: false)
    {
        mainText = Paper.Add(new Label("", 30) { Position = new(0, 90), Tint = Palette.Plum });
        warningText = Paper.Add(new Label("", 24) { Position = new(0, -20), Tint = Palette.Red });
        Paper.Add(new GameButton("確認", ButtonTone.Jade, Close) { Anchor = Corner.Bottom, Position = new(0, 100), Size = new(264, 92), AnswersBack = true });
    }

    public void SetupText(string size)
    {
        mainText.Text = $"約{size}MBの\nデータをダウンロードします。";
        warningText.Text = "※Wi-Fi環境での\nダウンロードを推奨します。";
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }
}
