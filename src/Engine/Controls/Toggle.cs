namespace Vivevu.Engine;

/// <summary>A button that stays on or off. In a group of them, one is on.</summary>
public class Toggle : Button
{
    private bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;

            SetQuietly(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Raised with the new state, whoever changed it.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>Shown while the toggle is on: a tick, a lit face.</summary>
    public Node? Mark
    {
        get;
        set
        {
            field = value;
            value?.IsActive = isOn;
        }
    }

    /// <summary>The toggles of which only one can be on; the player can't switch that one off.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Remove(this);
            field = value;
            value?.Add(this);
        }
    }

    /// <summary>Changes the state without telling anybody, to show what is already so.</summary>
    public void SetQuietly(bool value)
    {
        isOn = value;
        Mark?.IsActive = value;

        if (value)
            Group?.SwitchOthersOff(this);

        ShowState();
    }

    protected override void OnClicked()
    {
        if (Group is null || !isOn)
            IsOn = !isOn;

        base.OnClicked();
    }
}
