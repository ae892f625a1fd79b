/*
 * Closes the quiz with a message, a row of stars and a button back to the menus. Show adds a new
 * set of sockets on each call, so it expects to be called once per instance.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>The closing message, with a star for each right answer.</summary>
public sealed class EndFrame : Sprite
{
    private readonly Label tResult;

    public EndFrame()
        : base("sheet")
    {
        (Anchor, Position, Size) = (Corner.Bottom, new(0, 380), new(680, 440));
        tResult = Add(new Label("", TextStyles.Large) { Position = new(0, -10), Size = new(620, 60) });
        Add(new GameButton("おわる", ButtonTone.Red, () => StaticFunctions.BackToMenus()) { Position = new(0, -126), Size = new(340, 104) });
    }

    public void Show(string text, int stars)
    {
        (IsActive, tResult.Text, Scale) = (true, text, new(0.8f));
        this.ScaleTo(1, 0.3f, Ease.OutBack);

        for (var at = 0; at < QuizQuestionData.Questions; at++)
        {
            // With three questions the sockets stand at x -140, 0 and 140.
            var socket = Add(new Sprite("icon_star_off") { Position = new((at - 1) * 140, 116), Size = new(116) });

            // Stars pop in one by one, the first after 0.3 seconds, the third after 0.9.
            if (at < stars)
                socket.Add(new Sprite("icon_star") { FillsParent = true, Scale = Vector2.Zero })
                    .ScaleTo(1, 0.35f, Ease.OutBack).Delayed(0.3f * (at + 1));
        }
    }
}
