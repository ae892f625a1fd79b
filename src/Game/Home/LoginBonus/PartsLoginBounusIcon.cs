using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>A day of a login set with its gift. Days that are over carry a stamp.</summary>
public sealed class PartsLoginBounusIcon : Node
{
    private const string DayStr = "{0}日目";
    private const float PastAlpha = 0.55f;

    private static readonly Color grandColour = new(236, 150, 42);

    private readonly bool isToday;
    private readonly Chip _dayText;
    private readonly Node gift;
    private readonly Sprite _iconImg;
    private readonly Label amount;
    private readonly Stamp _acquiredImg;

    /// <param name="isGrand">The set's last gift, which is shown larger.</param>
    public PartsLoginBounusIcon(Vector2 size, bool isToday, bool isGrand)
    {
        (Size, this.isToday) = (size, isToday);
        var glow = isToday ? 16 : 0;

        _iconImg = new Sprite { Position = new(0, -8), Size = new(isGrand ? 118 : 92), Fit = Fit.Inside };
        amount = new Label("", isGrand ? TextStyles.Large.In(Palette.Red) : TextStyles.Body)
        {
            Anchor = Corner.Bottom,
            Size = new(size.X - 56, 36),
        };

        Children =
        [
            new Sprite(isToday ? "slot_chosen" : "slot") { Size = size + new Vector2(glow * 2) },
            _dayText = new Chip("", isToday ? Palette.Red : isGrand ? grandColour : null, TextStyles.Note.Size)
            {
                Anchor = Corner.Top,
                Position = new(0, -25),
                Size = new(size.X - 14, 38),
            },
            gift = new Node { FillsParent = true, Children = [_iconImg, amount] },
            _acquiredImg = new Stamp("hanko") { Position = (size / 2) - new Vector2(38, 142), Scale = new(0.62f), Rotation = -14 },
        ];
    }

    public void SetupParmater(IconData data)
    {
        var (item, isAcquired) = data;

        _dayText.Text = string.Format(null, DayStr, item._day);
        PresentIconUtil.SetSprite(_iconImg, item._type, item._id);
        gift.Alpha = isAcquired ? PastAlpha : 1;
        _acquiredImg.IsActive = isAcquired;

        // The amount makes room for the stamp.
        (amount.Text, amount.Position) = (AmountOf(item), new(isAcquired || isToday ? -18 : 0, 25));
    }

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
