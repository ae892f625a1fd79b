using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>Chooses between all sets and the complete ones. Closed without a choice, it changes nothing.</summary>
[Template("Hanafuda_ArraySelect")]
public sealed class PopupHanafudaSort : ColumnPopup
{
    private const int All = 0;

    private readonly ChoiceRow choice;

    private Action<bool>? closeAction;

    public PopupHanafudaSort()
        : base("表示する組", hasClose: true)
    {
        AddText("どの組を ならべますか？");
        choice = Body.Add(new ChoiceRow(["すべての組", "そろった組だけ"], BodyWidth, height: 96) { Chosen = option => OnClick(option == All) });
    }

    /// <param name="chosen">Learns whether all sets are to show, once the popup has closed.</param>
    /// <param name="isAll">The choice so far.</param>
    public void SetCloseAction(Action<bool> chosen, bool isAll)
    {
        closeAction = chosen;
        Mark(isAll);
    }

    private void OnClick(bool isAll)
    {
        Mark(isAll);
        CloseThen(() => closeAction?.Invoke(isAll));
    }

    private void Mark(bool isAll) => choice.SelectOnly(isAll ? All : All + 1);
}
