using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>
/// A button for each sort key. It tells the choice to whoever waits for one, and closes.
/// Only <see cref="PopupUnitArrayTop"/> opens it; the game uses <see cref="PopupUnitArray"/>.
/// </summary>
[Template("Unit_ArraySelect_Top")]
public sealed class PopupUnitSortSelect : ColumnPopup
{
    private readonly OptionButton[] buttonIMG;

    public PopupUnitSortSelect()
        : base("並び順", hasClose: true)
    {
        buttonIMG =
        [
            .. UnitVartial.SortTexts.SkipLast(1)
                .Select((text, key) => new OptionButton(text, () => buttonClick(key)) { Size = new(284, 84) }),
        ];
        Body.Add(new Grid { Columns = 2, Spacing = 12, Children = [.. buttonIMG] });
    }

    /// <summary>0 chooses the first key, 1 the second.</summary>
    public int jobType { get; init; }

    public void buttonClick(int key)
    {
        UnitVartial.FchangButton?.Invoke(key);
        Close();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();

        for (var key = 0; key < buttonIMG.Length; key++)
            buttonIMG[key].IsChosen = key == (jobType == 0 ? UnitVartial.arrayType : UnitVartial.arrayTypeSecond);
    }
}
