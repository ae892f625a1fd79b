/*
 * Checks that AtlasFile.Read meets damage with null or InvalidDataException, by cutting a small
 * written atlas at each length and changing each of its bytes.
 */
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Rules.Bundles;

public class AtlasFileTests
{
    [Test]
    public void ADamagedAtlasIsRefusedWhateverItsCountsSay()
    {
        var stream = new MemoryStream();
        new AtlasFile([AtlasPage.Pack(1, 1, new byte[4])], [new AtlasPicture("lamp", 0, 0, 0, 1, 1)]).Write(stream);
        var bytes = stream.ToArray();

        for (var place = 0; place < bytes.Length; place++)
        {
            Assert.That(IsRefused(bytes[..place]), $"cut after {place} bytes");

            foreach (var change in (byte[])[0x7F, 0x80])
            {
                // The answer isn't asserted, since a changed byte may still leave a readable
                // atlas. The second XOR restores the byte, so each change is tried alone.
                bytes[place] ^= change;
                IsRefused(bytes);
                bytes[place] ^= change;
            }
        }

        // Any other failure than this one fails the test.
        static bool IsRefused(byte[] bytes)
        {
            try
            {
                return AtlasFile.Read(new MemoryStream(bytes)) is null;
            }
            catch (InvalidDataException)
            {
                return true;
            }
        }
    }
}
