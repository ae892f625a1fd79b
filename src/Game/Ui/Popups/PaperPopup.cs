namespace Vivevu.Ui;

/// <summary>A popup on the usual sheet of paper.</summary>
/// <example>
/// A popup is one class, which carries the name by which screens ask for it:
/// <code>
/// [Template("Garden_Hello")]
/// public sealed class PopupGardenHello : PaperPopup
/// {
///     public PopupGardenHello()
///         : base("ごあいさつ", height: 460)
///     {
///         Paper.Add(new Label("こんばんは") { Tint = Palette.Plum });
///         Paper.Add(new GameButton("閉じる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 90) });
///     }
/// }
/// </code>
/// </example>
public abstract class PaperPopup : PopupBase
{
    protected PaperPopup(string title, float height, float width = 690, bool hasClose = true)
        => Paper = Add(new PopupPaper(title, new(width, height), hasClose ? Close : null));

    public PopupPaper Paper { get; }
}
