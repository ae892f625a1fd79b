/*
 * Checks that settings, player, presets, sort choices and the device's name survive a restart, and
 * that a damaged file is replaced by an older whole one. Tests write through the shared instances,
 * call Reopen and read again. What they read then has to come from the files in a temporary
 * folder, which is made before each test and deleted after it.
 */
using Vivevu.App;

namespace Vivevu.Tests.App.Files;

/// <summary>
/// The folder is set in a static property, so tests running at the same time would write into each
/// other's files.
/// </summary>
[NonParallelizable]
public class LocalFileTests
{
    private DirectoryInfo folder = null!;

    [SetUp]
    public void OpenFolder()
    {
        folder = Directory.CreateTempSubdirectory("files");
        SystemFiles.Folder = folder.FullName;
    }

    [TearDown]
    public void CloseFolder()
    {
        folder.Delete(recursive: true);
    }

    [Test]
    public void ValuesKeepTheirKinds()
    {
        var config = SystemFileConfig.instance;
        Assert.That(config.GetData<double>(SystemFileConfig.Keys.BGM_Vol), Is.EqualTo(1.0), "the usual volume");
        // Zero differs from the usual volume of 1, so reading zero after reopening proves that the
        // value was stored and not merely filled in.
        config.SetData(SystemFileConfig.Keys.BGM_Vol, 0.0);
        config.SetData(SystemFileConfig.Keys.Push_Login, false);
        SystemFileUser.instance.SetData(SystemFileUser.Keys.User_Id, 12345L);
        Assert.That(config.Save() && SystemFileUser.instance.Save());

        Reopen();

        Assert.That(SystemFileConfig.instance.GetData<double>(SystemFileConfig.Keys.BGM_Vol), Is.Zero);
        Assert.That(SystemFileConfig.instance.GetData<bool>(SystemFileConfig.Keys.Push_Login), Is.False);
        Assert.That(SystemFileUser.instance.GetData<long>(SystemFileUser.Keys.User_Id), Is.EqualTo(12345));
    }

    /// <summary>
    /// Two saves leave ids 1 and 2 behind. When user.dat with the 2 is damaged or gone, the save
    /// before it counts. In the last case the newest file is whole and only its name is not final,
    /// so the 2 must be found.
    /// </summary>
    [TestCase("cut", 1)]
    [TestCase("changed", 1)]
    [TestCase("gone", 1)]
    [TestCase("not yet in its place", 2)]
    public void SpoiltFileGivesWayToTheNewestWholeOne(string harm, long expected)
    {
        Store(1);
        Store(2);
        var path = Path.Combine(folder.FullName, "user.dat");
        var bytes = File.ReadAllBytes(path);

        switch (harm)
        {
            case "cut":
                File.WriteAllBytes(path, bytes[..40]);
                break;
            case "changed":
                // One flipped bit leaves the length as it was, so only a check of the content can
                // notice it.
                bytes[^1] ^= 1;
                File.WriteAllBytes(path, bytes);
                break;
            case "gone":
                File.Delete(path);
                break;
            default:
                // This is the state after an end between writing the new file and renaming it.
                File.Move(path, path + ".new");
                break;
        }

        Reopen();
        Assert.That(SystemFileUser.instance.GetData<long>(SystemFileUser.Keys.User_Id), Is.EqualTo(expected));

        static void Store(long id)
        {
            SystemFileUser.instance.SetData(SystemFileUser.Keys.User_Id, id);
            SystemFileUser.instance.Save();
        }
    }

    [Test]
    public void PresetsLieInFilesOfTheirOwn()
    {
        var preset = SystemFileSkinPreset.instance;
        // Both choices go into the file's name: character 7, padded to three digits, and preset 2
        // give skin_preset_007_2.dat. They must be made before Save or Load.
        preset.SelectCharacterId(7);
        preset.SelectPresetId(2);
        preset.SetData(SystemFileSkinPreset.Keys.Cutin, 3);

        Assert.That(preset.Save());
        Assert.That(File.Exists(Path.Combine(folder.FullName, "skin_preset_007_2.dat")));
        // Nothing was saved for preset 3, so Load has to report false.
        preset.SelectPresetId(3);
        Assert.That(preset.Load(), Is.False);
    }

    [Test]
    public void SortChoicesKeepTheirShape()
    {
        Assert.That(SystemFileSort.instance.Save(SystemFileSort.File.PresentBox, new()
        {
            ["sort_order_id"] = 1,
            ["filter_money"] = new List<object?> { true, false },
        }));

        var loaded = SystemFileSort.instance.Load(SystemFileSort.File.PresentBox)!;

        Assert.That(loaded["sort_order_id"], Is.EqualTo(1));
        Assert.That(loaded["filter_money"], Is.EqualTo(new[] { true, false }));
        // A list whose choices were never saved gives null, not an empty dictionary.
        Assert.That(SystemFileSort.instance.Load(SystemFileSort.File.Unit), Is.Null);
    }

    [Test]
    public void DeviceKeepsItsNameForThePlayer()
    {
        var name = UUID.Get();
        Assert.That(name, Does.Match("^[0-9]{36}$"));
        SystemFileUser.instance.SetData(SystemFileUser.Keys.User_Id, 4021L);
        SystemFileUser.instance.Save();
        // Fix comes after the player's id was saved. The next test leaves it out, and the name
        // must survive there too.
        UUID.Fix();

        Reopen();

        Assert.That(UUID.Get(), Is.EqualTo(name));
    }

    [Test]
    public void DeviceKeepsItsNameThroughAnEndBeforeTheBinding()
    {
        var name = UUID.Get();
        SystemFileUser.instance.SetData(SystemFileUser.Keys.User_Id, 4021L);
        SystemFileUser.instance.Save();

        Reopen();

        Assert.That(UUID.Get(), Is.EqualTo(name));
    }

    [Test]
    public void DeviceKeepsItsNewestNameWhenItsPlayerIsForgotten()
    {
        // No player is stored here, so no key can be matched. The last entry wins although its key
        // is the smaller one: newest goes by position, not by number.
        File.WriteAllText(Path.Combine(folder.FullName, "settings.json"), """{"100007":"1","100002":"2"}""");
        Assert.That(UUID.Get(), Is.EqualTo("2"));
    }

    [Test]
    public void SpoiltSettingsGiveWayToTheOnesBefore()
    {
        var name = UUID.Get();
        UUID.Fix();
        // Without its closing brace the text can't be parsed, so the name has to come from what
        // was written earlier.
        File.WriteAllText(Path.Combine(folder.FullName, "settings.json"), """{"0":"1""");

        Reopen();

        Assert.That(UUID.Get(), Is.EqualTo(name));
    }

    /// <summary>
    /// Setting the same folder again stands for a restart: values that were changed but not saved
    /// are lost, and the rest is read from the files.
    /// </summary>
    private void Reopen() => SystemFiles.Folder = folder.FullName;
}
