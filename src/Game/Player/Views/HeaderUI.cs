/*
 * Draws the top bar and refreshes its rank, experience and stamina texts from UserData in a loop
 * that starts when the bar is enabled. The constructor builds the parts and keeps those that
 * change in fields. Refresh then polls instead of waiting to be told of changes. The three purses
 * get their Currency once, and Refresh leaves them alone.
 */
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

    private static readonly Color staminaColour = new(201, 245, 184);

    private readonly UserLevelData localRank = new();
    private readonly Sprite rankExpGauge;
    private readonly Label labelRank;
    private readonly Label labelRankExp;
    private readonly Label staminaCaption;
    private readonly Label labelStaminaTime;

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
                    new Label("ランク", TextStyles.Small.In(Palette.Gold)) { Position = new(0, 18) },
                    labelRank = new Label("1", TextStyles.Large.In(Color.White))
                    {
                        Position = new(0, -10),
                        Size = new(70, 44),
                        Weight = FontWeight.Black,
                    },
                ],
            },
            Purse("stamina", Currency.Stamina, x: 128, width: 170, digits: 5),
            Purse("money", Currency.Game, x: 322, width: 206, digits: 8),
            Purse("price", Currency.Prime, x: 552, width: 186, digits: 7),
            staminaCaption = Note("あと", 196, Corner.Right, staminaColour),
            labelStaminaTime = Note("00:00:00", 294, Corner.Right, staminaColour),
            Note("経験", 356, Corner.Left, Palette.Gold),
            labelRankExp = Note("", 526, Corner.Right, Palette.Gold),
        ];
    }

    /// <summary>How long the next point of stamina takes, when all of it is back at a given moment.</summary>
    public static string TimeToNext(long fullAt, long now)
    {
        // The remainder drops the whole intervals behind the next point: with an interval of 300
        // and 700 to go, 100 is left. An exact multiple gives 0.
        var rest = (fullAt - now) % UserData.HealIntervalTime;
        // Once fullAt has passed, the remainder is negative or 0, and Math.Max holds the countdown
        // at zero.
        return UnixDatetime.ToCountdown(Math.Max(rest, 0));
    }

    protected override void OnEnabled() => Run(IEUpdate());

    /// <summary>
    /// The side is also the pivot, so x is the right edge of a note with Corner.Right and the left
    /// edge with Corner.Left.
    /// </summary>
    private static Label Note(string text, float x, Vector2 side, Color colour)
        => new(text, TextStyles.Small.In(colour)) { Anchor = Corner.TopLeft, Pivot = side, Position = new(x, -85) };

    private static PurseView Purse(string name, Currency currency, float x, float width, int digits)
        => new PurseView(currency, digits) { Name = name, Pivot = Corner.Left, Size = new(width, 48) }.At(x, 44);

    private IEnumerator IEUpdate()
    {
        while (true)
        {
            // The wait comes first, so a new bar shows the constructor's texts, such as rank 1,
            // for a quarter of a second.
            yield return Wait.Seconds(RefreshTime);
            Refresh();
        }
    }

    private void Refresh()
    {
        labelRank.Text = UserData.rank.ToString(CultureInfo.InvariantCulture);

        // rank_exp counts from the very start, so the total up to the rank before is taken off.
        // With 250 in all, 200 up to that rank and a width of 100, the label reads 50/100 and the
        // gauge stands at half.
        var within = UserData.rank_exp - localRank.getTotalExpData(UserData.rank - 1);
        var width = localRank.getLevelupNeedExp(UserData.rank);
        // A width of 0 means that no further rank is to be reached: the gauge is full, the label
        // says MAX, and the division by zero is avoided.
        rankExpGauge.Amount = width == 0 ? 1 : (float)within / width;
        labelRankExp.Text = width == 0 ? "MAX" : $"{within}/{width}";

        // Runs before stamina_time is read, so that the countdown, caption and fading below all
        // work from the updated value.
        UserData.StaminaUpdate();
        labelStaminaTime.Text = TimeToNext(UserData.stamina_time, UnixDatetime.Now);
        (staminaCaption.Text, labelStaminaTime.Alpha) = UserData.stamina_time > UnixDatetime.Now ? ("あと", 1) : ("満タン", 0.35f);
    }
}
