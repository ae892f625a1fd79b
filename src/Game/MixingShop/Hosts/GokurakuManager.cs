/*
 * Draws one or two hosts by weight whenever the node is enabled or loading ends, places them and
 * runs their greeting as a routine. IELoadCharacters should have run before SceneLoadEnd, which
 * clears sceneLoadFlag and so lets them speak. The line-up, the tap counts, the running talk and
 * talkingFlag are shared: BalloonStart resets them all, while taps add to the counts only when
 * nobody is talking. Greetings and tap lines both pass through Say, which leaves the work to
 * OpenBalloonText.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The hosts of the shop's front. Each time it shows, one host or a pair is drawn and greets the player.</summary>
public sealed class GokurakuManager : Node
{
    private const int tapCountMax = 30;
    private const float talkDelay = 0.4f;
    private const float balloonCount = 5;

    private static readonly Vector2 talkPos1P = new(190, -424);
    private static readonly Vector2 talkPos2P = new(208, -424);
    private static readonly Vector2 secondPlace = new(-230, -424);

    private static readonly charactersDetail[] characterList =
    [
        new(HostTalk.Churo, HostTalk.Yugera), new(HostTalk.Churo, HostTalk.Bonte),
        new(HostTalk.Nemuro), new(HostTalk.Bonte), new(HostTalk.Churo),
    ];

    /// <summary>
    /// Weights by index for characterList, so both must stay equally long. They add up to 10: the
    /// first pair comes in 40% of draws, the last host in 10%.
    /// </summary>
    private static readonly float[] charaRate = [4, 2, 2, 1, 1];

    private readonly Dictionary<int, HostFigure> figures = [];
    private readonly BalloonText talkObject;
    private readonly Badge noticePeach;
    private readonly Badge noticeMix;
    /// <summary>
    /// Counted by place in the line-up, not by character: 0 is the first host, 1 the second.
    /// </summary>
    private readonly int[] tapCount = new int[2];
    private charactersDetail lineUp;
    private Routine? talk;
    private bool talkingFlag;

    public GokurakuManager(Badge noticePeach, Badge noticeMix)
    {
        (this.noticePeach, this.noticeMix) = (noticePeach, noticeMix);

        foreach (var character in characterList.SelectMany(hosts => hosts.Ids).Distinct())
        {
            var figure = figures[character] = Add(new HostFigure(character) { Scale = new(0.92f), IsActive = false });
            // The place is worked out at the tap, since the same figure can stand second in one
            // line-up and first in the next.
            figure.Touch.Clicked = _ => TapCounter(character == lineUp.chara1Id ? 0 : 1);
        }

        talkObject = Add(new BalloonText(maxWidth: 520));
    }

    /// <summary>While it is set, the hosts stand there without a word.</summary>
    public bool sceneLoadFlag { get; set; } = true;

    public IEnumerator IELoadCharacters()
    {
        foreach (var figure in figures.Values)
            yield return figure.Load();
    }

    public void SceneLoadEnd()
    {
        // Must be cleared first, or BalloonStart would return before the greeting.
        sceneLoadFlag = false;
        BalloonStart();
    }

    public void SetNotice(bool isPeach, bool isMix)
    {
        noticePeach.Text = isPeach ? "!" : "";
        SetMixNotice(isMix);
    }

    public void SetMixNotice(bool isMix) => noticeMix.Text = isMix ? "!" : "";

    public void TapCounter(int charaNum)
    {
        var host = figures[lineUp.Ids[charaNum]];
        host.Nudge();

        // Taps during a talk still nudge the host but aren't counted, since the first test cuts
        // the second short. The 30th counted tap brings the line.
        if (talkingFlag || ++tapCount[charaNum] < tapCountMax)
            return;

        tapCount[charaNum] = 0;
        Say(HostTalk.OfTap(host.Character));
    }

    protected override void OnEnabled() => BalloonStart();

    private void BalloonStart()
    {
        var random = World!.Random;
        // A stopped routine never reaches its own end, so the flag and the balloon are reset here.
        // With the flag left set, taps would no longer count.
        talk?.Stop();
        talkingFlag = false;
        talkObject.Close();
        Array.Clear(tapCount);
        lineUp = characterList[HostTalk.GokurakuCharaLot(charaRate, random)];

        foreach (var (character, figure) in figures)
        {
            figure.IsActive = lineUp.Ids.Contains(character);
            // A first host stands at 190 when alone and at 208 beside a partner.
            figure.Position = character != lineUp.chara1Id ? secondPlace : lineUp.chara2Id is null ? talkPos1P : talkPos2P;
        }

        // Comes after the placing, so the hosts are already in view while they must keep silent.
        if (sceneLoadFlag)
            return;

        if (lineUp.chara2Id is { } second)
        {
            // One number, 1 to 4, picks both lines, so that they belong to the same dialogue.
            var rnd = random.Next(1, HostTalk.Lines + 1);
            var lines = HostTalk.GetRandomTalkKeys(lineUp.chara1Id, second, rnd);
            // Odd dialogues are opened by the first host, even ones by the second: with 2, the
            // lines swap places.
            Greet(rnd % 2 == 1 ? lines : [lines[1], lines[0]]);
        }
        else
        {
            Greet(HostTalk.GetRandomTalkKey(lineUp.chara1Id, UnixDatetime.ToDateTime(UnixDatetime.Now).Hour, random));
        }
    }

    private void Greet(params HostLine[] lines) => Say(lines, changesFaces: true);

    private void Say(HostLine line) => Say([line], changesFaces: false);

    private void Say(HostLine[] lines, bool changesFaces)
    {
        // A dialogue is spoken only if every line has its text; with one missing, nobody speaks.
        if (lines.All(line => TextTable.Has(line.Key)))
            talk = Run(OpenBalloonText(lines, changesFaces));
    }

    private IEnumerator OpenBalloonText(HostLine[] lines, bool changesFaces)
    {
        talkingFlag = true;

        // A figure that was just switched on begins its first state by itself.
        yield return null;

        // All faces are set before the wait below, so they are in place when the cover lifts.
        // Lines from a tap leave the faces alone.
        foreach (var line in lines.Where(_ => changesFaces))
            figures[line.Character].ShowFace(HostTalk.GetFaceAnim(line.Character, line.Voice));

        yield return Wait.While(() => SequenceManager.instance is { isLoading: true } or { fadeUI.Cover: > 0 });

        foreach (var line in lines)
        {
            yield return IELine(line);

            // The pause also follows the last line of a dialogue, so talkingFlag stays set for 0.4
            // seconds after the balloon closes.
            if (lines.Length > 1)
                yield return Wait.Seconds(talkDelay);
        }

        talkingFlag = false;
    }

    private IEnumerator IELine(HostLine line)
    {
        var isFirst = line.Character == lineUp.chara1Id;
        talkObject.Position = new(isFirst ? 120 : -130, 20);
        talkObject.Open(TextTable.Get(line.Key), isFirst ? BalloonText.Point.BottomRight : BalloonText.Point.BottomLeft);
        figures[line.Character].Nudge();
        SoundManager.PlayVoice(line.Character, line.Voice);

        // Asked straight after PlayVoice: a line with no voice playing is held by balloonCount,
        // any other by Speech.ReadingTime.
        yield return Speech.IEHold(SoundManager.IsVoicePlayStop() ? balloonCount : Speech.ReadingTime);
        talkObject.Close();
    }

    /// <summary>One host, or a pair.</summary>
    private readonly record struct charactersDetail(int chara1Id, int? chara2Id = null)
    {
        /// <summary>
        /// The first host comes first; TapCounter relies on this order to turn a place into a
        /// character.
        /// </summary>
        public int[] Ids => chara2Id is { } second ? [chara1Id, second] : [chara1Id];
    }
}
