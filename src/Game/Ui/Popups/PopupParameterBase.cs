namespace Vivevu.Ui;

/// <summary>What a dialog says, kept to be shown later or more than once.</summary>
public abstract record PopupParameterBase(string title, string text)
{
    public bool isSrcShadow { get; init; } = true;

    public bool isCritical { get; init; }

    public Action? closeAction { get; init; }
}

/// <summary>For a notice with one button.</summary>
public sealed record PopupParameterSimple(string title, string text, string buttonName) : PopupParameterBase(title, text);

/// <summary>For a question with two answers, which act once the dialog has closed, or on the tap.</summary>
public sealed record PopupParameterSelectable(string title, string text, string buttonNameOk, string buttonNameNo)
    : PopupParameterBase(title, text)
{
    public bool isClosedCallOK { get; init; } = true;

    public Action? okAction { get; init; }

    public bool isClosedCallNo { get; init; } = true;

    public Action? noAction { get; init; }
}
