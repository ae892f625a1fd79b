using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>The owl who keeps the library. He says a sentence and hops at a tap. His position is the ground between his feet.</summary>
public sealed class Keeper : Node
{
    private const int Character = 8;

    private readonly LoadedFigure figure;
    private readonly BalloonText balloon;

    /// <param name="size">1 is a figure's full size.</param>
    /// <param name="balloonAt">The middle of the balloon's lower edge.</param>
    public Keeper(float size, Vector2 balloonAt)
    {
        var body = new Node { Name = "keeper", Size = new Vector2(300, 400) * size, Pivot = Corner.Bottom };
        body.Touch.Clicked = _ =>
        {
            UiSound.Play(UiSound.Hop);
            figure!.Figure?.Hop();
        };

        Children = [figure = new LoadedFigure { Scale = new(size) }, body, balloon = new BalloonText { Position = balloonAt }];
    }

    public IEnumerator IELoad() => figure.Show(Character, 1);

    public void Say(string text) => balloon.Open(text, BalloonText.Point.BottomRight);
}
