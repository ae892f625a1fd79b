using System.Collections;
using System.Globalization;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Tells how many stars a gate still needs, or lets the player pass it.</summary>
[Template("Stage_Barrier")]
public sealed class PopupStageBarrier : PaperPopup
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
        : base("ドレルモの門", height: 620)
    {
        Paper.Add(StatusText = new Label("", 42) { Anchor = Corner.Top, Position = new(0, -112), Weight = FontWeight.Black });
        Paper.Add(baseImage = new Sprite
        {
            Anchor = Corner.Top,
            Position = new(0, -218),
            Size = new(480, 116),
            Children =
            [
                new Sprite("icon_star") { Anchor = Corner.Left, Position = new(84, 2), Size = new(92) },
                SoulText = new Label("", 50) { Position = new(44, 2), Outline = Palette.Ink, Weight = FontWeight.Black },
            ],
        });
        Paper.Add(InfoText = new Label("", 27) { Anchor = Corner.Top, Position = new(0, -338), Tint = Palette.Plum, MaxWidth = 580 });
        Paper.Add(new Label("魂は ステージで とった ★の 数です", 21) { Name = "passTips", Anchor = Corner.Top, Position = new(0, -418), Tint = Palette.Chip });
        Paper.Add(back = new GameButton("もどる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 108), Size = new(300, 96) });
        Paper.Add(button = new GameButton("通る", ButtonTone.Red, OnTapPassButton) { Anchor = Corner.Bottom, Position = new(0, 108), Size = new(320, 104) });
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
        InfoText.Text = mayPass
            ? "目標数を突破しました！\n先に進むことができます！"
            : string.Create(CultureInfo.InvariantCulture, $"ここを通るには魂があと{missing}個必要です");
        SoulText.Text = mayPass
            ? string.Create(CultureInfo.InvariantCulture, $"{now_soul_count} / {require_soul_num}")
            : string.Create(CultureInfo.InvariantCulture, $"<color=red>{now_soul_count}</color> / {require_soul_num}");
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
