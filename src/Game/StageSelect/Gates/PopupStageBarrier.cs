using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Tells how many stars a gate still needs, or lets the player pass it.</summary>
[Template("Stage_Barrier")]
public sealed class PopupStageBarrier : ColumnPopup
{
    private const float PulseTime = 0.4f;

    private static readonly string[] popupBGs = ["panel_jade", "panel_violet"];

    private readonly Sprite baseImage;
    private readonly Label StatusText;
    private readonly Label SoulText;
    private readonly Label InfoText;
    private readonly GameButton button;
    private readonly GameButton back;

    public PopupStageBarrier()
        : base("ドレルモの門", hasClose: true)
    {
        StatusText = AddText(style: TextStyles.Large);
        baseImage = Body.Add(new Sprite
        {
            Size = new(480, 116),
            Children =
            [
                new Sprite("icon_star") { Anchor = Corner.Left, Position = new(84, 2), Size = new(92) },
                SoulText = new Label("", TextStyles.Huge) { Position = new(44, 2) },
            ],
        });
        InfoText = AddText();
        AddText("魂は ステージで とった ★の 数です", TextStyles.Note.In(Palette.Chip)).Name = "passTips";
        back = Buttons.Add("もどる", ButtonTone.Cream, Close);
        button = Buttons.Add("通る", ButtonTone.Red, OnTapPassButton);
    }

    public int barrier_id { get; set; }

    public int now_soul_count { get; set; }

    public int require_soul_num { get; set; }

    /// <summary>Runs when the gate has opened.</summary>
    public Action? EndAction { get; set; }

    public void Init()
    {
        var missing = require_soul_num - now_soul_count;
        var mayPass = missing <= 0;

        StatusText.Text = mayPass ? "<color=green>通れます！</color>" : "<color=red>通れません！</color>";
        InfoText.Text = mayPass ? "目標数を突破しました！\n先に進むことができます！" : $"ここを通るには魂があと{missing}個必要です";
        SoulText.Text = mayPass ? $"{now_soul_count} / {require_soul_num}" : $"<color=red>{now_soul_count}</color> / {require_soul_num}";
        baseImage.Source = popupBGs[mayPass ? 0 : 1];
        back.IsActive = !mayPass;
        button.IsActive = mayPass;
        button.StopMotions();

        if (mayPass)
            button.Change(PulseTime, share => button.Scale = new Vector2(MathHelper.Lerp(0.9f, 1.1f, share)), Ease.Linear).Swinging();
    }

    public void OnTapPassButton() => this.RunGuarded(IEPass());

    private IEnumerator IEPass()
    {
        var isPassed = false;
        yield return StaticAPI.IEBarrierOpen(this, barrier_id, result => isPassed = result);

        if (isPassed)
            EndAction?.Invoke();
        else
            StaticFunctions.CommonError();

        Close();
    }
}
