using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>
/// Rewards on paper, with their names: one alone stands large in a glow, several are rows that scroll when they are many.
/// </summary>
public sealed class RewardView : Column
{
    private const float RowHeight = 88;

    private readonly Node single;
    private readonly RewardIcon icon;
    private readonly Label name;
    private readonly ScrollColumn rows;

    public RewardView(float maxHeight = 620)
    {
        Children =
        [
            single = new Node
            {
                Size = new(200, 196),
                Children = [new Sprite("soft_light") { Size = new(360, 300), Tint = Palette.Gold }, icon = new RewardIcon(156)],
            },
            name = new Label("", TextStyles.Body) { MaxWidth = ColumnPopup.BodyWidth },
            rows = new ScrollColumn(ColumnPopup.BodyWidth, maxHeight),
        ];
        Show([]);
    }

    /// <param name="rewards">What to show.</param>
    /// <param name="caption">Makes a reward's text, if that isn't just its name and count.</param>
    public void Show(IReadOnlyList<IPresentIcon> rewards, Func<IPresentIcon, string>? caption = null)
    {
        caption ??= reward => reward.GetName();
        single.IsActive = name.IsActive = rewards.Count == 1;
        rows.IsActive = rewards.Count > 1;
        rows.Show(rows.IsActive ? rewards.Select(reward => RowOf(reward, caption(reward))) : []);

        if (rewards is [var only])
        {
            icon.Show(only);
            name.Text = caption(only);
        }
    }

    /// <summary>The pictures hop, one after the other.</summary>
    public void Celebrate()
    {
        var delay = 0f;

        foreach (var shown in All<RewardIcon>().Where(shown => shown.IsLive))
        {
            shown.Swell(by: 0.2f, seconds: 0.36f, Ease.OutQuad).Delayed(delay);
            delay += 0.07f;
        }
    }

    private static Sprite RowOf(IPresentIcon reward, string text)
    {
        var row = new Sprite("slot") { Size = new(ColumnPopup.BodyWidth, RowHeight) };
        row.Add(new RewardIcon(68) { Anchor = Corner.Left, Position = new(56, 0) }).Show(reward);
        row.Add(Placing.RowText(text, TextStyles.Body, x: 108, y: 0, width: ColumnPopup.BodyWidth - 128));
        return row;
    }
}
