using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>
/// Settings below each other, tied to the player's file: <see cref="Load"/> shows what it holds, <see cref="Save"/> writes it.
/// </summary>
public sealed class SettingsColumn : Column
{
    private const float RowWidth = 610;

    private readonly List<Action<SystemFileConfig>> readers = [];
    private readonly List<Action<SystemFileConfig>> writers = [];
    private bool hasTopicSwitch;

    public SettingsColumn()
    {
        Size = new(RowWidth + 40, 0);
        FitsHeight = true;
        Spacing = 14;
        Padding = new(0, 0, 10, 40);
    }

    public void AddHeading(string text)
        => Add(new Node
        {
            Size = new(RowWidth, 50),
            Children =
            [
                new Chip(text, fontSize: TextStyles.Note.Size) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(0, -4) },
            ],
        });

    /// <summary>A choice that is stored as the option's number.</summary>
    public ChoiceRow AddChoice(string text, SystemFileConfig.Keys key, params IReadOnlyList<string> options)
    {
        var choice = new ChoiceRow(options, width: 400, height: 70) { Anchor = Corner.Right, Pivot = Corner.Right };
        choice.Chosen = choice.SelectOnly;
        AddRow(text, choice);
        readers.Add(file => choice.SelectOnly(file.GetData<int>(key)));

        // A stored number that no option has stays until the player chooses.
        writers.Add(file =>
        {
            if (choice.Selected >= 0)
                file.SetData(key, choice.Selected);
        });
        return choice;
    }

    /// <summary>A setting that a popup changes and stores. Its button tells what is chosen.</summary>
    public void AddPopup(string text, Func<string> chosen, Func<PopupBase> open)
    {
        var button = new GameButton("", ButtonTone.Indigo) { Anchor = Corner.Right, Pivot = Corner.Right, Size = new(400, 70) };
        button.Clicked = () => Run(IEChoose());
        AddRow(text, button);
        readers.Add(_ => button.Text = chosen());

        IEnumerator IEChoose()
        {
            yield return open().Closed;
            button.Text = chosen();
        }
    }

    /// <summary>A slider for a volume, which holds at once and is stored later.</summary>
    /// <param name="sample">Is heard instead of a click when the knob has been set.</param>
    public void AddVolume(string text, SystemFileConfig.Keys key, Action<float> changed, Action? sample = null)
    {
        var slider = new GameSlider
        {
            Anchor = Corner.Right,
            Pivot = Corner.Right,
            Position = new(-16, 0),
            Size = new(370, 64),
            Changed = changed,
            Sample = sample,
        };
        AddRow(text, slider);
        readers.Add(file => slider.Value = (float)file.GetData<double>(key));
        writers.Add(file => file.SetData(key, (double)slider.Value));
    }

    public void AddSwitch(string text, SystemFileConfig.Keys key)
    {
        var toggle = new Switch { Anchor = Corner.Right, Pivot = Corner.Right, Position = new(-8, 0) };
        AddRow(text, toggle);
        readers.Add(file => toggle.IsOn = file.GetData<bool>(key));
        writers.Add(file => file.SetData(key, toggle.IsOn));
        hasTopicSwitch |= key == SystemFileConfig.Keys.Push_Remote;
    }

    public void Load() => readers.ForEach(read => read(SystemFileConfig.instance));

    public void Save()
    {
        writers.ForEach(write => write(SystemFileConfig.instance));
        SystemFileConfig.instance.Save();

        if (hasTopicSwitch)
            NotificationManager.instance?.RemoteConfig();
    }

    private void AddRow(string text, Node control) => Add(new Node
    {
        Size = new(RowWidth, 74),
        Children = [Placing.RowText(text, TextStyles.Body, x: 6, y: 0, width: 196), control],
    });
}
