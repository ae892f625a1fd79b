using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>One of a set's six places: a card that the player has, a grey one that lacks, or none.</summary>
public sealed class CardSlot : SoundButton
{
    private readonly CardPicture picture;
    private readonly Label unknown;

    public CardSlot(Action clicked)
        : base(clicked)
    {
        Size = new(76, 102);

        Children =
        [
            picture = new CardPicture(Size.X),
            unknown = new Label("?", TextStyles.LargeOutlined),
        ];
    }

    public void Show(int card)
    {
        var lacks = card > 0 && !ReuseScrollLibraryHanafudaData.IsOwned(card);

        Name = $"card_{card}";
        IsActive = card > 0;
        unknown.IsActive = lacks;
        (picture.Grey, picture.Alpha) = lacks ? (0.6f, 0.5f) : (0, 1);
        picture.Show(card);
    }
}
