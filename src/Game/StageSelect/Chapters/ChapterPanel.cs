/*
 * Shows one chapter as a card with number, name, picture, star count and padlock. The constructor
 * builds the empty parts and Setup fills them, and it can be called again on the same panel when
 * stars or locks have changed. The picture comes in separately through a coroutine.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>A chapter in the list: its picture, and how many of its stars are won.</summary>
public sealed class ChapterPanel : Button
{
    /// <summary>
    /// The most stars a whole chapter can give; both the gauge and the text measure against it.
    /// </summary>
    private const int MostStars = StageRules.StagesInChapter * StageRules.MostStars;

    private readonly Sprite paper;
    private readonly Sprite img;
    private readonly Label chapterText;
    private readonly Label labelName;
    private readonly Label labelScore;
    private readonly Gauge gauge;
    private readonly Node padlock;

    public ChapterPanel()
    {
        Size = new(560, 470);
        paper = Add(new Sprite("popup_frame")
        {
            FillsParent = true,
            Children =
            [
                img = new Sprite { Anchor = Corner.Top, Position = new(0, -134), Size = new(500, 194), Fit = Fit.Inside },
                labelName = new Label("", TextStyles.Large) { Position = new(0, -50), Size = new(490, 48), Weight = FontWeight.Black },
                new Sprite("icon_star") { Position = new(-206, -122), Size = new(70) },
                gauge = new Gauge { Position = new(-28, -122), Size = new(280, 32) },
                labelScore = new Label("", TextStyles.Number) { Position = new(180, -122), Size = new(120, 42) },
            ],
        });
        chapterText = new Label("", TextStyles.Large.In(Palette.Red)) { Position = new(0, 3), Weight = FontWeight.Black };
        paper.Add(new Sprite("round") { Anchor = Corner.TopLeft, Position = new(16, -14), Size = new(88), Children = [chapterText] });
        padlock = Add(new Sprite("icon_lock") { Position = new(0, 98), Size = new(110), IsActive = false });
    }

    /// <param name="chapter">From 0 on.</param>
    public void Setup(int chapter, bool isDimmed, string name)
    {
        chapterText.Text = (chapter + 1).ToString();
        labelName.Text = name;
        // A dimmed panel is disabled as well as darkened, and shows the padlock. Each of these is
        // set in both cases, so a panel that has been opened since loses its lock at the next
        // Setup.
        IsEnabled = !isDimmed;
        padlock.IsActive = isDimmed;
        paper.Tint = img.Tint = isDimmed ? new Color(132, 118, 160) : Color.White;
        img.Grey = isDimmed ? 0.7f : 0;

        // Stage numbers start at 1 and run on through the chapters. With ten stages in a chapter,
        // chapter 0 would cover 1 to 10 and chapter 2 would cover 21 to 30. Negative progress
        // counts as 0, so it can't lower the sum.
        var stars = Enumerable.Range((StageRules.StagesInChapter * chapter) + 1, StageRules.StagesInChapter)
            .Sum(stage => Math.Max(UserData.GetStageProgress(stage), 0));
        // The cast keeps this from being a whole-number division, which would give 0 until the
        // last star is won.
        gauge.Share = (float)stars / MostStars;
        labelScore.Text = $"{stars}/{MostStars}";

        // Pictures are numbered from 1, chapter here from 0. Without StageResources the text is
        // still filled in and only the picture isn't loaded.
        if (StageResources.instance is { } resources)
            Run(resources.LoadChapterImage(chapter + 1, img));
    }

    protected override void OnClicked()
    {
        UiSound.Play(UiSound.Button);
        base.OnClicked();
    }
}
