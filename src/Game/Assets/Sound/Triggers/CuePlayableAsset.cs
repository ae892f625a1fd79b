namespace Vivevu.Assets.Sound;

/// <summary>A cut scene may carry sounds for several versions of itself, each on its own channel.</summary>
public static class CuePlayableAsset
{
    /// <summary>The version that plays now. Sounds on channel 0 are heard in all.</summary>
    public static int Channel { get; set; }

    public static bool IsHeard(int channel) => channel == 0 || channel == Channel;
}
