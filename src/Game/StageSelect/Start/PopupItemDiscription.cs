/*
 * Lists what a stage's items do, one row each with picture, name and detail, built from the ids of
 * PopupMenuStageSelect.OfferedItems when the popup is created; closing destroys it, so each
 * opening builds the rows anew.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Tells what the items do that a stage offers.</summary>
[Template("UseItemDiscription")]
public sealed class PopupItemDiscription : ColumnPopup
{
    public PopupItemDiscription()
        : base("アイテムの せつめい")
        => Buttons.AddBack("閉じる", Close);

    protected override void OnCreated()
    {
        base.OnCreated();

        // A place with id 0 is empty, and two places can offer the same item: 3, 0, 3, 5 gives
        // rows for 3 and 5.
        foreach (var id in PopupMenuStageSelect.OfferedItems().Where(id => id != 0).Distinct())
            Body.Add(ItemRow(id));

        // Reached when the places are all 0, as OfferedItems returns them while the InGame
        // tutorial flag is unset.
        if (Body.Children.Count == 0)
            AddText("この ステージに もっていける\nアイテムは ありません。");
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }

    private static Sprite ItemRow(int id) => new("row")
    {
        Size = new(BodyWidth, 136),
        Children =
        [
            new Sprite(ItemResources.GetItemSprite(ItemResources.Type.Pazzle, id)?.Name)
            {
                Anchor = Corner.Left, Position = new(76, 2), Size = new(96), Fit = Fit.Inside,
            },
            Line(ItemResources.GetItemName(ItemResources.Type.Pazzle, id), TextStyles.Body, y: 36, height: 40),
            Line(ItemResources.GetItemDetail(ItemResources.Type.Pazzle, id), TextStyles.Reading, y: -18, height: 66),
        ],
    };

    private static Label Line(string? text, TextStyle style, float y, float height) => new(text ?? "", style)
    {
        Anchor = Corner.Left, Pivot = Corner.Left, Position = new(142, y), Size = new(430, height), Align = Corner.Left,
    };
}
