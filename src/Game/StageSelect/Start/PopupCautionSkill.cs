using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Warns that the partner's skill does nothing in this stage.</summary>
[Template("Caution_Skill")]
public sealed class PopupCautionSkill : PaperPopup
{
    private readonly Label[] label;

    public PopupCautionSkill()
        : base("ちょっと まって！", height: 520)
    {
        label =
        [
            Caution("お供の スキルは\nこの ステージの ルールでは\n役に 立ちません。"),
            Caution("お供の バブルが\nこの ステージには 出てきません。\nスキルが 役に 立ちません。"),
        ];

        Paper.Add(new Sprite("icon_warn") { Anchor = Corner.Top, Position = new(0, -108), Size = new(84) });
        Paper.Add(new GameButton("キャラ変更", ButtonTone.Jade, GotoUnitScene) { Name = "unit", Anchor = Corner.Bottom, Position = new(-152, 104), Size = new(272, 92) });
        Paper.Add(new GameButton("このまま あそぶ", ButtonTone.Red, gotoPazzleScene) { Anchor = Corner.Bottom, Position = new(152, 104), Size = new(272, 92) });
    }

    /// <summary>Runs once the player has chosen to play anyway, before <see cref="ReturnAction"/>.</summary>
    public Action? checkAction { get; set; }

    /// <summary>Goes on with the play.</summary>
    public Action? ReturnAction { get; set; }

    public void Setting(int caution)
    {
        for (var i = 0; i < label.Length; i++)
            label[i].IsActive = i == caution;
    }

    public void GotoUnitScene() => CloseThen(PopupMenuStageSelect.GotoUnitScene);

    public void gotoPazzleScene() => CloseThen(checkAction + ReturnAction);

    protected override void OnCreated()
    {
        base.OnCreated();
        Paper.Find<GameButton>("unit")!.IsEnabled = World!.Scenes.Has(SceneName.Unit);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }

    private Label Caution(string text)
        => Paper.Add(new Label(text, 28) { Anchor = Corner.Top, Position = new(0, -226), Tint = Palette.Plum, IsActive = false });
}
