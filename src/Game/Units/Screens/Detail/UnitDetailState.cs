/*
 * Lists a unit's facts, the bubbles its skill needs and a button that makes it the partner. The
 * owner calls setData to fill the texts, which are empty until then.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The selected unit in numbers.</summary>
public sealed class UnitDetailState : Column
{
    private const string tempSkllText = "スキル発動 SCORE個";
    private const float Gap = 18;

    private readonly UnitFacts facts;
    private readonly Label moreSkillText;

    public UnitDetailState()
    {
        Spacing = Gap;
        Children =
        [
            facts = new UnitFacts(hasStars: false) { Spacing = Gap },
            moreSkillText = new Label("", TextStyles.Warning),
            new GameButton("お供にする", ButtonTone.Jade, setLike) { Size = new(300, 84) },
        ];
    }

    public static void setLike() => UnitInfoControl.instance?.setLike();

    public void setData(UnitBubbleData unit)
    {
        var bubbles = unit.GetSkillGauge(0);
        facts.Show(unit);
        // A gauge of 0 leaves the line empty; one of 30 reads "スキル発動 30個".
        moreSkillText.Text = bubbles == 0 ? "" : tempSkllText.Replace("SCORE", $"{bubbles}");
    }
}
