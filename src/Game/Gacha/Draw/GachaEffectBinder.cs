using Vivevu.Engine;

namespace Vivevu.Gacha;

/// <summary>The cut scenes of a draw, which are states of one motion, and the lead-in in which a five-star unit speaks unseen.</summary>
public sealed class GachaEffectBinder : Node
{
    public const string Effect = "eff_gacha_draw";

    private readonly GachaCutScene cutSceneLow;
    private readonly GachaCutScene cutSceneMiddle;
    private readonly GachaCutScene cutSceneHigh;
    private readonly Sprite imgSerif;

    public GachaEffectBinder(MotionSheet sheet)
    {
        Children =
        [
            cutSceneLow = new GachaCutScene(sheet, "low"),
            cutSceneMiddle = new GachaCutScene(sheet, "middle"),
            cutSceneHigh = new GachaCutScene(sheet, "high"),
            timelineHigh = new GachaTimeline(sheet, "lead"),
        ];
        imgSerif = timelineHigh.Part<Sprite>("imgSerif");
    }

    public GachaTimeline timelineHigh { get; }

    public GachaCutScene CutSceneOf(GachaPrize prize) => prize.Rarity switch
    {
        GachaPrize.TopRarity => cutSceneHigh,
        GachaPrize.TopRarity - 1 => cutSceneMiddle,
        _ => cutSceneLow,
    };

    /// <summary>Readies the lead-in for a cut scene that was set up. Without a line to speak there is none.</summary>
    public bool SetupLeadIn(GachaCutScene cutScene)
    {
        imgSerif.Source = cutScene.Line;
        return cutScene == cutSceneHigh && cutScene.Line is not null;
    }
}
