using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The four decorations round a plant. A long press on one tells what it is.</summary>
public sealed class InteriorImageManager : Node
{
    public const ItemResources.Type Kind = ItemResources.Type.GoldFishDecoration;

    private readonly Sprite[] images;
    private int[] shown = [];

    public InteriorImageManager()
    {
        Fill();
        images = [.. Places.Select((place, index) => Add(Image(place, index)))];
    }

    /// <summary>The foot of each slot, from the middle of the screen's lower edge: two on the lawn, two on the veranda.</summary>
    public static IReadOnlyList<Vector2> Places { get; } = [new(-200, 386), new(212, 386), new(-272, 236), new(272, 236)];

    public void SetOrnament(TrainingManager.GoldfishParam plant)
    {
        shown = plant.Ornaments;

        for (var i = 0; i < images.Length; i++)
        {
            images[i].IsActive = shown[i] > 0;
            images[i].Source = shown[i] > 0 ? ItemResources.GetItemSpriteName(Kind, shown[i], isLarge: false) : null;
            images[i].Pivot = Corner.Bottom;
        }
    }

    /// <summary>The decoration of a slot, from 1, drops into its place.</summary>
    public void Land(int slot)
    {
        var image = images[slot - 1];
        image.Position = Places[slot - 1] + new Vector2(0, 140);
        image.MoveTo(Places[slot - 1], 0.6f, Ease.OutBounce);
        UiSound.Play(SE_PACK00.Cue.ST_BOUND);
    }

    /// <param name="index">From 0 to 3; an empty slot opens nothing.</param>
    public void ShowOrnamentDetail(int index)
    {
        if (shown[index] > 0)
            PopupManager.Show<PopupItemDetail>().Init(Kind, shown[index]);
    }

    protected override void OnStarted() => Scale = new(GoldfishBgLayoutAdjuster.Shrink(World!.Root.Size));

    private Sprite Image(Vector2 place, int index) => new()
    {
        Name = $"Interior_{index + 1}",
        Anchor = Corner.Bottom,
        Position = place,
        Size = new(index < 2 ? 136 : 160),
        Fit = Fit.Inside,
        Children = [new LongPressUI { onLongPress = () => ShowOrnamentDetail(index) }],
    };
}
