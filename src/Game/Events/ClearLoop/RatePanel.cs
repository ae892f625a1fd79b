/*
 * Shows the streak, its rate, the partner's rate and the total of both next to a swaying seal.
 * Show only writes texts: the rates for streak and total come from EventRules, and the partner's
 * is handed in, so a change to the sums belongs there and not here.
 */
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The streak, and what it and the partner do to the points.</summary>
public sealed class RatePanel : Sprite
{
    private readonly Label ClearCount = new("", TextStyles.Body)
    {
        Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(0, -36), Size = new(380, 36), Align = Corner.Left,
    };

    private readonly Sprite seal;
    private readonly Label ClearCountRate;
    private readonly Label CharaPointRate;
    private readonly Label EventPointRate = new("", TextStyles.LargeOutlined) { Position = new(0, -14), Size = new(136, 46) };

    public RatePanel()
        : base("sheet")
    {
        Size = new(404, 200);
        Add(ClearCount);
        ClearCountRate = AddRate("連続", 2);
        CharaPointRate = AddRate("仲間", -46);

        seal = Add(new Sprite("event_rate_seal") { Position = new(114, -20), Size = new(156) });
        // The total stands in a node of its own at the seal's place, not inside the seal, so that
        // it stays upright while the seal turns.
        Add(new Node
        {
            Position = seal.Position,
            Children = [new Label("ごうけい", TextStyles.SmallOutlined) { Position = new(0, 22) }, EventPointRate],
        });
    }

    public void Show(int streak, float unitRate)
    {
        // A streak of 0 shows a hint and a dash in place of count and rate. The total is still
        // worked out, so the partner's rate goes into it from the first play on.
        ClearCount.Text = streak == 0 ? "　連続クリアで獲得倍率がアップ" : $"　{streak}回連続　クリア";
        ClearCountRate.Text = streak == 0 ? "―" : $"{EventRules.StreakRate(streak)} 倍";
        CharaPointRate.Text = $"{unitRate} 倍";
        EventPointRate.Text = $"{EventRules.TotalRate(streak, unitRate)} 倍";
    }

    /// <summary>
    /// The rotation runs from -6 at share 0 through 0 in the middle to 6 at share 1.
    /// </summary>
    protected override void OnEnabled() => seal.Change(1.2f, share => seal.Rotation = 12 * (share - 0.5f), Ease.InOutSine).Swinging();

    private Label AddRate(string name, float y)
    {
        Add(new Label(name, TextStyles.Note) { Pivot = Corner.Left, Position = new(-176, y) });
        return Add(new Label("", TextStyles.Number) { Pivot = Corner.Right, Position = new(10, y) });
    }
}
