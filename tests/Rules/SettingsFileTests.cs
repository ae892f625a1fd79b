/*
 * Checks that Settings.Read answers a missing, empty, incomplete or cut settings file with
 * InvalidDataException whose message holds the path.
 */
using Vivevu.Rules;

namespace Vivevu.Tests.Rules;

public class SettingsFileTests
{
    [TestCase(null)]
    [TestCase("")]
    [TestCase("{}")]
    [TestCase("""{ "request": null }""")]
    [TestCase("""{ "request": { "key": "yag""")]
    public void AMissingOrDamagedFileIsToldByItsName(string? text)
    {
        var file = Path.GetTempFileName();

        try
        {
            // GetTempFileName has already created the file, so the missing case must delete it.
            if (text is null)
                File.Delete(file);
            else
                File.WriteAllText(file, text);

            Assert.That(() => Settings.Read(file), Throws.InstanceOf<InvalidDataException>().With.Message.Contains(file));
        }
        finally
        {
            File.Delete(file);
        }
    }
}
