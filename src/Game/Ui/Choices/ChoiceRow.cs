using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Options side by side. What a tap chooses is up to the screen.</summary>
public sealed class ChoiceRow : Node
{
    private const float Gap = 8;

    private readonly OptionButton[] buttons;

    public ChoiceRow(IReadOnlyList<string> options, float width, float height = 76)
    {
        Size = new(width, height);
        isSelected = new bool[options.Count];
        var step = (width + Gap) / options.Count;

        buttons = [.. options.Select((option, id) => Add(new OptionButton(option, () => Chosen?.Invoke(id))
        {
            Size = new(step - Gap, height),
            Position = new(((id + 0.5f) * step) - ((width + Gap) / 2), 0),
        }))];
    }

    public bool[] isSelected { get; }

    /// <summary>The first option that is chosen; -1 for none.</summary>
    public int Selected => Array.IndexOf(isSelected, true);

    /// <summary>Raised with the option that was tapped.</summary>
    public Action<int>? Chosen { get; set; }

    public void Select(int option, bool isOn) => buttons[option].IsChosen = isSelected[option] = isOn;

    /// <summary>Chooses one option; a number beyond them chooses none.</summary>
    public void SelectOnly(int option)
    {
        for (var i = 0; i < isSelected.Length; i++)
            Select(i, i == option);
    }
}
