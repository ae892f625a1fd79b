using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>A choice on paper. It wears a tick while it is chosen, and a ring or a cross once the answer is judged.</summary>
public sealed class AnswerButton : SoundButton
{
    private readonly Sprite edge;
    private readonly Sprite paper;
    private readonly Label label;
    private readonly Sprite SelectIcon;

    public AnswerButton(string text, Action clicked)
        : base(clicked)
    {
        Sound = SE_PACK00.Cue.UI_SELECT;

        Children =
        [
            edge = new Sprite("plate") { Tint = Palette.Chosen, IsActive = false },
            paper = new Sprite("row") { FillsParent = true },
            label = new Label(text, TextStyles.Large),
            SelectIcon = new Sprite("tick") { Anchor = Corner.Left, Position = new(52, 0), Size = new(54), IsActive = false },
        ];

        edge.Fill(-7);
        label.Fill(20);
    }

    /// <summary>For a short word on a tall button: large letters, and the mark above them.</summary>
    public bool IsLarge
    {
        init
        {
            if (value)
                (label.FontSize, SelectIcon.Anchor, SelectIcon.Position) = (TextStyles.Huge.Size, Corner.TopLeft, new(56, -56));
        }
    }

    public bool IsChosen
    {
        set => edge.IsActive = SelectIcon.IsActive = value;
    }

    public bool IsFaded
    {
        set => (paper.Source, label.Alpha) = value ? ("row_off", 0.45f) : ("row", 1);
    }

    public void Mark(bool isRight)
    {
        edge.IsActive = true;
        edge.Tint = isRight ? Palette.Jade : Palette.Indigo;
        (SelectIcon.IsActive, SelectIcon.Source, SelectIcon.Size) = (true, ResultMark.PictureOf(isRight), new(72));
        SelectIcon.Scale = new(2);
        SelectIcon.ScaleTo(1, 0.3f, Ease.OutBack);
    }
}
