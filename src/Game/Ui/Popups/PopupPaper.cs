using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The sheet of a popup: cream paper in a lacquer frame, with the title on a ribbon across its upper edge.</summary>
public sealed class PopupPaper : Sprite
{
    public PopupPaper(string title, Vector2 size, Action? close)
        : base("popup_frame")
    {
        Name = "paper";
        Size = size;
        CatchesTouch = true;
        TitleBar = Add(new PopupTitleBer(title) { Anchor = Corner.Top });

        if (close is not null)
            CloseButton = Add(new IconButton("icon_close", close)
            {
                Anchor = Corner.TopRight,
                Position = new(-20, -18),
                AnswersBack = true,
            });
    }

    public PopupTitleBer TitleBar { get; }

    public IconButton? CloseButton { get; }
}
