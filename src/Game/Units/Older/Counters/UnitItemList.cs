/*
 * Lets the player pick materials for the older reinforce screen, by hand or automatically, and
 * confirm the choice. The selection lives in UnitReinforce; this panel stores just which kind is
 * open and whether a confirmation is running. Taps change the selection through the screen, Update
 * notices the change, and the private Show redraws each holder from the screen's data. Because of
 * that path, the methods that add or remove pieces don't redraw anything themselves.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>
/// The older screen's materials by kind, those for the level above those for the skill. A tap opens a kind's plus and minus.
/// The counts are the screen's own, so the panel never shows less than would be spent.
/// </summary>
public sealed class UnitItemList : Node
{
    private const int Kinds = 11;
    /// <summary>
    /// Kinds 0 to 5 go to the upper row, for the level, and kinds 6 to 10 to the lower one, for the
    /// skill.
    /// </summary>
    private const int LevelKinds = 6;

    public static readonly Vector2 PageSize = new(640, 530);

    private static readonly Color itemSelectGreen = new(196, 240, 200);
    private static readonly Color itemSelectOrange = new(255, 214, 170);

    private readonly UnitReinforce screen;
    private readonly UnitItemHolder[] holders;
    private readonly Sprite shade;
    private readonly GameButton cancelButton;
    private readonly GameButton decisionButton;
    private int? openKind;
    private bool isConfirming;
    /// <summary>
    /// The selection as the last Update saw it. It is null before the first Update, which therefore
    /// redraws even when nothing is chosen.
    /// </summary>
    private (int Count, long Last)? shownChoice;

    /// <param name="screen">Holds the selection.</param>
    /// <param name="returned">Runs when the player leaves the panel, with nothing chosen.</param>
    public UnitItemList(UnitReinforce screen, Action returned)
    {
        this.screen = screen;
        Size = PageSize;

        Children =
        [
            Side("レベルの素", itemSelectGreen).At(320, 108),
            Side("スキルの素", itemSelectOrange).At(320, 320),
            shade = new Sprite("plate") { Size = new(640, 420), Tint = Palette.Night, Alpha = 0.3f, IsTouchable = false }.At(320, 214),
            cancelButton = new GameButton("閉じる", ButtonTone.Cream, ClickSelectItemReturn) { Size = new(130, 56) }.At(568, 36),
            Foot("もどる", ButtonTone.Cream, Deselect + returned, 0),
            Foot("はずす", ButtonTone.Cream, Deselect, 1),
            Foot("おまかせ", ButtonTone.Jade, AutoSelect, 2),
            decisionButton = Foot("決定", ButtonTone.Red, OnClickConfirmOpen, 3),
        ];

        holders = [.. Enumerable.Range(0, Kinds).Select(AddHolder)];

        static Sprite Side(string name, Color colour)
            => new("slot") { Size = new(640, 206), Tint = colour, Children = [new Chip(name) { Pivot = Corner.Left }.At(16, 30)] };

        static GameButton Foot(string text, ButtonTone tone, Action clicked, int column)
            => new GameButton(text, tone, clicked) { Size = new(154, 84) }.At(77 + (column * 162), 492);
    }

    /// <summary>The level or the skill has reached its cap.</summary>
    private bool levelup => screen.maxLevelCheck || screen.maxSkillLevelCheck;

    /// <summary>
    /// Does nothing when the player has no stack of this kind. Caps and CanTake aren't checked
    /// here: AutoSelect tests them before each call, and Show tests them for the plus button.
    /// </summary>
    public void NowPlus(int k)
    {
        if (StackOf(k) is { } stack)
            screen.TakeOne(stack);
    }

    /// <summary>Gives back the piece of this kind that was chosen last.</summary>
    public void NowMinus(int k)
    {
        // Last throws when nothing matches, so selectNumber is tested first. Kinds count from 0
        // here but from 1 in the item data, hence k + 1.
        if (StackOf(k) is { selectNumber: > 0 })
            screen.updateUseItemInfo(screen.getUserSelectData().Last(number => UnitSelectItemData.KindOf(number) == k + 1));
    }

    /// <summary>Takes kind after kind, until a cap is reached.</summary>
    public void AutoSelect()
    {
        for (var k = 0; k < Kinds; k++)
        {
            // The caps and the stack are looked up again before each piece, since the piece just
            // taken may have changed them. Reaching either cap ends the taking for the remaining
            // kinds too.
            while (!levelup && StackOf(k) is { } stack && screen.CanTake(stack))
                NowPlus(k);
        }
    }

    public void Deselect()
    {
        screen.clearSelectItemList();
        ClickSelectItemReturn();
    }

    public void ClickSelectItem(int k) => Show(k, confirming: false);

    public void ClickSelectItemReturn() => Show(null, confirming: false);

    public void OnClickConfirmOpen() => Run(IEConfirm());

    public override void Update(float seconds)
    {
        var chosen = screen.getUserSelectData();
        // Count and last number stand for the whole selection: adding or removing one piece
        // changes the count, so the list needn't be compared. An empty selection gives (0, 0).
        var choice = (chosen.Count, chosen.Count > 0 ? chosen[^1] : 0);

        if (shownChoice != choice)
            Show(openKind, isConfirming);

        shownChoice = choice;
    }

    protected override void OnEnabled() => ClickSelectItemReturn();

    private UnitItemHolder AddHolder(int k)
    {
        var holder = Add(new UnitItemHolder(k + 1, () => ClickSelectItem(k), () => NowPlus(k), () => NowMinus(k)));
        // Both rows are centred on x = 320: six cells run from 70 to 570, five from 120 to 520.
        return k < LevelKinds ? holder.At(70 + (k * 100), 124) : holder.At(120 + ((k - LevelKinds) * 100), 312);
    }

    private UnitSelectItemData? StackOf(int k) => screen.getItemData().FirstOrDefault(stack => stack.myItem.itemID == k + 1);

    private IEnumerator IEConfirm()
    {
        // The flag stays set while the popup is open, so a redraw from Update in the meantime
        // keeps the summary. The plain look returns once the popup has closed.
        Show(null, confirming: true);
        yield return PopupManager.Show<PopupUnitReinforceConfirmOld>().Closed;
        ClickSelectItemReturn();
    }

    private void Show(int? open, bool confirming)
    {
        (openKind, isConfirming) = (open, confirming);
        shade.IsActive = cancelButton.IsActive = open is not null;
        decisionButton.IsEnabled = screen.getUserSelectData().Count > 0;

        foreach (var (k, holder) in holders.Index())
        {
            var stack = StackOf(k);

            var look = confirming ? UnitItemHolder.Look.Summary
                : open is null ? UnitItemHolder.Look.Plain
                : open == k ? UnitItemHolder.Look.Open
                : UnitItemHolder.Look.Dimmed;

            // A kind without a stack keeps its cell and shows 0/0, with plus and minus disabled.
            holder.Show(look, stack?.selectNumber ?? 0, stack?.num ?? 0);
            holder.Plus.IsEnabled = !levelup && stack is not null && screen.CanTake(stack);
            holder.Minus.IsEnabled = stack is { selectNumber: > 0 };
        }
    }
}
