namespace Vivevu.Engine;

/// <summary>Toggles that stand for one choice.</summary>
public sealed class ToggleGroup
{
    private readonly List<Toggle> toggles = [];

    /// <summary>The one that is on, if any.</summary>
    public Toggle? Chosen => toggles.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);

        if (toggle.IsOn)
            SwitchOthersOff(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOthersOff(Toggle chosen)
    {
        foreach (var toggle in toggles)
        {
            if (toggle != chosen)
                toggle.IsOn = false;
        }
    }
}
