using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A row of tabs, of which one is chosen and shows its panel.</summary>
public sealed class TabSystem : Node
{
    /// <param name="tabs">The tabs' buttons with their panels, which may stand anywhere.</param>
    public TabSystem(params IReadOnlyList<Tabs> tabs) => this.tabs = tabs;

    public IReadOnlyList<Tabs> tabs { get; }

    /// <summary>The tab that is chosen at first.</summary>
    public int firstSelect { get; init; }

    public int currentId { get; private set; } = -1;

    public int count => tabs.Count;

    /// <summary>Raised at every choice, also if it changes nothing.</summary>
    public Action? onChangeTab { get; set; }

    public Tabs GetTabObject(int id) => tabs[id];

    public void SelectTab(int id)
    {
        currentId = id;

        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].tab.IsEnabled = i != id;
            tabs[i].menuBase?.IsActive = false;
        }

        tabs[id].menuBase?.IsActive = true;
        onChangeTab?.Invoke();
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            var id = i;
            tabs[i].tab.Clicked += () => SelectTab(id);
        }

        if (tabs.Count > 0)
            SelectTab(firstSelect);
    }

    public sealed record Tabs(Button tab, Node? menuBase = null);
}
