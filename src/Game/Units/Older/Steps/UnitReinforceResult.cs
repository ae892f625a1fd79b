using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The unit after the older level-up.</summary>
public sealed class UnitReinforceResult : Node
{
    private readonly UnitMainImage unitImage;
    private readonly UnitBars bars;
    private readonly GrowthWords words;

    /// <param name="answersBack">The back key presses OK.</param>
    public UnitReinforceResult(bool answersBack)
    {
        Size = new(ColumnPopup.BodyWidth, 970);

        Children =
        [
            unitImage = new UnitMainImage().At(300, 440),
            bars = new UnitBars((int)Size.X).At(300, 546),
            words = new GrowthWords().At(300, 738),
            new GameButton("OK", ButtonTone.Red, buttonClickOK) { Size = new(340, 96), AnswersBack = answersBack }.At(300, 920),
        ];
    }

    /// <summary>Leads to the level-up menu, or to the unit top once nothing can grow any more.</summary>
    public static void buttonClickOK()
    {
        if (OlderScreens.Unit.IsFullyGrown)
        {
            SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_00_Top);
            return;
        }

        UnitReinforce.instance?.setData();
        SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_01_Reinforce_new);
    }

    public void setData()
    {
        var unit = OlderScreens.Unit;

        unitImage.setImage(unit);
        bars.Show(unit);
        words.Show(unit);
    }

    protected override void OnEnabled() => setData();
}
