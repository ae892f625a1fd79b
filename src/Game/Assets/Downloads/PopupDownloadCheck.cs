using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets.Downloads;

/// <summary>Tells how much is going to be downloaded.</summary>
[Template("Download_Check")]
public sealed class PopupDownloadCheck : ColumnPopup
{
    private readonly Label mainText;

    public PopupDownloadCheck()
        : base("データダウンロード")
    {
        mainText = AddText();
        AddText("※Wi-Fi環境での\nダウンロードを推奨します。", TextStyles.Warning);
        Buttons.AddBack("確認", Close, ButtonTone.Jade);
    }

    public void SetupText(string size) => mainText.Text = $"約{size}MBの\nデータをダウンロードします。";

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }
}
