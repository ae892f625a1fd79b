/*
 * Changes how many of the tied material are to be used, and shows its name, worth and stock. A tap
 * goes through Step, which alters the cell's useCount and then calls the owner back. Nothing is
 * redrawn by the tap itself: the owner has to answer with OnUpdateAddSubButton and a fresh plan,
 * or the numbers and buttons stay as they were.
 */
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The material that was tapped last, with the buttons to use more or fewer of it.</summary>
public sealed class MaterialStepper : Node
{
    private const int useFontSize = 48;

    private readonly Action changed;
    private readonly Label name;
    private readonly Label worth;
    private readonly Label labelUseHave;
    private readonly GameButton btnAdd;
    private readonly GameButton btnSub;

    public MaterialStepper(Action changed)
    {
        this.changed = changed;
        Size = new(686, 76);
        Children =
        [
            name = Placing.Text("", TextStyles.Note, 8, 24, 236),
            worth = Placing.Text("", TextStyles.Small.In(Palette.Jade), 8, 54, 236),
            btnSub = new GameButton("−", ButtonTone.Indigo, OnTapSub) { Name = "fewer", Size = new(88, 74) }.At(296, 38),
            new Sprite("input")
            {
                Size = new(240, 68),
                Children =
                [
                    new Label("所持", TextStyles.Small) { Position = new(-88, -8), Scale = new(0.9f) },
                    labelUseHave = new Label("", TextStyles.Number) { Size = new(128, 56), LineSpacing = 1 },
                    new Label("使う", TextStyles.Small) { Position = new(88, -8), Scale = new(0.9f) },
                ],
            }.At(466, 38),
            btnAdd = new GameButton("+", ButtonTone.Indigo, OnTapAdd) { Name = "more", Size = new(88, 74) }.At(636, 38),
        ];
        btnSub.Label.FontSize = btnAdd.Label.FontSize = TextStyles.Title.Size;
    }

    /// <summary>The cell of the list whose count the buttons change.</summary>
    public UnitLvupItem? tyingItem { get; set; }

    public void OnTapAdd() => Step(1);

    public void OnTapSub() => Step(-1);

    public void OnUpdateAddSubButton(Training plan)
    {
        if (tyingItem is not { Material: var material } cell)
            return;

        name.Text = material.name;
        // A material carries two experience values, and the larger is the one shown.
        worth.Text = $"1個で EXP +{Math.Max(material.exp, material.exp_skill):N0}";
        labelUseHave.Text = $"{cell.Owned}/<size={useFontSize}>{cell.useCount}</size>";
        // More can be added until the stock is used up or the plan has enough. With 3 owned and 3
        // in use, plus goes and minus stays.
        btnAdd.IsActive = cell.useCount < cell.Owned && !plan.HasEnoughOf(material);
        btnSub.IsActive = cell.useCount > 0;
    }

    private void Step(int more)
    {
        // The setter of useCount clamps to 0..Owned, so a step past either end changes nothing: 3
        // of 3 plus 1 is still 3. The callback runs even then, and also without a tied item.
        tyingItem?.useCount += more;
        changed();
    }
}
