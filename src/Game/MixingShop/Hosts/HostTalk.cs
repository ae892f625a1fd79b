using Vivevu.App;

namespace Vivevu.MixingShop;

/// <summary>What a host says: a key of the text table, and the voice that goes with it.</summary>
public readonly record struct HostLine(int Character, string Key, int Voice);

/// <summary>Which line a host of the front says, and with which face.</summary>
public static class HostTalk
{
    public const int Nemuro = 7;
    public const int Churo = 13;
    public const int Bonte = 14;
    public const int Yugera = 26;

    /// <summary>A single host has so many lines for any hour, and a pair so many dialogues.</summary>
    public const int Lines = 4;

    private const string pageKey = "gokuraku_talk";
    private const int FirstAnyTimeVoice = 48;
    private const int tapVoiceKey = 52;

    /// <summary>Draws one of the hour's line and those for any time.</summary>
    public static HostLine GetRandomTalkKey(int host, int hour, Random random) => random.Next(Lines + 1) is > 0 and var number
        ? new HostLine(host, $"{host}_{number}_{pageKey}", FirstAnyTimeVoice + number - 1)
        : OfHour(host, hour);

    public static HostLine OfHour(int host, int hour)
    {
        var (part, voice) = DayParts.Of(hour) switch
        {
            DayPart.LateNight => ("latenight", 47),
            DayPart.Morning => ("morning", 44),
            DayPart.Noon => ("noon", 45),
            _ => ("night", 46),
        };

        return new HostLine(host, $"{host}_{part}_{pageKey}", voice);
    }

    /// <summary>The first and the second host's line of a dialogue, numbered from 1.</summary>
    public static HostLine[] GetRandomTalkKeys(int first, int second, int rnd) =>
    [
        new(first, $"{first}_{second}_{rnd}_{pageKey}", tapVoiceKey + rnd + second switch { Yugera => Lines, Bonte => Lines * 2, _ => 0 }),
        new(second, $"{second}_{first}_{rnd}_{pageKey}", tapVoiceKey + rnd),
    ];

    public static HostLine OfTap(int host) => new(host, $"{host}_tap_{pageKey}", tapVoiceKey);

    public static string? GetFaceAnim(int charaId, int voiceId) => (charaId, voiceId) switch
    {
        (Nemuro, 51) => "body02_face02",
        (Churo, 53 or 57 or 58 or 60 or 62) => "body05_face02",
        (Churo, 54) => "body05_face04",
        (Churo, 61) => "body05_face07",
        (Bonte, 50 or 53) => "body02_face04",
        (Bonte, 55) => "body02_face03",
        (Yugera, 53) => "body02_face05",
        (Yugera, 54) => "body02_face06",
        _ => null,
    };

    /// <summary>Draws an index, each as often as its weight says.</summary>
    public static int GokurakuCharaLot(IReadOnlyList<float> charaRate, Random random)
    {
        var rest = random.NextSingle() * charaRate.Sum();

        for (var i = 0; i < charaRate.Count; i++)
        {
            if (rest <= charaRate[i])
                return i;

            rest -= charaRate[i];
        }

        return 0;
    }
}
