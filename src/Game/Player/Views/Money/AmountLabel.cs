using System.Globalization;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>An amount of currency. When it changes, it counts to the new value and swells on the way.</summary>
public sealed class AmountLabel : Label
{
    private const float CountTime = 0.6f;

    private long amount;
    private long shown;
    private bool hasAmount;

    public AmountLabel()
        : base("0", TextStyles.Number)
        => Pivot = Corner.Right;

    /// <summary>The most digits that have room.</summary>
    public int MaxLength { get; init; } = 8;

    public long Amount
    {
        get => amount;
        set
        {
            if (hasAmount && amount == value)
                return;

            var isFirst = !hasAmount;
            (hasAmount, amount) = (true, value);
            this.StopMotions();

            if (isFirst || !IsLive)
                Show(value);
            else
                CountFrom(shown);
        }
    }

    /// <summary>The amount in groups of three digits, or the highest that has room with a plus.</summary>
    public static string Format(long value, int length)
    {
        var digits = value < 10 ? 1 : value.ToString(CultureInfo.InvariantCulture).Length;

        return length >= digits
            ? value.ToString("#,0", CultureInfo.InvariantCulture)
            : ((long)Math.Pow(10, length) - 1).ToString("#,0", CultureInfo.InvariantCulture) + "+";
    }

    protected override void OnDisabled()
    {
        Scale = Vector2.One;
        Show(amount);
    }

    private void CountFrom(long start) => this.Change(CountTime, share =>
    {
        Show(start + (long)Math.Round((amount - start) * (double)share));
        Scale = new Vector2(1 + (0.15f * Ease.Wave(share)));
    });

    private void Show(long value)
    {
        shown = value;
        Text = Format(value, MaxLength);
    }
}
