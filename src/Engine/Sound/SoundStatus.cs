namespace Vivevu.Engine;

/// <summary>What a sound source does: nothing, make ready, sound, stand at its sound's end, or fail to read it.</summary>
public enum SoundStatus { Stop, Prep, Playing, PlayEnd, Error }
