using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A number made of pictures. One that is too long for its places shows nines.</summary>
public sealed class NumberText : Node
{
    private readonly List<Sprite> digits = [];
    private ulong _num;

    /// <param name="atlas">The pictures of 0 to 9.</param>
    public NumberText(IReadOnlyList<string> atlas) => this.atlas = atlas;

    public enum Anchors
    {
        /// <summary>The number stands in the middle.</summary>
        Center,

        /// <summary>It ends at the node's place, and grows to the left.</summary>
        Left,

        /// <summary>It begins there, and grows to the right.</summary>
        Right,
    }

    public ulong num
    {
        get => _num;
        set
        {
            if (_num == value)
                return;

            _num = value;
            UpdateNum();
        }
    }

    /// <summary>The number of places.</summary>
    public int digit { get; init; } = 4;

    /// <summary>Empty places show a 0.</summary>
    public bool isZero { get; init; }

    public Anchors anchor { get; init; }

    /// <summary>Degrees by which the row rises.</summary>
    public float slope { get; init; }

    public IReadOnlyList<string> atlas { get; }

    /// <summary>Stands before the number.</summary>
    public Node? leftIcon
    {
        get;
        init
        {
            field = value;

            if (value is not null)
                Add(value);
        }
    }

    public override string Words => _num.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public void UpdateNum()
    {
        while (digits.Count < digit)
            digits.Add(Add(new Sprite()));

        var rest = _num;
        var isTooLong = digit < 20 && _num >= Math.Pow(10, digit);

        for (var place = 0; place < digit; place++, rest /= 10)
        {
            var picture = atlas[isTooLong ? 9 : (int)(rest % 10)];
            digits[place].Source = picture;
            digits[place].IsActive = isTooLong || rest > 0 || place == 0 || isZero;
        }

        Arrange();
    }

    protected override void OnEnabled() => UpdateNum();

    private void Arrange()
    {
        var width = leftIcon?.Size.X ?? 0;

        foreach (var shown in digits)
            width += shown.IsActive ? shown.Size.X : 0;

        var left = anchor switch
        {
            Anchors.Left => -width,
            Anchors.Right => 0,
            _ => -width / 2,
        };

        if (leftIcon is { } icon)
            left = Put(icon, left);

        for (var place = digits.Count - 1; place >= 0; place--)
        {
            if (digits[place].IsActive)
                left = Put(digits[place], left);
        }
    }

    private float Put(Node node, float left)
    {
        var (sin, cos) = MathF.SinCos(MathHelper.ToRadians(slope));
        node.Position = new Vector2(cos, sin) * (left + (node.Size.X / 2));
        return left + node.Size.X;
    }
}
