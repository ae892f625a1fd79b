using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Assets;

public class DLTests
{
    private string folder = "";

    [SetUp]
    public void OpenFolder() => SystemFiles.Folder = folder = Directory.CreateTempSubdirectory("vivevu").FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(folder, recursive: true);

    [TestCase("a:1:10", "a:1:10\nb:2:20\n", "b", 20)]
    [TestCase("a:5:10", "a:1:10\nb:2:20\n", "a b", 30)]
    [TestCase("", "a:1:10\nb:2:20\n", "a b", 30)]
    [TestCase("a:1:10\nb:2:20", "a:1:10\n", "", 0)]
    public void OnlyWhatIsNewOrOtherIsFetched(string stored, string served, string names, int size)
    {
        SystemFileUser.instance.SetData(SystemFileUser.Keys.CRC_Main, stored);
        var kind = new DL_AB(SystemFileUser.Keys.CRC_Main, ContentKind.Main);

        kind.LoadStoredList();
        kind.SetServerList(served);
        kind.CreateDownLoadList();

        Assert.That(string.Join(' ', kind.dl_list.Keys), Is.EqualTo(names));
        Assert.That(kind.GetDLSize(), Is.EqualTo(size));
    }

    [Test]
    public void AListIsStoredOnlyWhenItsFilesHaveCome()
    {
        var kind = new DL_Media(SystemFileUser.Keys.CRC_Sound, FileType.Sound);
        kind.LoadStoredList();
        kind.Finish();
        Assert.That(Stored(), Is.Empty, "no list came");

        kind.SetServerList("a:ff:1\n");
        Assert.That(Stored(), Is.Empty);

        kind.Finish();
        Assert.That(Stored(), Is.EqualTo("a:ff:1\n"));

        string Stored() => SystemFileUser.instance.GetData<string>(SystemFileUser.Keys.CRC_Sound);
    }
}
