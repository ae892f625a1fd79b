/*
 * Keeps the full list of card sets and shows either all of it or the sets with no card missing.
 * InitScroll stores the rows, and SetViewAll must follow to show them. After an exchange,
 * SetExchangeData replaces one set's counters and applies the current filter again.
 */
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Rules.Wire;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>The list of card sets: all of them, or only the complete ones.</summary>
public sealed class ReuseScrollLibraryHanafuda : BaseController<ReuseScrollLibraryHanafudaData>
{
    private readonly EmptyNotice none;

    private List<ReuseScrollLibraryHanafudaData> list = [];
    private bool isAll;

    public ReuseScrollLibraryHanafuda()
        : base(static () => new ReuseScrollLibraryHanafudaItem())
    {
        defaultCellSize = 212;
        spacing = 14;
        contentPadding = new Margins(14, 14, 20, 40);
        none = Add(new EmptyNotice("そろった組は まだ ありません。\n札は ステージで あつまります", TextStyles.BodyOutlined) { IsActive = false });
    }

    public void InitScroll(List<object?> rows) => list = ReuseScrollLibraryHanafudaData.ReadAll(rows);

    public void SetViewAll(bool showsAll)
    {
        isAll = showsAll;
        // Missing cards are counted afresh from the player's items, so a set whose cards were used
        // up drops out here.
        CellData = isAll ? list : list.FindAll(set => set.MissingCards == 0);
        none.IsActive = CellData.Count == 0;
    }

    /// <summary>Takes a set's new counters after an exchange, and shows all rows anew where the list stands.</summary>
    public void SetExchangeData(List<object?> counters, int setId)
    {
        // Goes on only if the answer starts with a row and the set is in the list; otherwise
        // nothing changes.
        if (counters is not [Dictionary<string, object?> row, ..] || list.FindIndex(set => set.yaku_id == setId) is not (>= 0 and var at))
            return;

        // Taken before the rows are replaced, and restored after.
        var place = new KeptScroll(this);

        list[at] = list[at] with { change_num = row.Int(CardKey.NewLimit), change_co = row.Int(CardKey.NewExchanged) };
        SetViewAll(isAll);
        place.Restore(this);
    }
}
