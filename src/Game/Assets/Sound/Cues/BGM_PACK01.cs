namespace Vivevu.BGM_PACK01;

/// <summary>The music that ships inside the game.</summary>
public enum Cue
{
    BGM02_UI_HOME = 2, BGM10_ST_INGAME01 = 10, BGM18_ST_CLEAR = 18, BGM01_TITLE = 114, BGM58_ST_INGAME_INTRO = 115,
    BGM03_UI_QUEST01 = 118,
}

/// <summary>The same numbers for data that holds them plainly.</summary>
public static class BGM_PACK01
{
    public const int
        BGM02_UI_HOME = 2, BGM10_ST_INGAME01 = 10, BGM18_ST_CLEAR = 18, BGM01_TITLE = 114, BGM58_ST_INGAME_INTRO = 115,
        BGM03_UI_QUEST01 = 118;
}
