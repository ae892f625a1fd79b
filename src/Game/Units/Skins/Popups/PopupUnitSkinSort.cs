/*
 * Lets the player choose the key that skins are sorted by. The choice stays in the popup until
 * OnButtonOk stores it in UnitVartial and sorts, which in turn runs the callback left there by the
 * list.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;
using static Vivevu.Units.UnitVartial;

namespace Vivevu.Units;

/// <summary>Whether skins are listed by their date or by their rarity.</summary>
[Template("Unit_Skin_Sort")]
public sealed class PopupUnitSkinSort : ColumnPopup
{
    private readonly ChoiceRow keys;
    private Skin_Sort sort;

    public PopupUnitSkinSort()
        : base("並びかえ", hasClose: true)
    {
        keys = Body.Add(new ChoiceRow([NameOf(Skin_Sort.GetDate), NameOf(Skin_Sort.Rare)], BodyWidth));
        // The cast relies on the choices above standing in the order of the enum: 0 is GetDate and
        // 1 is Rare.
        keys.Chosen = at => SetSort((Skin_Sort)at);
        Buttons.Add("リセット", ButtonTone.Cream, OnButtonReset);
        Buttons.Add("決定", ButtonTone.Jade, OnButtonOk);
    }

    public static string NameOf(Skin_Sort sort)
        => getSortText((int)(sort == Skin_Sort.Rare ? UnitResources.ARRAY_INFO.RARE : UnitResources.ARRAY_INFO.DATE));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Starts from the key in use each time, so a choice that was cancelled is forgotten.
        SetSort(select_skin_sort);
    }

    private void SetSort(Skin_Sort value)
    {
        sort = value;
        keys.SelectOnly((int)value);
    }

    private void OnButtonReset()
    {
        SetSort(Skin_Sort.GetDate);
        // Reset is applied and closes the popup at once, without a further tap.
        OnButtonOk();
    }

    private void OnButtonOk()
    {
        // With the same key nothing is sorted and the callback does not run.
        if (sort != select_skin_sort)
        {
            select_skin_sort = sort;
            ExcuteSkinSort();
        }

        Close();
    }
}
