using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>A day of a login set with its gift. Days that are over carry a stamp.</summary>
public sealed class PartsLoginBounusIcon : Node
{
    private const float PastAlpha = 0.55f;

    private readonly Sprite _iconImg;
    private readonly Stamp _acquiredImg;

    public PartsLoginBounusIcon(IconData data, Vector2 size, bool isToday, bool isGrand)
    {
        var (item, isAcquired) = data;
        Size = size;
        var glow = isToday ? 16 : 0;

        Children =
        [
            new Sprite(isToday ? "slot_chosen" : "slot") { Size = size + new Vector2(glow * 2) },
            new Chip($"{item._day}日目", isToday ? Palette.Red : isGrand ? new(236, 150, 42) : null, TextStyles.Note.Size)
            {
                Anchor = Corner.Top,
                Position = new(0, -25),
                Size = new(size.X - 14, 38),
            },
            new Node
            {
                FillsParent = true,
                Alpha = isAcquired ? PastAlpha : 1,
                Children =
                [
                    _iconImg = new Sprite { Position = new(0, -8), Size = new(isGrand ? 118 : 92), Fit = Fit.Inside },
                    new Label(AmountOf(item), isGrand ? TextStyles.Large.In(Palette.Red) : TextStyles.Body)
                    {
                        Anchor = Corner.Bottom,
                        Position = new(isAcquired || isToday ? -18 : 0, 25),
                        Size = new(size.X - 56, 36),
                    },
                ],
            },
            _acquiredImg = new Stamp("hanko") { Position = StampPlace, Scale = new(0.62f), Rotation = -14, IsActive = isAcquired },
        ];

        PresentIconUtil.SetSprite(_iconImg, item._type, item._id);
    }

    private Vector2 StampPlace => (Size / 2) - new Vector2(38, 142);

    /// <summary>Stamps the day that is today: the stamp comes down, and the gift jumps.</summary>
    public Wait StartAcquiredAnim()
    {
        _iconImg.ScaleTo(1.25f, 0.14f).Delayed(Stamp.PressTime).Then(() => _iconImg.ScaleTo(1, 0.3f, Ease.OutBack));

        return _acquiredImg.Press(scale: 0.8f);
    }

    private static string AmountOf(LoginbounusData.ItemData item) => item._type == PresentType.CurrencyGame
        ? PresentIconUtil.GetName(item._type, item._id, item._num)
        : $"x {item._num}";

    /// <summary>A day's gift, and whether it was received on an earlier day.</summary>
    public sealed record IconData(LoginbounusData.ItemData _item, bool _isAcquired);
}
