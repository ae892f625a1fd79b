/*
 * Offers one slot for each peach grade and keeps the chosen grade in select_id. Init refreshes
 * pictures, counts and the choice from what the player owns, so it has to run again after the
 * stock changes. Taps go through PeachSelet, and GetMixTime and gotoHavrest read the result.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The choice of the peach that a mix takes; its grade decides how long that lasts.</summary>
public sealed class ItemMixPeachSelect : Node
{
    private const string string_select = "調合には仙桃が\nひとつ必要です\nどれを使いますか？";
    private const string string_havrest = "仙桃がないと\n調合できません";

    /// <summary>
    /// Indexed by grade less 1, and read for every grade while the slots are built, so each grade
    /// needs an entry.
    /// </summary>
    private static readonly string[] times = ["<color=red> 24 </color>時間", "<color=red> 8 </color>時間", "<color=red> 30 </color>分"];
    /// <summary>
    /// The grades in the order they are tried as first choice: the 8 hours of grade 2, then grade
    /// 1, then grade 3.
    /// </summary>
    private static readonly int[] preferred = [2, 1, 3];

    private readonly (Slot Button, Sprite Icon, CountTag Count)[] Peachs;
    private readonly Label txtInfo;
    private readonly GameButton peachHavrest;

    public ItemMixPeachSelect(Action harvest)
    {
        (Pivot, Size) = (Corner.Top, new(722, 214));
        txtInfo = Add(new Label("", TextStyles.Note));
        peachHavrest = Add(new GameButton("つみに いく", ButtonTone.Gold, harvest) { Position = new(-232, -44), Size = new(210, 76) });
        Peachs = [.. Enumerable.Range(1, ShopItem.PeachGrades).Select(AddPeach)];
    }

    /// <summary>The chosen grade; 0 for none.</summary>
    public int select_id { get; private set; }

    /// <summary>The player has no peach at all.</summary>
    public bool gotoHavrest => select_id == 0;

    public void Init()
    {
        for (var i = 0; i < Peachs.Length; i++)
        {
            var (peach, (button, icon, count)) = (ShopItem.Peach(i + 1), Peachs[i]);
            (icon.Source, count.Text) = (peach.Picture, $"x{peach.Owned}");
            button.IsEnabled = peach.Owned > 0;
            icon.Alpha = peach.Owned > 0 ? 1 : 0.35f;
        }

        // With no peach owned, FirstOrDefault gives 0, the very value that stands for no choice.
        PeachSelet(preferred.FirstOrDefault(grade => ShopItem.Peach(grade).Owned > 0));
        // Must follow the selection, which decides the text. Taps needn't repeat it, since
        // changing from one grade to another leaves the text the same.
        ChangeInfo();
    }

    /// <summary>
    /// Without a choice the index is -1, for which ElementAtOrDefault gives null and the text
    /// becomes empty.
    /// </summary>
    public string GetMixTime() => times.ElementAtOrDefault(select_id - 1) ?? "";

    private void ChangeInfo()
    {
        txtInfo.Text = gotoHavrest ? string_havrest : string_select;
        txtInfo.Position = new(-232, gotoHavrest ? 40 : 0);
        peachHavrest.IsActive = gotoHavrest;
    }

    private void PeachSelet(int peach_id)
    {
        select_id = peach_id;

        // Sets every button, so one at most is marked; grade 0 matches none and clears them all.
        for (var i = 0; i < Peachs.Length; i++)
            Peachs[i].Button.SetQuietly(i + 1 == peach_id);
    }

    private (Slot, Sprite, CountTag) AddPeach(int grade)
    {
        var button = Add(new Slot(new(140, 160)) { Name = $"peach{grade}", Position = new(-192 + (grade * 154), -4) });
        // Ignores the new state, so tapping the chosen slot selects it again instead of leaving no
        // choice.
        button.Changed = _ => PeachSelet(grade);
        button.Add(new Label(times[grade - 1], TextStyles.Note) { Position = new(0, -54) });

        return (
            button,
            button.Add(new Sprite { Position = new(0, 20), Size = new(100) }),
            button.Add(new CountTag { Position = new(64, -18) }));
    }
}
