using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>A gacha's rates: its featured units, each unit's chance in every draw and in the tenth, and the sums by rarity.</summary>
[Template("Prefab/Gacha/Menu/Gacha_03_Pickup")]
public sealed class GachaMenuPickup : SceneSubMenuBase
{
    public const float RowWidth = 670;

    private readonly ScrollView scroll;
    private readonly Column sections = new() { Size = new(RowWidth + 60, 0), FitsHeight = true, Spacing = 6, Padding = new(0, 0, 4, 40) };

    public GachaMenuPickup()
    {
        (isViewHeader, isViewFotter) = (false, false);
        Fill();
        scroll = Add(new ListFrame("提供割合", OnButtonBack)).AddList(new ScrollView { Content = sections }, hasHead: false);
    }

    public override IEnumerator IEOnLoading()
    {
        var rates = GachaResources.instance!.Rates;

        sections.DestroyChildren();
        AddSection("ピックアップ", rates.Pickup.Select(rate => new GachaPickupItem(rate)));
        AddSection("1回ごとの 確率", UnitRows(rates.Normal));
        AddSection("10回目の 確率", UnitRows(rates.Certainty));
        AddSection("★ごとの 合計（1回ごと）", SumRows(rates.RareNormal));
        AddSection("★ごとの 合計（10回目）", SumRows(rates.RareCertainty));
        yield return null;

        scroll.Stop();
        scroll.VerticalPosition = 1;

        void AddSection(string heading, IEnumerable<Node> rows)
        {
            Node[] all = [.. rows];

            if (all.Length == 0)
                return;

            sections.Add(new Node
            {
                Size = new(RowWidth, 72),
                Children = [new Chip(heading, fontSize: TextStyles.Body.Size) { Position = new(0, -8) }],
            });
            Array.ForEach(all, row => sections.Add(row));
        }
    }

    private static IEnumerable<Node> UnitRows(UnitRate[] rates) => rates
        .GroupBy(rate => rate.Unit.rare)
        .SelectMany(group => group.Select(Node (rate) => new GachaPickupNormalItem(rate)).Prepend(new GachaPickupRareItem(group.Key)));

    private static IEnumerable<Node> SumRows(RarityRate[] rates) => rates.Select(rate => new GachaPickupSumRareItem(rate));

    private static void OnButtonBack() => SceneInitializeGacha.OpenMenu(SceneInitializeGacha.MenuIndex.Gacha_00_Top);
}
