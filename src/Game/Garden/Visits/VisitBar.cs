using Vivevu.Engine;

namespace Vivevu.Garden;

/// <summary>The foot of a friend's garden: whose it is, how long its plant rests, and the way home.</summary>
public sealed class VisitBar : GardenBar
{
    private readonly CooltimeWindow visitCooltime;

    public VisitBar(Action back)
        : base("", 150, back)
    {
        IsActive = false;

        Add(new Label("タップすると 鳴きます。", HintStyle)
        {
            Anchor = Corner.BottomLeft,
            Pivot = Corner.Left,
            Position = new(158, 44),
        });

        visitCooltime = Add(new CooltimeWindow { Anchor = Corner.BottomRight, Position = new(-20, 44) });
    }

    public void Show(string friendName, TrainingManager.GoldfishParam plant)
    {
        IsActive = true;
        Title.Text = $"{friendName}さんの庭を訪問中です。";
        visitCooltime.Setup(plant);
    }
}
