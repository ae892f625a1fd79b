/*
 * Builds its labels and two buttons once; Show then refills them whenever UnitListControl changes
 * the selection or the mode. Both taps go to the callbacks given to the constructor, so the bar
 * decides nothing itself: whether the red button works comes in as canTake.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>
/// Below the list while a place in the party is filled: the selected unit, its passive skill, and the button that takes it.
/// </summary>
public sealed class ChoiceBar : Sprite
{
    /// <summary>
    /// UnitListControl adds this to the footer's height to keep the list's lower edge above the
    /// bar.
    /// </summary>
    public const float Height = 140;

    private static readonly string[] actions = ["お供にする", "控え1にする", "控え2にする"];

    private readonly UnitBubbleColorImage bubble;
    private readonly Label name;
    private readonly UnitRareImage stars;
    private readonly Label level;
    private readonly Label hint;
    private readonly GameButton ButtonPassive;
    private readonly GameButton ButtonCommon;

    public ChoiceBar(Action showPassive, Action take)
        : base("sheet")
    {
        Placing.LayOnFooter(this, Height);
        Children =
        [
            bubble = new UnitBubbleColorImage(108).At(96, 72),
            name = Placing.Text("", TextStyles.Body, 160, 52, 250),
            stars = new UnitRareImage(27) { Pivot = Corner.Left }.At(158, 92),
            level = Placing.Text("", TextStyles.Warning, 300, 93, 100),
            hint = Placing.Text("仲間を えらんでください", TextStyles.Body, 60, 72, 340),
            ButtonPassive = new GameButton("パッシブ", ButtonTone.Cream, showPassive) { Size = new(154, 84) }.At(492, 72),
            ButtonCommon = new GameButton("", ButtonTone.Red, take) { Size = new(190, 84) }.At(668, 72),
        ];
    }

    /// <param name="place">0 for the partner, 1 and 2 for the subs.</param>
    public void Show(UnitBubbleData? unit, int place, bool canTake)
    {
        // The place indexes the three captions, so only 0 to 2 is valid. The caller passes
        // commonStatus - 1: status 2 gives place 1 and "控え1にする".
        ButtonCommon.Text = actions[place];
        ButtonCommon.IsEnabled = canTake;
        // The hint shares the space of the unit's details, so exactly one of the two shows.
        ButtonPassive.IsEnabled = bubble.IsActive = name.IsActive = stars.IsActive = level.IsActive = unit is not null;
        hint.IsActive = unit is null;

        if (unit is null)
            return;

        bubble.setImageUnit(unit.getUnitID(), unit.getUnitCharacterID(), unit.getUnitBubbleImageNumber());
        name.Text = unit.getUnitName();
        stars.setImage(unit.getUnitRare());
        level.Text = $"Lv.{unit.getUnitLevel()}";
    }
}
