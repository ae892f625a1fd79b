using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// A sheet of paper under a row of tabs, or of none, as high as the screen allows. What stands on it is added to <see cref="Paper"/>;
/// each tab can wear a badge.
/// </summary>
public sealed class TabbedSheet : Node
{
    /// <summary>How far the paper reaches below the screen.</summary>
    public const float Overhang = 40;

    private const float Width = 722;
    private const float TabHeight = 84;

    private readonly List<Badge> badges = [];

    public TabbedSheet(params IReadOnlyList<string> names)
    {
        Fill();
        OffsetMax = new(0, -106);

        Paper = Add(new Sprite("sheet") { AnchorMin = Corner.Bottom, AnchorMax = Corner.Top });
        Paper.OffsetMin = new(-Width / 2, -Overhang);
        Paper.OffsetMax = new(Width / 2, names.Count > 0 ? 8 - TabHeight : -6);

        var step = (Width - 8) / names.Count;
        var tabs = new List<TabSystem.Tabs>();

        for (var i = 0; i < names.Count; i++)
        {
            var tab = Add(new TabButton(names[i]) { Anchor = Corner.Top, Pivot = Corner.Top, Size = new(step - 4, TabHeight) });
            tab.Position = new(((i + 0.5f) * step) - ((Width - 8) / 2), 0);
            badges.Add(tab.Add(new Badge { Position = new(-16, -8), Order = 1 }));
            tabs.Add(new TabSystem.Tabs(tab));
        }

        Tabs = Add(new TabSystem(tabs));
    }

    public TabSystem Tabs { get; }

    public Sprite Paper { get; }

    public IReadOnlyList<Badge> Badges => badges;
}
