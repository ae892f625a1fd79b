using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Warns that the partner's skill does nothing in this stage.</summary>
[Template("Caution_Skill")]
public sealed class PopupCautionSkill : ColumnPopup
{
    private readonly Label[] label;

    public PopupCautionSkill()
        : base("ちょっと まって！", hasClose: true)
    {
        Body.Add(new Sprite("icon_warn") { Size = new(84) });
        label =
        [
            AddText("お供の スキルは\nこの ステージの ルールでは\n役に 立ちません。"),
            AddText("お供の バブルが\nこの ステージには 出てきません。\nスキルが 役に 立ちません。"),
        ];
        Buttons.Add("お供を かえる", ButtonTone.Jade, GotoUnitScene);
        Buttons.Add("このまま あそぶ", ButtonTone.Red, gotoPazzleScene);
        Setting((int)SkillCheck.Result.Rule);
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

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }
}
