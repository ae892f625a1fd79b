namespace Vivevu.Content.Sound.Voices;

/// <summary>What makes one voice differ from another. The pitch is in hertz; size scales the mouth, below 1 for the small ones.</summary>
public sealed record Throat(double Pitch, double Size, double Breath = 0.12, double Pace = 1, double Tremble = 0.012, double Rasp = 0);
