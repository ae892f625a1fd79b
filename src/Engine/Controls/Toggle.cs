namespace Vivevu.Engine;

/// <summary>A button that stays on or off.</summary>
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

    /// <summary>Changes the state without telling anybody, to show what is already so.</summary>
    public void SetQuietly(bool value)
    {
        isOn = value;
        Mark?.IsActive = value;
        ShowState();
    }

    protected override void OnClicked()
    {
        IsOn = !isOn;
        base.OnClicked();
    }
}
