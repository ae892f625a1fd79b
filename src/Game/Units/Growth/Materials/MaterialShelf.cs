/*
 * Lays out one kind of growth material as a row of cells that scrolls sideways, with a stepper or
 * a hint beneath it. AddCell fills the row, Select decides whether the stepper or the hint stands
 * below, and Show refreshes both from a training plan. UnitLvupItemList holds two shelves and
 * hands the same cell to both, so Select has to cope with a cell of the other shelf.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A sheet with all materials of one kind in a row, and below them the one that is being counted.</summary>
public sealed class MaterialShelf : Sprite
{
    /// <summary>
    /// How many cells fit without scrolling: five take 2 * 14 + 5 * 129 = 673 of the window's 708
    /// units, six would take 802. Work it out again if pitch, margin or window width changes.
    /// </summary>
    private const int dispMax = 5;
    private const float Pitch = 129;
    private const float Margin = 14;
    private const float GlideTime = 0.25f;

    private readonly List<UnitLvupItem> cells = [];
    private readonly bool isSkill;
    private readonly ScrollView scrollRect;
    private readonly GameScrollbar scrollBar;
    private readonly MaterialStepper selected;
    private readonly Label hint;

    public MaterialShelf(bool isSkill, Action changed)
        : base("sheet")
    {
        this.isSkill = isSkill;
        Size = new(730, 280);
        scrollRect = new ScrollView { Size = new(708, 140), IsHorizontal = true, IsVertical = false }.At(365, 120);
        Children =
        [
            new Chip(isSkill ? "スキルの素" : "レベルの素") { Pivot = Corner.Left }.At(24, 34),
            scrollRect,
            scrollBar = new GameScrollbar(200, isVertical: false) { View = scrollRect }.At(604, 36),
            selected = new MaterialStepper(changed) { IsActive = false }.At(365, 224),
            hint = new Label("", TextStyles.Reading).At(365, 222),
        ];
    }

    public IReadOnlyList<UnitLvupItem> Cells => cells;

    public void AddCell(int id, Action<UnitLvupItem> tapped)
    {
        var cell = UnitResources.CreateItem(scrollRect.Content, isSkill).At(Margin + ((cells.Count + 0.5f) * Pitch), 72);
        cell.Setup(id);
        cell.Clicked = () => tapped(cell);
        cells.Add(cell);
        scrollRect.Content.Size = new((2 * Margin) + (cells.Count * Pitch), scrollRect.Size.Y);
        scrollRect.IsEnabled = scrollBar.IsActive = cells.Count > dispMax;
    }

    /// <summary>Ties the buttons to a cell, if it is one of this shelf; otherwise they go.</summary>
    public void Select(UnitLvupItem? chosen)
    {
        foreach (var cell in cells)
            cell.IsChosen = cell == chosen;

        // A cell of the other shelf, or null, matches nothing here, so this stepper loses its item
        // and the hint comes back.
        selected.tyingItem = cells.Find(cell => cell.IsChosen);
        selected.IsActive = selected.tyingItem is not null;
        hint.IsActive = !selected.IsActive;
    }

    /// <summary>Glides until the cells of these items are in view; if there isn't room for all, the first ones are.</summary>
    public void Reveal(ICollection<int> items)
    {
        var content = scrollRect.Content;
        var (scrolled, goal) = (-content.Position.X, -content.Position.X);

        // Runs from last to first so that the leftmost item has the final say. The bounds are the
        // scroll distances at which cell i is wholly in view: for i = 5 they are 94 and 645, so a
        // row at 0 moves to 94; if cell 0 is wanted too, its upper bound of 0 brings the goal
        // back.
        for (var i = cells.Count - 1; i >= 0; i--)
        {
            if (items.Contains(cells[i].tableId))
                goal = Math.Clamp(goal, ((i + 1) * Pitch) + (2 * Margin) - scrollRect.Size.X, i * Pitch);
        }

        if (goal == scrolled)
            return;

        scrollRect.Stop();
        content.Change(GlideTime, share => content.Position = new(-MathHelper.Lerp(scrolled, goal, share), 0), Ease.OutQuad);
    }

    public void Show(Training plan)
    {
        selected.OnUpdateAddSubButton(plan);
        hint.Text = (isSkill ? plan.SkillBefore : plan.LevelBefore).IsCapped ? "いまの 上限です。鍛錬の道で 上限が ふえます"
            : cells.Exists(cell => cell.Owned > 0) ? "素を タップして、使う数を えらびます"
            : "素は ステージや 交換で 手に入ります";
    }
}
