using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>An early model of the main screen, with made-up values. No button leads here.</summary>
[Template("Goldfish_Prototype")]
public sealed class GoldfishManager : ColumnPopup
{
    private const int Pages = 3;
    private const int SakeCount = 10;
    private const int GrowthLevel = 8;

    private readonly Label header;
    private readonly SnapScroll scroller;
    private readonly Row mainButton;
    private readonly GameButton screen;

    public GoldfishManager()
        : base("金魚草")
    {
        header = AddText($"育ち {GrowthLevel}　甘酒 ×{SakeCount}　えさは まだ");
        scroller = Body.Add(new SnapScroll { Size = new(BodyWidth, 480), pageCountHor = Pages });
        scroller.Content.Size = new(BodyWidth * Pages, 480);
        scroller.Touch.Clicked = _ => ToggleControls();

        for (var page = 0; page < Pages; page++)
            scroller.Content.Add(new Sprite(GoldFishResourceManager.GetBodyColor(0, page))).Position = new(BodyWidth * (page - 1), -220);

        mainButton = Body.Add(new Row { Spacing = 16, Children = [ScreenButton("水"), ScreenButton("甘酒")] });
        screen = Body.Add(new GameButton("", ButtonTone.Cream, () => ShowScreen(null)) { Size = new(400, 84), IsActive = false });
        Buttons.AddBack("閉じる", Close);
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        scroller.Init();
        PopupManager.instance?.OpenSimple("フレンドAさんが遊びに来ました！\r\n金魚草育成アイテムα　×　10\r\nを獲得しました！", "アイテム受け取り", "OK");
    }

    private void ToggleControls() => header.IsActive = mainButton.IsActive = Buttons.IsActive = !header.IsActive && !screen.IsActive;

    private GameButton ScreenButton(string name) => new(name, ButtonTone.Jade, () => ShowScreen(name));

    private void ShowScreen(string? name)
        => (mainButton.IsActive, screen.IsActive, screen.Text) = (name is null, name is not null, $"{name}から もどる");
}
