using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>A popup with settings. They are read when it opens and saved however it goes.</summary>
public abstract class SettingsPopup : ColumnPopup
{
    protected SettingsPopup(string title)
        : base(title, hasClose: true)
    {
        Settings = Body.Add(new SettingsColumn { Padding = default });
        Buttons.Add("閉じる", ButtonTone.Cream, Close);
    }

    protected SettingsColumn Settings { get; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Settings.Load();
    }

    protected override void OnDisabled()
    {
        Settings.Save();
        base.OnDisabled();
    }
}
