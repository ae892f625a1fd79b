using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A number made of pictures; scale it to its size. One that is too long for its places shows nines.</summary>
/// <example><code>new NumberText(DigitStyle.Gold) { digit = 7, anchor = NumberText.Anchors.Left, Scale = new(0.6f) }</code></example>
/// <param name="atlas">The pictures of 0 to 9.</param>
public sealed class NumberText(IReadOnlyList<string> atlas) : Node
{
    // The last place comes first.
    private readonly List<Sprite> places = [];
    private readonly List<int> listNum = [];

    public NumberText(DigitStyle style = DigitStyle.White)
        : this(PicturesOf(style))
    {
    }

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
        get;
        set
        {
            field = value;
            UpdateNum();
        }
    }

    /// <summary>The number of places, at least 1. Like all settings, a change shows with the next number.</summary>
    public int digit { get; set => field = Math.Max(value, 1); } = 4;

    /// <summary>Empty places show a 0.</summary>
    public bool isZero { get; set; }

    public Anchors anchor { get; set; }

    /// <summary>Degrees by which the row rises. The digits stay upright.</summary>
    public float slope { get; set; }

    public IReadOnlyList<string> atlas { get; set; } = atlas;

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

    public override string Words => string.Concat(Enumerable.Reverse(listNum));

    public static IReadOnlyList<string> PicturesOf(DigitStyle style)
    {
        ShippedPictures.Use("digits");
        return [.. Enumerable.Range(0, 10).Select(value => $"digit_{style.ToString().ToLowerInvariant()}_{value}")];
    }

    public void UpdateNum()
    {
        SplitIntoDigits();
        CheckDigit();

        for (var place = 0; place < digit; place++)
        {
            places[place].IsActive = place < listNum.Count;

            if (places[place].IsActive)
                places[place].Source = atlas[listNum[place]];
        }

        Arrange();
    }

    protected override void OnEnabled() => UpdateNum();

    private void SplitIntoDigits()
    {
        listNum.Clear();
        var rest = num;

        for (; listNum.Count < digit && (rest > 0 || isZero || listNum.Count == 0); rest /= 10)
            listNum.Add((int)(rest % 10));

        for (var place = 0; rest > 0 && place < digit; place++)
            listNum[place] = 9;
    }

    private void CheckDigit()
    {
        while (places.Count < digit)
            places.Add(Add(new Sprite()));

        while (places.Count > digit)
        {
            places[^1].IsActive = false;
            places[^1].Destroy();
            places.RemoveAt(places.Count - 1);
        }
    }

    private void Arrange()
    {
        var width = leftIcon?.Size.X ?? 0;

        for (var place = 0; place < listNum.Count; place++)
            width += places[place].Size.X;

        var left = anchor switch
        {
            Anchors.Left => -width,
            Anchors.Right => 0,
            _ => -width / 2,
        };

        if (leftIcon is { } icon)
            left = Put(icon, left);

        for (var place = listNum.Count - 1; place >= 0; place--)
            left = Put(places[place], left);
    }

    private float Put(Node node, float left)
    {
        var (sin, cos) = MathF.SinCos(MathHelper.ToRadians(slope));
        node.Position = new Vector2(cos, sin) * (left + (node.Size.X / 2));
        return left + node.Size.X;
    }
}
