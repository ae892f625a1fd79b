using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>The paper on which a line is written letter by letter, with the speaker's name on a ribbon.</summary>
public sealed class MessageWindow : Node
{
    private const float Height = 268;
    private const float PlateReach = 200;

    // In letters' times: a reader breathes where the speaker does.
    private const int Breath = 4;

    private static readonly Vector2 nextPlace = new(-56, 52);

    private readonly Sprite paper;
    private readonly Label text;
    private readonly Sprite plate;
    private readonly Label name;
    private readonly Sprite next;
    private string line = "";
    private Routine? writing;
    private bool isShown;

    public MessageWindow()
    {
        (Pivot, IsAtTop) = (Corner.Top, false);
        Size = new(728, Height);
        paper = Add(new Sprite("story_window") { FillsParent = true, Alpha = 0 });
        text = paper.Add(new Label("", TextStyles.Speech)
        {
            Name = "line",
            Position = new(4, -14),
            Size = new(640, 180),
            Align = Corner.TopLeft,
            LineSpacing = 1.72f,
            HasMarks = false,
        });
        plate = paper.Add(new Sprite("story_plate") { Anchor = Corner.Top, Size = new(300, 72), IsActive = false });
        name = plate.Add(new Label("", TextStyles.SpeechOutlined) { Size = new(236, 48) });
        next = paper.Add(new Sprite("next_line") { Anchor = Corner.BottomRight, Position = nextPlace, IsActive = false });
    }

    public bool IsWriting => writing is { IsRunning: true };

    public bool IsAtTop
    {
        get;
        set
        {
            field = value;
            Anchor = value ? Corner.Top : Corner.Bottom;
            Position = new Vector2(0, UpperEdge(value));
        }
    }

    /// <summary>From the screen's upper or lower edge; at the top, small figures fit above it.</summary>
    public static float UpperEdge(bool isAtTop) => isAtTop ? -330 : 58 + Height;

    /// <param name="speaker">Empty for the narrator.</param>
    /// <param name="speakerX">The ribbon stands below whoever speaks.</param>
    /// <param name="letterTime">0 shows the whole line at once.</param>
    public void Show(string speaker, string words, float speakerX, float letterTime)
    {
        SetShown(true);
        ShowName(speaker, Math.Clamp(speakerX, -PlateReach, PlateReach));
        text.Tint = speaker.Length > 0 ? Palette.Plum : Palette.Violet;
        line = words;
        writing = Run(IEWrite(letterTime));
    }

    public void Complete()
    {
        writing?.Stop();
        (text.Text, next.IsActive) = (line, true);
    }

    /// <summary>The line stays to be read, but asks for no tap any more.</summary>
    public void EndLine() => next.IsActive = false;

    public void Hide() => SetShown(false);

    protected override void OnCreated()
        => next.Change(0.45f, share => next.Position = nextPlace - new Vector2(0, 10 * share), Ease.InOutSine).Swinging();

    private void SetShown(bool value)
    {
        if (isShown == value)
            return;

        isShown = value;
        paper.StopMotions();
        paper.FadeTo(value ? 1 : 0, 0.18f);

        if (value)
            paper.Change(0.28f, share => paper.Scale = new Vector2(0.92f + (0.08f * share)), Ease.OutBack);
    }

    private void ShowName(string speaker, float x)
    {
        var isNew = !plate.IsActive || name.Text != speaker;
        (name.Text, plate.IsActive, plate.Position) = (speaker, speaker.Length > 0, new Vector2(x, 6));

        if (isNew)
            plate.Change(0.22f, share => plate.Scale = new Vector2(0.7f + (0.3f * share)), Ease.OutBack);
    }

    private IEnumerator IEWrite(float letterTime)
    {
        var time = 0f;

        for (var count = 1; count < line.Length && letterTime > 0; count++)
        {
            text.Text = line[..count];

            for (time += letterTime * (line[count - 1] is '、' or '。' or '…' or '！' or '？' ? Breath : 1); time > 0; time -= GameTime.Step)
                yield return null;
        }

        (text.Text, next.IsActive) = (line, true);
    }
}
