namespace Vivevu.SE_AMBIENT_PACK00;

/// <summary>Sounds that go on until they are stopped.</summary>
public enum Cue
{
    SILENCE = 0, BUBBLE_LOOP = 1,
}

/// <summary>The same numbers for data that holds them plainly.</summary>
public static class SE_AMBIENT_PACK00
{
    public const int
        SILENCE = 0, BUBBLE_LOOP = 1;
}
