/*
 * Checks the block cipher, then the bundle files built with it, from packing through opening to
 * reading an asset. Loss is told by null at either step: Open gives null for a file it can't
 * accept, and Read gives null for an asset it can't deliver. The last two tests damage the packed
 * bytes to show that altered content doesn't get through.
 */
using System.Text;
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Rules.Bundles;

public class BundleFileTests
{
    /// <summary>
    /// Padding is added even when the input already fills its blocks: 15 bytes become 16, but 16
    /// become 32, and an empty input still takes one block.
    /// </summary>
    [TestCase(0, 16)]
    [TestCase(15, 16)]
    [TestCase(16, 32)]
    public void CipherFillsWholeBlocksAndGivesBackTheSameBytes(int length, int encryptedLength)
    {
        var plain = Enumerable.Range(0, length).Select(n => (byte)n).ToArray();
        var encrypted = AssetBundleEncrypt.Encrypt(plain);

        Assert.That(encrypted, Has.Length.EqualTo(encryptedLength));
        Assert.That(AssetBundleEncrypt.Decrypt(encrypted), Is.EqualTo(plain));
    }

    [Test]
    public void ForeignBytesDecryptToNothing()
    {
        // 17 bytes are no whole number of 16-byte blocks.
        Assert.That(AssetBundleEncrypt.Decrypt(new byte[17]), Is.Null);
        Assert.That(AssetBundleEncrypt.Decrypt(null), Is.Null);
    }

    [Test]
    public void AssetsAreFoundByTypeAndName()
    {
        var file = BundleFile.Pack("atlas_item",
        [
            new BundleAsset(AssetType.Table, "桃", Encoding.UTF8.GetBytes("rows")),
            new BundleAsset(AssetType.Motion, "桃", []),
        ]);

        var bundle = BundleFile.Open("atlas_item", file)!;

        Assert.That(bundle.Names(AssetType.Table), Is.EqualTo(new[] { "桃" }));
        Assert.That(bundle.Read(AssetType.Table, "桃"), Is.EqualTo("rows"u8.ToArray()));
        // An asset with no bytes reads as an empty array, while the missing Atlas below reads as
        // null; callers can tell the two apart.
        Assert.That(bundle.Read(AssetType.Motion, "桃"), Is.Empty);
        Assert.That(bundle.Read(AssetType.Atlas, "桃"), Is.Null);
    }

    [Test]
    public void AWrongOrBrokenFileOpensAsNothing()
    {
        var file = BundleFile.Pack("a", [new BundleAsset(AssetType.Data, "a", new byte[500])]);

        Assert.That(BundleFile.Open("b", file), Is.Null, "another name");
        Assert.That(BundleFile.Open("a", file[..(file.Length / 2)]), Is.Null, "cut short");
        Assert.That(BundleFile.Open("a", "<html>404</html>"u8.ToArray()), Is.Null, "an error page");

        // One bit in the encrypted middle.
        file[file.Length / 3] ^= 1;
        // Damage may be noticed by Open or only by Read; the ?. lets either null pass.
        Assert.That(BundleFile.Open("a", file)?.Read(AssetType.Data, "a"), Is.Null, "damaged");
    }

    /// <summary>Any byte may flip on a disk, also one that tells how much there is to read.</summary>
    [Test]
    public void AChangedByteNeverPassesAsContent([Values] bool isPacked)
    {
        var content = Enumerable.Range(0, 300).Select(n => (byte)(n / 3)).ToArray();
        var file = Bundle.Pack([new BundleAsset(AssetType.Data, "a", content)], isPacked);

        for (var place = 0; place < file.Length; place++)
        {
            foreach (var change in (byte[])[0x01, 0x80, 0xFF])
            {
                file[place] ^= change;
                // Null from Open or Read passes, and so does the exact content, in case the
                // changed byte doesn't matter. Only altered content or an exception fails.
                Assert.That(Bundle.Open(file)?.Read(AssetType.Data, "a"), Is.Null.Or.EqualTo(content), $"byte {place}");
                file[place] ^= change;
            }
        }
    }
}
