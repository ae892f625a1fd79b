using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Looks;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Popups;

/// <summary>The settings that matter within a stage. They are heard at once and written when the popup closes.</summary>
[Template("Pazzle_Config")]
public sealed class PopupMenuConfig : PaperPopup
{
    private readonly GameSlider sliderBGM;
    private readonly GameSlider sliderSE;
    private readonly GameSlider sliderVoice;
    private readonly SwitchButton type;
    private readonly SwitchButton skill;
    private bool saveFlag = true;

    public PopupMenuConfig()
        : base("せってい", height: 850)
    {
        sliderBGM = AddVolume("icon_music", "音楽", -126, OnSliderBGM);
        sliderSE = AddVolume("icon_sound", "効果音", -222, OnSliderSE);
        sliderVoice = AddVolume("icon_voice", "ボイス", -318, OnSliderVoice);
        type = AddChoice("うちかた", -392, "はなして うつ", "ボタンで うつ");
        skill = AddChoice("スキルを つかう前に", -542, "たしかめる", "すぐ つかう");
        Paper.Add(new GameButton("とじる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(0, 98), Size = new(264, 92) });
    }

    public void OnSliderBGM(float value) => SoundManager.instance?.EnterBGMVolume(value);

    public void OnSliderSE(float value) => SoundManager.instance?.EnterSEVolume(value);

    public void OnSliderVoice(float value) => SoundManager.instance?.EnterVoiceVolume(value);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        saveFlag = false;

        if (SoundManager.instance is { } sound)
            (sliderBGM.Value, sliderSE.Value, sliderVoice.Value) = (sound.volMasterBGM, sound.volMasterSE, sound.volMasterVoice);

        type.select = SystemFileConfig.instance.GetData<int>(SystemFileConfig.Keys.PlayerCtrl);
        skill.select = SystemFileConfig.instance.GetData<int>(SystemFileConfig.Keys.Skill_Check);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        Save();
    }

    protected override void OnDestroyed()
    {
        if (!saveFlag)
            Save();

        base.OnDestroyed();
    }

    private void Save()
    {
        var file = SystemFileConfig.instance;
        file.SetData(SystemFileConfig.Keys.PlayerCtrl, type.select);
        file.SetData(SystemFileConfig.Keys.BGM_Vol, (double)sliderBGM.Value);
        file.SetData(SystemFileConfig.Keys.SE_Vol, (double)sliderSE.Value);
        file.SetData(SystemFileConfig.Keys.Voice_Vol, (double)sliderVoice.Value);
        file.SetData(SystemFileConfig.Keys.Skill_Check, skill.select);
        file.Save();
        saveFlag = true;
    }

    private GameSlider AddVolume(string icon, string text, float height, Action<float> changed)
    {
        Paper.Add(new Sprite(icon) { Anchor = Corner.Top, Position = new(-262, height), Size = new(60) });
        Paper.Add(new Label(text, 25) { Anchor = Corner.Top, Pivot = Corner.Left, Position = new(-222, height), Tint = Palette.Plum });
        return Paper.Add(new GameSlider { Anchor = Corner.Top, Position = new(100, height), Size = new(380, 64), Changed = changed });
    }

    private SwitchButton AddChoice(string heading, float height, params ReadOnlySpan<string> choices)
    {
        Paper.Add(new Chip(heading) { Anchor = Corner.Top, Pivot = Corner.Left, Position = new(-290, height) });
        return Paper.Add(new SwitchButton(choices) { Anchor = Corner.Top, Position = new(0, height - 70) });
    }
}
