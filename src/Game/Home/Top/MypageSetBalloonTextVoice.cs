/*
 * Picks a random line that suits the moment, plays its voice and shows its text in a balloon. A
 * call takes the favourite unit, draws a key and voice number, and starts a routine that opens the
 * balloon, holds it and closes it. A flag bars further lines until the routine ends or the node is
 * disabled.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>Lets the partner say something, aloud and in a balloon. Its position is the tip of the balloon.</summary>
public sealed class MypageSetBalloonTextVoice : Node
{
    private readonly Balloon balloonText;
    private UnitBubbleData? unit;
    /// <summary>
    /// True while a line is being said. Disabling clears it too, or a line broken off midway would
    /// block later ones.
    /// </summary>
    private bool start;

    public MypageSetBalloonTextVoice()
    {
        IsTouchable = false;
        balloonText = Add(new Balloon(maxWidth: 520) { Pivot = Corner.Bottom, Position = new(0, 30), IsActive = false });
    }

    /// <summary>The badges of the page: only who sees them speaks of them.</summary>
    public required Badge notiPresent { get; init; }

    /// <inheritdoc cref="notiPresent"/>
    public required Badge notiInfo { get; init; }

    public string pageKey { get; init; } = "mypage_talk";

    /// <summary>How long a balloon stays when no voice is heard.</summary>
    public float balloonCount { get; init; } = 5;

    public bool isVoiceOnly { get; init; }

    /// <summary>Says one line. While one is being said, nothing happens.</summary>
    public void StartBalloon()
    {
        // Also sets the unit, which the choice of a key below relies on being there.
        if (start || (unit = UnitResources.instance?.getUserLikeUnitData()) is null)
            return;

        var (key, voice) = GetRandomTalkKey();
        var text = GetTalk(key);

        // A line without text is dropped before the flag is set, so the next call can draw
        // another.
        if (text is null && !isVoiceOnly)
            return;

        start = true;
        Run(OpenBalloonText(text ?? "", unit.getUnitCharacterID(), voice));
    }

    protected override void OnDisabled()
    {
        start = false;
        balloonText.IsActive = false;
    }

    private static string? GetTalk(string key) => TextTable.Has(key) ? TextTable.Get(key) : null;

    private (string Key, int Voice) GetRandomTalkKey()
    {
        var hour = UnixDatetime.ToDateTime(UnixDatetime.Now).Hour;
        var isStaminaFull = UserData.stamina == UserData.max_stamina;
        var (hasPresents, hasNews) = (notiPresent.Text.Length > 0, notiInfo.Text.Length > 0);
        var candidates = HomeTalk.Candidates(hour, hasPresents, hasNews, isStaminaFull, unit!.getUnitRare()).ToArray();
        // Five lines have no condition, so the array is never empty. Each candidate is equally
        // likely: a morning with a rarity of 5 and nothing else to tell gives 1 + 5 + 3 = 9.
        var (part, voice) = candidates[World!.Random.Next(candidates.Length)];
        // Character 12 with the part "noon_" gives "12_noon_mypage_talk" under the default page
        // key.
        return ($"{unit.getUnitCharacterID()}_{part}{pageKey}", voice);
    }

    private IEnumerator OpenBalloonText(string text, int character, int voice)
    {
        if (!isVoiceOnly)
            Open(text);

        SoundManager.PlayVoice(character, voice);

        yield return Speech.IEHold(SoundManager.IsVoicePlayStop() ? balloonCount : Speech.ReadingTime);

        if (!isVoiceOnly)
            yield return Close();

        start = false;
    }

    private void Open(string text)
    {
        // A fade or shrink left over from closing would work against the values set below, and
        // could hide the new balloon.
        balloonText.StopMotions();
        balloonText.Text = text;
        balloonText.IsActive = true;
        balloonText.Alpha = 1;
        balloonText.Scale = new(0.5f);
        balloonText.ScaleTo(1, 0.28f, Ease.OutBack);
    }

    private Tween Close()
    {
        balloonText.FadeTo(0, 0.16f);
        // The caller waits for this tween, so no new line starts before the balloon is hidden.
        return balloonText.ScaleTo(0.9f, 0.16f, Ease.InQuad).Then(() => balloonText.IsActive = false);
    }
}
