namespace Vivevu.Rules.Puzzle;

/// <summary>One stage as it is delivered: board, rules, score marks, faces, offers, pictures and music.</summary>
public sealed class PazzleStageData
{
    public const string fileTmp = "stage_{0}_{1}";

    public string bgm { get; set; } = "";
    public string bg { get; set; } = "";
    public string bgBottom { get; set; } = "";
    public string bgCloud { get; set; } = "";
    public string sideLeft { get; set; } = "";
    public string sideRight { get; set; } = "";

    public bool isRest { get; set; }
    public int rest { get; set; } = 1;
    public bool isTime { get; set; }
    public int time { get; set; } = 1;

    /// <summary>Above 0 on a rescue stage; the board itself is counted.</summary>
    public int helpCount { get; set; }

    public int scoreClear { get; set; }
    public int scoreS1 { get; set; } = 1;
    public int scoreS2 { get; set; } = 2;
    public int scoreS3 { get; set; } = 3;
    public int coinMin { get; set; } = 1;
    public int coinMax { get; set; } = 1;

    public List<BubbleX> pazzle { get; set; } = [];
    public List<ChainX> chain { get; set; } = [];
    public List<CloudX> cloud { get; set; } = [];
    public List<int> ivy { get; set; } = [];

    public int unitId { get; set; } = 1;
    public int unitIdRand1 { get; set; }
    public int unitIdRand2 { get; set; }
    public int unitIdRand3 { get; set; }
    public int unitIdRand4 { get; set; }
    public int unitIdRand5 { get; set; }
    public int unitIdRand6 { get; set; }
    public int unitIdRand7 { get; set; }
    public int unitIdRand8 { get; set; }

    public int itemId1 { get; set; }

    /// <summary>What taking the first item costs a player who owns none.</summary>
    public int itemId1Rental { get; set; }

    public int itemId2 { get; set; }
    public int itemId3 { get; set; }
    public int itemId4 { get; set; }
    public int dropTableId { get; set; }

    /// <summary>Name of a stage's file: world 0 is the map, any other the event of that number.</summary>
    public static string FileName(int world, int stage) => string.Format(fileTmp, world.ToString("D4"), stage.ToString("D4"));

    /// <summary>One row of the board: a gimmick and a colour for each cell.</summary>
    public sealed class BubbleX
    {
        public List<string> gimmicks { get; set; } = [];

        public List<int> colors { get; set; } = [];

        [System.Text.Json.Serialization.JsonIgnore]
        public int length => gimmicks.Count;

        public void Add(string gimmick, int color)
        {
            gimmicks.Add(gimmick);
            colors.Add(color);
        }
    }

    /// <summary>The chain entries of one row.</summary>
    public sealed class ChainX
    {
        public List<string> chains { get; set; } = [];

        [System.Text.Json.Serialization.JsonIgnore]
        public int length => chains.Count;

        public void Add(string chain) => chains.Add(chain);
    }

    /// <summary>One row of clouds.</summary>
    public sealed class CloudX
    {
        public List<bool> x { get; set; } = [];
    }
}
