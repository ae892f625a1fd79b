/*
 * Builds the page of settings once, in the constructor, as one column inside a scrolling frame.
 * PlaySettings adds the rows that a stage's popup offers too, and the others follow here in the
 * order they appear. When the page is enabled, the list returns to its top and the column loads
 * its values; when it is disabled, the column saves them.
 */
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>All settings. What is heard changes at once; the file is written when the player leaves.</summary>
[Template("Prefab/MenuList/Menu/MenuList_02_Config")]
public sealed class MenuListConfig : SceneSubMenuBase
{
    private readonly SettingsColumn settings = new();
    private readonly ScrollView view;

    public MenuListConfig()
    {
        Fill();
        isViewHeader = isViewFotter = false;

        PlaySettings.AddTo(settings);

        settings.AddHeading("ものがたり");
        var scenario = settings.AddChoice("すすむ 速さ", SystemFileConfig.Keys.Scenario_Speed, "ゆっくり", "ふつう", "はやい");
        var text = settings.AddChoice("文字の 速さ", SystemFileConfig.Keys.Text_Speed, "ふつう", "はやい", "いちどに");
        // Takes a function instead of two values, so that the preview can read the choices as they
        // are at that moment.
        var preview = settings.Add(new SpeedPreview(() => (text.Selected, scenario.Selected)));
        // Added with +=, since a plain assignment would drop a handler that is already attached.
        scenario.Chosen += _ => preview.Restart();
        text.Chosen += _ => preview.Restart();

        settings.AddHeading("通知");
        settings.AddSwitch("体力", SystemFileConfig.Keys.Push_Stamina);
        settings.AddSwitch("調合", SystemFileConfig.Keys.Push_Gokuraku);
        settings.AddSwitch("お庭", SystemFileConfig.Keys.Push_Goldfish);
        settings.AddSwitch("フレンド", SystemFileConfig.Keys.Push_Friend);
        settings.AddSwitch("祭りの係から", SystemFileConfig.Keys.Push_Remote);

        // Beside its own server the game has all voices from the start.
        if (AssetBundleManager.instance is not { IsServerBeside: true })
        {
            settings.AddHeading("データ");
            settings.Add(new GameButton("ボイスの ダウンロード", ButtonTone.Indigo, OnButtonVoiceDL) { Size = new(430, 92) });
        }

        var frame = Add(new ListFrame("設定", () => NextMenu("MenuList_00_Top")));
        view = frame.AddList(new ScrollView { Content = settings }, hasHead: false);
        // The width comes from the frame's paper, so the frame has to exist first.
        settings.Size = new(frame.Paper.SizeDelta.X, 0);
    }

    protected override void OnEnabled()
    {
        view.Content.Position = Vector2.Zero;
        settings.Load();
    }

    protected override void OnDisabled() => settings.Save();

    private static void OnButtonVoiceDL() => PopupManager.instance?.OpenSelectable(
        "ボイスのダウンロードを行いますか？\n\n※一度タイトルへ戻ります\nダウンロードの容量確認画面が\n出なかった場合は最新の状態です",
        "ボイスのダウンロード",
        "はい",
        "いいえ",
        okAction: () =>
        {
            // Set before the change of scene is asked for, so that the title finds it already on.
            AssetBundleManager.instance?.isVoiceDounloadOnly = true;
            SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Title);
        });
}
