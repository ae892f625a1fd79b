using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets.Downloads;

/// <summary>Asks whether the voices shall come now or later.</summary>
[Template("Download_Selectable")]
public sealed class PopupDownloadSelectable : PaperPopup
{
    private readonly Label mainText;
    private readonly Label partByteText;
    private readonly Label allByteText;
    private Action<bool>? endAction;
    private bool isFull;

    public PopupDownloadSelectable()
        : base("データダウンロード", height: 740, hasClose: false)
    {
        mainText = Paper.Add(new Label("", 27) { Position = new(0, 170), Tint = Palette.Plum });
        Paper.Add(new Label("※ボイスは設定からいつでもダウンロードができます。", 22) { Position = new(0, 18), Tint = Palette.Red });
        Paper.Add(new Label("「一部」を選択するとボイス以外の\nデータを先にダウンロードします。", 24) { Position = new(0, -52), Tint = Palette.Plum });

        partByteText = AddAnswer("一部", ButtonTone.Cream, -150, OnButtonWithoutVoice);
        allByteText = AddAnswer("全部", ButtonTone.Jade, 150, OnButtonFull);
    }

    /// <param name="partSize">Megabytes without the voices.</param>
    /// <param name="fullSize">Megabytes of everything.</param>
    /// <param name="endAction">Learns, once the popup has closed, whether the player wants everything.</param>
    public void SetupText(string partSize, string fullSize, Action<bool> endAction)
    {
        mainText.Text = $"【ダウンロードサイズ】\n全部　{fullSize}MB\n一部　{partSize}MB\n\n容量が大きいためWi-Fi環境での\nダウンロードを推奨します。";
        partByteText.Text = partSize + "MB";
        allByteText.Text = fullSize + "MB";
        this.endAction = endAction;
    }

    public void OnButtonFull()
    {
        isFull = true;
        Close();
    }

    public void OnButtonWithoutVoice()
    {
        isFull = false;
        Close();
    }

    protected override void OnClosed()
    {
        endAction?.Invoke(isFull);
        base.OnClosed();
        Destroy();
    }

    private Label AddAnswer(string text, ButtonTone tone, float x, Action clicked)
    {
        Paper.Add(new GameButton(text, tone, clicked) { Anchor = Corner.Bottom, Position = new(x, 136), Size = new(264, 92) });
        return Paper.Add(new Label("", 26) { Anchor = Corner.Bottom, Position = new(x, 66), Tint = Palette.Plum });
    }
}
