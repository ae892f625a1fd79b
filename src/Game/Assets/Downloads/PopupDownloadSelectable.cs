using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets.Downloads;

/// <summary>Asks whether the voices are downloaded now or later.</summary>
[Template("Download_Selectable")]
public sealed class PopupDownloadSelectable : ColumnPopup
{
    private readonly Label mainText;
    private readonly Label partByteText;
    private readonly Label allByteText;
    private Action<bool>? endAction;

    public PopupDownloadSelectable()
        : base("データダウンロード")
    {
        mainText = AddText();
        AddText("※ボイスは設定からいつでもダウンロードができます。", TextStyles.Warning);
        AddText("「一部」を選択するとボイス以外の\nデータを先にダウンロードします。", TextStyles.Note);
        partByteText = AddAnswer("一部", ButtonTone.Cream, OnButtonWithoutVoice);
        allByteText = AddAnswer("全部", ButtonTone.Jade, OnButtonFull);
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

    public void OnButtonFull() => CloseThen(() => endAction?.Invoke(true));

    public void OnButtonWithoutVoice() => CloseThen(() => endAction?.Invoke(false));

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }

    /// <summary>Adds a button, and returns the label below it for its size.</summary>
    private Label AddAnswer(string text, ButtonTone tone, Action clicked)
        => Buttons.Add(text, tone, clicked).Add(new Label("", TextStyles.Note) { Anchor = Corner.Bottom, Position = new(0, -14) });
}
