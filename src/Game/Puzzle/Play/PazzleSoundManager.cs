using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Play;

/// <summary>What a play sounds like: its music, bursts that climb a scale, and the sounds of each skill's effect.</summary>
public sealed class PazzleSoundManager(PazzleManager play)
{
    private const int StartVoiceId = 31;
    private const int skillVoiceIdMin = 38;
    private const int skillVoiceRandomMax = 3;
    private const int ClearVoiceIdMin = 41;
    private const int ClearVoices = 2;
    private const int gameOverVoiceId = 43;
    private const string UsualMusic = "BGM10_ST_INGAME01";
    private const string LastingEffect = "eff_skill_Ballkira";

    // Half tones of the five-note scale that all music keeps to.
    private static readonly int[] scale = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24];

    private static readonly Dictionary<string, (float Seconds, string Cue)[]> skillSounds = new()
    {
        ["eff_skill_vivevu4"] = [(0, "SK_ADD14")],
        ["eff_skill_Ballchange_a"] = [(0, "SK_FIRE")],
        ["eff_skill_Ballchange_b"] = [(0, "SK_FIRE")],
        ["eff_skill_Ballchange_c"] = [(0, "SK_FIRE")],
        ["eff_skill_vivevu_a"] = [(0.1f, "SK_KANABO")],
        ["eff_skill_fenst4"] = [(0, "SK_ADD8"), (0.5f, "SK_ADD16")],
        ["eff_skill_Bubbleplus"] = [(0, "SK_ADD16")],
        ["eff_skill_timer"] = [(0.2f, "SK_ADD20")],
        ["eff_skill_fenst5"] = [(0, "SK_ADD9")],
        ["eff_skill_golmer"] = [(0, "SK_ADD10")],
        ["eff_skill_tolvask_a"] = [(0, "SK_ADD11")],
        ["eff_skill_tolvask_b"] = [(0, "SK_ADD12")],
        ["eff_skill_drumvole5"] = [(0, "SK_ADD13")],
        ["eff_skill_brennix"] = [(0, "SK_ADD19")],
        ["eff_skill_yelt4"] = [(0, "SK_ADD1")],
        ["eff_skill_yelt5"] = [(0, "SK_ADD2")],
        ["eff_skill_plom4"] = [(0, "SK_ADD5"), (1.1f, "SK_ADD20")],
        ["eff_skill_plom5"] = [(0, "SK_ADD4")],
        ["eff_skill_lunvesker"] = [(0, "SK_ADD6")],
        ["eff_skill_zorp"] = [(0, "SK_ADD7")],
        ["eff_skill_hestrim"] = [(0, "SK_ADD23")],
        ["eff_skill_kevenlash"] = [(0, "SK_ADD24")],
        ["eff_skill_snorvile4"] = [(0, "SK_ADD25")],
        ["eff_skill_snorvile5"] = [(0, "SK_ADD26")],
        ["eff_skill_vorl_a"] = [(0, "SK_ADD29")],
        ["eff_skill_out_a"] = [(0, "SK_ADD21")],
        ["eff_skill_out_b"] = [(0, "SK_ADD22")],
        ["eff_skill_change_a"] = [(0, "SK_ADD17")],
        ["eff_skill_change_b"] = [(0, "SK_ADD18")],
        ["eff_skill_out_sideline_a"] = [(0, "SK_ADD27")],
        ["eff_skill_out_sideline_b"] = [(0, "SK_ADD28")],
        [LastingEffect] = [(0, "SK_ADD15")],
    };

    public void PlayBGM() => SoundManager.PlayBgm(play.order.Stage.bgm is { Length: > 0 } music ? music : UsualMusic);

    /// <summary>The music breaks off, and the partner sighs.</summary>
    public void PlayDefeat()
    {
        SoundManager.BgmStop(fade: 0);
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM57_OVER02);
        PlayVoice(gameOverVoiceId);
    }

    public void Play(string cue) => SoundManager.PlaySe(cue);

    public void PlayVoice(int number) => SoundManager.PlayVoice(play.unit.CharacterId, number);

    public void PlayStartVoice() => PlayVoice(StartVoiceId);

    public void PlayClearVoice(Random random) => PlayVoice(ClearVoiceIdMin + random.Next(ClearVoices));

    /// <summary>Each ring round the shot sounds a step higher, and each scoring turn in a row begins higher.</summary>
    public void PlayBurst(int ring)
        => SoundManager.PlaySe("SK_BUBBLE", scale[Math.Min(ring + Math.Max(0, play.player.comboCount - 1), scale.Length - 1)]);

    /// <summary>Each colour of firework has its own pitch, so a row of them doesn't sound like one repeated.</summary>
    public void PlayFirework(int colour) => SoundManager.PlaySe("ST_HANABI", scale[colour]);

    public IEnumerator PlayRandomSkillVoice(Random random)
    {
        var voice = skillVoiceIdMin + random.Next(skillVoiceRandomMax);
        yield return 0.75f;
        PlayVoice(voice);
    }

    /// <summary>The sounds that belong to a skill's effect; an effect without any stays silent.</summary>
    public IEnumerator IEPlaySkillSE(string? effect)
    {
        var passed = 0f;

        foreach (var (seconds, cue) in skillSounds.GetValueOrDefault(effect ?? "", []))
        {
            if (seconds > passed)
                yield return seconds - passed;

            passed = seconds;
            Play(cue);
        }
    }

    /// <summary>Ends the one effect that sounds on until the shot.</summary>
    public void StopSkillSE(string? effect)
    {
        if (effect == LastingEffect)
            SoundManager.SeStop();
    }
}
