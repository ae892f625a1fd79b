using Vivevu.Engine;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>An experience bar: what the unit has, what a choice of materials would add, and two texts below it.</summary>
[Template("Prefab/Unit/Unit_Progress")]
public sealed class UnitProgress : Node
{
    private const float GlideSpeed = 14;

    private readonly GaugeFilling barObjcet;
    private readonly GaugeFilling addBarObjcet;
    private readonly Label percent;
    private readonly Label remnant;
    private float shownGain;

    public UnitProgress()
    {
        Size = new(300, 30);
        Children =
        [
            new Sprite("gauge_bed") { FillsParent = true },
            addBarObjcet = new GaugeFilling("pink"),
            barObjcet = new GaugeFilling("green"),
            percent = new Label("", TextStyles.Small) { Anchor = Corner.BottomLeft, Pivot = Corner.TopLeft, Position = new(4, -2) },
            remnant = new Label("", TextStyles.Small) { Anchor = Corner.BottomRight, Pivot = Corner.TopRight, Position = new(-4, -2) },
        ];
    }

    /// <summary>The last fill, from 0 to 100.</summary>
    public float expPercent { get; private set; }

    /// <summary>How far the bar of the gain reaches, from 0 to 1.</summary>
    public float AddedShare { get; private set; }

    /// <param name="posionType">Keeps the bar where it is.</param>
    /// <param name="isActive">Shows the two texts.</param>
    public void init(int width, int hight, int xPos, int yPos, bool posionType, bool isActive)
    {
        if (!posionType)
            Position = new(xPos, yPos);

        Size = new(width, hight);
        percent.IsActive = remnant.IsActive = isActive;
        clearAddProgress();
    }

    public void changGreeBar() => barObjcet.Source = "gauge_green";

    public void changOrangeBar() => barObjcet.Source = "gauge_gold";

    public void setProgress(long max, long now) => expPercent = now >= max ? 100 : (float)now / max * 100;

    /// <summary>Fills the bar as far as a level has come; at the cap it is full.</summary>
    public void Show(LevelTrack track) => setProgress(track.IsCapped ? 0 : track.Width, track.Inside);

    /// <summary>Shows where a gain leads. In a new level, all that is filled is gained.</summary>
    public void Preview(LevelTrack before, LevelTrack after)
    {
        if (after.Level > before.Level)
            setProgress(1, 0);
        else
            Show(before);

        addProgress(after.Share);
    }

    public void addProgress(float fill) => AddedShare = fill;

    public void addProgressMax() => addProgress(1);

    public void clearAddProgress() => addProgress(0);

    public void remnantAddText(string text) => remnant.Text = $"あと {text}";

    public void addText(string text) => percent.Text = $"獲得EXP <color=red>{text}</color>";

    public void Copy(UnitProgress source)
    {
        (barObjcet.Source, expPercent, AddedShare) = (source.barObjcet.Source, source.expPercent, source.AddedShare);
        (percent.Text, remnant.Text) = (source.percent.Text, source.remnant.Text);
    }

    public override void LateUpdate(float seconds)
    {
        barObjcet.Show(expPercent / 100);

        // The gain glides to its length, from the end of what the unit has.
        var glide = 1 - MathF.Exp(-GlideSpeed * seconds);
        shownGain = AddedShare == 0 ? 0 : MathHelper.Lerp(Math.Max(shownGain, expPercent / 100), AddedShare, glide);
        addBarObjcet.Show(shownGain);
    }

    protected override void OnEnabled() => shownGain = 0;
}
