/*
 * Adds the rows for sound and puzzle to the column it is given, so a change here reaches both the
 * settings page and the popup within a stage. It holds no state of its own.
 */
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Ui;

namespace Vivevu.Home.Settings;

/// <summary>What can be set at home and in the middle of a stage alike.</summary>
public static class PlaySettings
{
    // Kohaze's greeting, which comes with the game.
    private const int SampleCharacter = 1, SampleVoice = 2;

    public static void AddTo(SettingsColumn column)
    {
        column.AddHeading("おと");
        column.AddVolume("音楽", SystemFileConfig.Keys.BGM_Vol, volume => SoundManager.instance?.EnterBGMVolume(volume));
        column.AddVolume("効果音", SystemFileConfig.Keys.SE_Vol, volume => SoundManager.instance?.EnterSEVolume(volume));
        // The voice row also gets Speak, which plays a sample line.
        column.AddVolume("ボイス", SystemFileConfig.Keys.Voice_Vol, volume => SoundManager.instance?.EnterVoiceVolume(volume), Speak);

        column.AddHeading("パズル");
        // The name is passed as a function because the popup can change it after the row is built.
        column.AddPopup("うちかた", () => PopupTypeSelect.StoredName, OpenTypeSelect);
        column.AddChoice("スキル", SystemFileConfig.Keys.Skill_Check, "たしかめる", "すぐ使う");
    }

    private static void Speak() => SoundManager.PlayVoice(SampleCharacter, SampleVoice);

    private static PopupBase OpenTypeSelect() => PopupManager.Show<PopupTypeSelect>();
}
