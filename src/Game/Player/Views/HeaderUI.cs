using System.Collections;
using System.Globalization;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>The bar on top of the main screens: rank, stamina and balances, always up to date.</summary>
public sealed class HeaderUI : Sprite
{
    private const float RefreshTime = 0.25f;

    private readonly UserLevelData localRank = new();
    private readonly Sprite rankExpGauge;
    private readonly Label labelRank;
    private readonly Label labelRankExp;
    private readonly Label labelStamina;
    private readonly Label labelStaminaTime;
    private readonly AmountLabel labelMoney = new() { Name = "money", MaxLength = 8 };
    private readonly AmountLabel labelPrice = new() { Name = "price", MaxLength = 7 };

    public HeaderUI()
        : base("bar_top")
    {
        AnchorMin = Corner.TopLeft;
        AnchorMax = Corner.TopRight;
        Pivot = Corner.Top;
        SizeDelta = new(0, 116);
        CatchesTouch = true;

        Children =
        [
            new Node
            {
                Name = "rank",
                Anchor = Corner.TopLeft,
                Position = new(66, -62),
                Children =
                [
                    new Sprite("ring_bed"),
                    rankExpGauge = new Sprite("ring_fill") { Filling = Filling.Clockwise, Amount = 0 },
                    new Label("ランク", 17) { Position = new(0, 18), Tint = Palette.Gold },
                    labelRank = new Label("1", 34) { Position = new(0, -10), Size = new(70, 44), Weight = FontWeight.Black },
                ],
            },
            Purse("icon_stamina", 128, 170, labelStamina = Counter()),
            Purse("icon_ryo", 322, 206, labelMoney),
            Purse("icon_gem", 552, 186, labelPrice),
            Note("あと", 164, Corner.Left, new(201, 245, 184)),
            labelStaminaTime = Note("00:00:00", 294, Corner.Right, new(201, 245, 184)),
            Note("経験", 356, Corner.Left, Palette.Gold),
            labelRankExp = Note("", 526, Corner.Right, Palette.Gold),
        ];
    }

    protected override void OnEnabled() => Run(IEUpdate());

    private static Label Counter() => new("0", 27) { Pivot = Corner.Right, Tint = Palette.Plum, Weight = FontWeight.Black };

    private static Label Note(string text, float x, Vector2 side, Color colour)
        => new(text, 18) { Anchor = Corner.TopLeft, Pivot = side, Position = new(x, -85), Tint = colour };

    private static Node Purse(string icon, float x, float width, Label amount)
    {
        amount.Anchor = Corner.Right;
        amount.Position = new(-18, 0);

        return new Node
        {
            Anchor = Corner.TopLeft,
            Pivot = Corner.Left,
            Position = new(x, -44),
            Size = new(width, 48),
            Children =
            [
                new Sprite("purse") { AnchorMin = Corner.BottomLeft, AnchorMax = Corner.TopRight, OffsetMin = new(14, 0), OffsetMax = Vector2.Zero },
                amount,
                new Sprite(icon) { Anchor = Corner.Left, Position = new(20, 1), Size = new(58, 58) },
            ],
        };
    }

    private IEnumerator IEUpdate()
    {
        while (true)
        {
            yield return Wait.Seconds(RefreshTime);
            Refresh();
        }
    }

    private void Refresh()
    {
        labelRank.Text = UserData.rank.ToString(CultureInfo.InvariantCulture);

        var within = UserData.rank_exp - localRank.getTotalExpData(UserData.rank - 1);
        var width = localRank.getLevelupNeedExp(UserData.rank);
        rankExpGauge.Amount = width == 0 ? 1 : (float)within / width;
        labelRankExp.Text = width == 0 ? "MAX" : $"{within}/{width}";

        labelMoney.Amount = UserData.currency_game;
        labelPrice.Amount = UserData.currency_prime;

        UserData.StaminaUpdate();
        labelStamina.Text = UserData.stamina.ToString(CultureInfo.InvariantCulture);
        labelStaminaTime.Text = TimeToNext(UserData.stamina_time, UnixDatetime.Now);
    }

    /// <summary>How long the next point of stamina takes, when all of it is back at a given moment.</summary>
    public static string TimeToNext(long fullAt, long now)
    {
        var rest = (fullAt - now) % UserData.HealIntervalTime;
        return TimeSpan.FromSeconds(Math.Max(rest, 0)).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
    }
}
