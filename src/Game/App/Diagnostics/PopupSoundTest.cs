using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>Plays any cue of the loaded sheets. Its four lists go by an id: 0 music, 1 effects, 2 ambient sounds, 3 voices.</summary>
[Template("Debug_SoundTest")]
public sealed class PopupSoundTest : ColumnPopup
{
    private static readonly Category[] categories =
    [
        new("音楽", SoundCategory.Bgm, cue => SoundManager.PlayBgm(cue), () => SoundManager.BgmStop(0)),
        new("効果音", SoundCategory.Se, SoundManager.PlaySe, SoundManager.SeStop),
        new("環境音", SoundCategory.SeAmbient, SoundManager.PlaySeAmbient, SoundManager.SeAmbientStop),
        new("ボイス", SoundCategory.Voice, SoundManager.PlayVoice, SoundManager.VoiceStop),
    ];

    private readonly ScrollColumn sections;
    private Dropdown[] lists = [];
    private string? currentBGM;

    public PopupSoundTest()
        : base("サウンドテスト", hasClose: true)
        => sections = Body.Add(new ScrollColumn(BodyWidth, maxHeight: 1000));

    public Dropdown dropBGM => lists[0];

    public Dropdown dropSE => lists[1];

    public Dropdown dropAmbient => lists[2];

    public Dropdown dropVOICE => lists[3];

    public void OnButtonPlay(int id)
    {
        if (ListWithCues(id) is not { } list)
            return;

        if (categories[id].Sounds != SoundCategory.Bgm)
            OnButtonStop(id);

        categories[id].Play(list.options[list.value]);
    }

    public void OnButtonStop(int id) => (categories.ElementAtOrDefault(id) ?? categories[0]).Stop();

    public void OnButtonSeekUp(int id) => Seek(id, -1);

    public void OnButtonSeekDown(int id) => Seek(id, 1);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        lists = [.. categories.Select(category => new Dropdown(SoundManager.instance?.GetCueNames(category.Sounds) ?? [], BodyWidth))];
        sections.Show(lists.SelectMany((list, id) => (Node[])[BuildControls(id), list]));
    }

    protected override void OnOpened()
    {
        currentBGM = SoundManager.instance?.currentBgmCurName;
        SoundManager.BgmStop(0);
    }

    protected override void OnClosed()
    {
        foreach (var category in categories)
            category.Stop();

        SoundManager.PlayBgm(currentBGM ?? "");
    }

    private Dropdown? ListWithCues(int id) => lists.ElementAtOrDefault(id) is { options.Count: > 0 } list ? list : null;

    private void Seek(int id, int step)
    {
        if (ListWithCues(id) is not { } list)
            return;

        list.value = (list.value + step + list.options.Count) % list.options.Count;
        OnButtonPlay(id);
    }

    private Row BuildControls(int id)
    {
        // The buttons are silent, so that only the cue is heard.
        GameButton Control(string name, string text, ButtonTone tone, Action<int> act)
            => new(text, tone, () => act(id)) { Name = $"{name}{id}", Size = new(108, 62), Sound = null };

        return new Row
        {
            Size = new(BodyWidth, 84),
            Spacing = 8,
            Alignment = Corner.BottomRight,
            Children =
            [
                new Label(categories[id].Name, TextStyles.Body) { Size = new(130, 62), Align = Corner.Left },
                Control("previous", "前へ", ButtonTone.Cream, OnButtonSeekUp),
                Control("next", "次へ", ButtonTone.Cream, OnButtonSeekDown),
                Control("play", "再生", ButtonTone.Jade, OnButtonPlay),
                Control("stop", "停止", ButtonTone.Red, OnButtonStop),
            ],
        };
    }

    private sealed record Category(string Name, SoundCategory Sounds, Action<string> Play, Action Stop);
}
