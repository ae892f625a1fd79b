/*
 * Checks how NumberText turns a number into digit sprites and where it places them. The sprites
 * are children in order from the ones upwards, so the first test reverses them to read the number
 * and the second takes index 1 for the tens.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class NumberTextTests : WorldTests
{
    /// <summary>
    /// A number too big for its places shows as nines: 10000 in 4 places gives 9999. Twenty places
    /// hold the largest ulong as it is.
    /// </summary>
    [TestCase(0UL, 4, false, "0")]
    [TestCase(0UL, 4, true, "0000")]
    [TestCase(42UL, 4, false, "42")]
    [TestCase(1203UL, 4, false, "1203")]
    [TestCase(10_000UL, 4, false, "9999")]
    [TestCase(999_999_999_999_999_998UL, 18, false, "999999999999999998")]
    [TestCase(ulong.MaxValue, 19, false, "9999999999999999999")]
    [TestCase(ulong.MaxValue, 20, false, "18446744073709551615")]
    public void ANumberFillsItsPlaces(ulong number, int places, bool isZero, string shown)
    {
        // Starting from six filled places proves that a later change of digit adds or removes
        // sprites and leaves no old digit behind.
        var text = World.Root.Add(new NumberText(DigitStyle.Gold) { digit = 6, num = 654321, isZero = isZero });
        text.digit = places;
        text.num = number;
        World.Step();

        // The picture's name ends in its digit. Leading places without a digit stay as inactive
        // children, which is why the count below equals places.
        var digits = text.Children.OfType<Sprite>().Where(sprite => sprite.IsActive).Select(sprite => sprite.Picture!.Name[^1]).Reverse();
        Assert.That((string.Concat(digits), text.Words, text.Children.Count), Is.EqualTo((shown, shown, places)));
    }

    /// <summary>
    /// The row is 30 + 20 + 20 = 70 wide. Centred, it runs from -35 to 35, so the icon's centre is
    /// at -20 and the digits at 5 and 25. A slope of 60 degrees halves the distances, as its cosine
    /// is 0.5.
    /// </summary>
    [TestCase(NumberText.Anchors.Center, 0, -20, 5, 25)]
    [TestCase(NumberText.Anchors.Left, 0, -55, -30, -10)]
    [TestCase(NumberText.Anchors.Right, 0, 15, 40, 60)]
    [TestCase(NumberText.Anchors.Right, 60, 7.5f, 20, 30)]
    public void IconAndDigitsStandInARowByTheirAnchor(NumberText.Anchors anchor, float slope, float icon, float tens, float ones)
    {
        var text = World.Root.Add(new NumberText { anchor = anchor, slope = slope, leftIcon = new Node { Size = new(30) } });
        var digits = text.Children.OfType<Sprite>().ToList();
        digits.ForEach(digit => digit.Size = new(20));
        text.num = 42;

        float[] places = [text.leftIcon!.Position.X, digits[1].Position.X, digits[0].Position.X];
        Assert.That(places, Is.EqualTo(new[] { icon, tens, ones }).Within(0.01));
    }
}
