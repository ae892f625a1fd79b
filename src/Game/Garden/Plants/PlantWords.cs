namespace Vivevu.Garden;

/// <summary>What a plant says when it is tapped. It tells how it feels, and hints at what it would like to eat.</summary>
public static class PlantWords
{
    private static readonly string[] drooping = ["…おみず。", "…まってた。\nずっと まってた。", "しなー…"];
    private static readonly string[] fryWaiting = ["ぴ！ ぴ！", "ぷく？", "おみじゅー。"];
    private static readonly string[] fryResting = ["けぷ。", "ぴー♪", "むにゅ… のび…"];
    private static readonly string[] tired = ["おなか いっぱいー。\nまた あしたー。", "きょうは もう\nのびきったー。"];

    private static readonly string[] waiting =
    [
        "のびー。 のびー。\nおみず まだー？",
        "甘酒 のむとー、\nにしきの もようー。",
        "えさの ゆめ みたー。\n目が まんまるー。",
        "肥やしで まるまるー。\nほめことばだよー。",
        "すききらい しない 子は\nししがしら なんだってー。",
    ];

    private static readonly string[] resting =
    [
        "いま のびてる とこー。\n見ててねー。",
        "くすぐったーい。",
        "およげないけどー、\nゆれるのは とくいー。",
        "きょうも きたねー。\nしってたー。",
    ];

    public static string Of(TrainingManager.GoldfishParam plant, bool isWatered, Random random)
    {
        var lines = plant switch
        {
            _ when isWatered => plant.IsGrown ? resting : fryResting,
            { IsDrooping: true } => drooping,
            { IsGrown: false } => plant is { TakesCare: true, training_limit_flag: false } ? fryWaiting : fryResting,
            { training_limit_flag: true } => tired,
            _ => plant.TakesCare ? waiting : resting,
        };

        return lines[random.Next(lines.Length)];
    }
}
