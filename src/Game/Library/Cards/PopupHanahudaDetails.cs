/*
 * Shows a single flower card with its text, the number owned and the chapter that drops it. The
 * constructor lays out empty parts, and Setup fills them from the card and stage tables and the
 * player's items. It has to be called for each card that is to be shown.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>One card in full, and the chapter whose stages drop it.</summary>
[Template("Hanahuda_Details")]
public sealed class PopupHanahudaDetails : ColumnPopup
{
    private readonly CardPicture imgItem;
    private readonly Label labelName;
    private readonly Label detail;
    private readonly Chip owned;
    private readonly Label labelProcess;

    public PopupHanahudaDetails()
        : base("花札")
    {
        imgItem = Body.Add(new CardPicture(width: 340));
        labelName = AddText(style: TextStyles.Large);
        detail = AddText(style: TextStyles.Reading);
        owned = Body.Add(new Chip("", fontSize: TextStyles.Note.Size));
        labelProcess = AddText();
        Buttons.AddBack("閉じる", Close);
    }

    public void Setup(int id)
    {
        // The id must be in the card table, since the fields are read without a check. An unknown
        // chapter, by contrast, leaves its name blank.
        var card = HanafudaTableManager.instance!.GetHanahuda(id)!;

        imgItem.Show(id);
        labelName.Text = card.name_hanahuda;
        detail.Text = card.detail;
        owned.Text = $"もっている数 {ItemResources.instance!.GetItemNum(ItemResources.Type.Hanahuda, id)}";
        labelProcess.Text = $"チャプター【{StageTableManager.instance!.GetChapter(card.nahahuda_map)?.chapter_name}】の\nいずれかのステージで\nドロップします。";
    }

    /// <summary>
    /// Card 0 stands for no card, so the picture is taken off.
    /// </summary>
    protected override void OnClosed() => imgItem.Show(0);
}
