/*
 * Runs AssetBundleManager against a FileServer and a fresh temporary folder, in a World that moves
 * only when a test steps it. The constructor serves one packed table and puts it on the known
 * lists; Serve does the same for atlases. Load starts a request and steps the world until its
 * callback has come, so a test can count requests, empty the server or spoil the disk between two
 * loads. Each test case has its own instance, which Dispose takes down again.
 */
using System.Text;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Tables;

namespace Vivevu.Tests.Assets;

/// <summary>The whole path of an asset: check list, web, cipher, disk, memory, callback.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public class AssetBundleManagerTests : IDisposable
{
    private const string Folder = "/tables/android/";

    private readonly string folder = Directory.CreateTempSubdirectory("vivevu").FullName;
    private readonly FileServer server = new();
    private readonly Downloader downloader = new();
    private readonly World world = new();
    private readonly AssetBundleManager manager;
    private readonly Node screen;

    public AssetBundleManagerTests()
    {
        // Folders, address and the tutorial's state are static and outlive a test case, so each
        // one sets them before the manager exists. The tutorial has to count as ended, because
        // during the first stage files come from the app package instead of the server.
        SystemFiles.Folder = folder;
        AppPackage.Folder = Path.Combine(folder, "app");
        Urls._asset_bundle_base = server.Address;
        Tutorial.InitFlagMain((int)Tutorial.MainID.End);

        manager = world.Root.Add(new AssetBundleManager { Cache = new BundleCache(Cache, downloader) });
        screen = world.Root.Add(new Node());

        // Two tables share the file; the one that bears the file's name is what Load gets, as it
        // names no asset.
        server.Files[Folder + "table_tips"] = BundleFile.Pack("table_tips", [Table("table_tips", "first"), Table("more", "second")]);
        Know("table_tips");
    }

    private string Cache => Path.Combine(folder, "bundles");

    public void Dispose()
    {
        // What may still use the folder goes first and the folder last. A test may have disposed
        // the server already, so it must bear a second call.
        world.Dispose();
        server.Dispose();
        downloader.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void AnAssetComesOnceFromTheServerAndThenAtOnceFromMemory()
    {
        Assert.That(Load("table_tips"), Is.EqualTo("first"));

        var answer = "";
        manager.GetAssetBundle<TipsTable>(screen, table => answer = Text(table), AB_Category.Table, "TABLE_tips");

        Assert.That(answer, Is.EqualTo("first"), "within the call, in any letter case");
        Assert.That(server.Requests, Has.Count.EqualTo(1));
    }

    [Test]
    public void AllWhoAskForAFileOnItsWayGetTheirOwnAssetInTheirOrder()
    {
        LoggedErrors.Expect("table_tips/unknown");
        var answers = new List<string>();
        // With the gate shut the answer can't arrive, so all four requests meet one download that
        // is still running.
        server.Gate.Reset();

        // The unknown name is answered too, with null, which Text turns into "none"; without that
        // the wait for four answers wouldn't end.
        foreach (var name in (string[])["more", "", "unknown", "more"])
            manager.GetAssetBundle<TipsTable>(screen, table => answers.Add(Text(table)), AB_Category.Table, "table_tips", name);

        world.Step();
        server.Gate.Set();
        world.StepUntil(() => answers.Count == 4);

        Assert.That(answers, Is.EqualTo(new[] { "second", "first", "none", "second" }));
        Assert.That(server.Requests, Has.Count.EqualTo(1));
    }

    [Test]
    public void AskingForAnotherTypeGivesNoneAndLeavesTheAsset()
    {
        LoggedErrors.Expect("正しい型は[TipsTable]です。");
        Load("table_tips");
        bool? isNone = null;
        manager.GetAssetBundle<Picture>(screen, picture => isNone = picture is null, AB_Category.Table, "table_tips");
        world.StepUntil(() => isNone is not null);

        Assert.That((isNone, Load("table_tips")), Is.EqualTo((true, "first")));
    }

    [Test]
    public void TheDeviceKeepsWhatItHasFetched()
    {
        Load("table_tips");
        // Memory and server are both emptied, so the answer can only come from the disk.
        manager.UnloadAssetBundleAll();
        server.Files.Clear();

        Assert.That(Load("table_tips"), Is.EqualTo("first"));

        // A copy that has gone bad is fetched anew.
        manager.UnloadAssetBundleAll();
        File.WriteAllText(Path.Combine(Cache, "table_tips"), "rubbish");
        server.Files[Folder + "table_tips"] = BundleFile.Pack("table_tips", [Table("table_tips", "new")]);

        Assert.That(Load("table_tips"), Is.EqualTo("new"));
    }

    [TestCase("missing")]
    [TestCase("cut off")]
    [TestCase("silent")]
    [TestCase("rubbish")]
    [TestCase("gone")]
    public void EveryFailureIsAnsweredAndLeavesNothingBehind(string failure)
    {
        // A line that fails is nobody's fault.
        if (failure is "missing" or "rubbish")
            LoggedErrors.Expect("table_tips");

        var good = server.Files[Folder + "table_tips"];

        switch (failure)
        {
            case "missing":
                server.Files.Clear();
                break;

            case "cut off":
                // However often the downloader tries, this number doesn't run out and the answer
                // is cut off again.
                server.Cuts = int.MaxValue;
                break;

            case "silent":
                server.IsSilent = true;
                downloader.Patience = TimeSpan.FromMilliseconds(200);
                break;

            case "rubbish":
                server.Files[Folder + "table_tips"] = "<html>"u8.ToArray();
                break;

            case "gone":
                server.Dispose();
                break;
        }

        Assert.That(Load("table_tips"), Is.EqualTo("none"));
        // A failure may come before the folder exists; if it does exist, no half-written file may
        // lie in it.
        Assert.That(Directory.Exists(Cache) ? Directory.GetFiles(Cache) : [], Is.Empty);

        if (failure == "gone")
            return;

        server.Cuts = 0;
        server.IsSilent = false;
        downloader.Patience = Downloader.UsualPatience;
        server.Files[Folder + "table_tips"] = good;
        Assert.That(Load("table_tips"), Is.EqualTo("first"), "the next request tries again");
    }

    [Test]
    public void AFullDiskDoesNotKeepAnAssetFromTheScreen()
    {
        // Nothing can be written below a file.
        File.WriteAllText(Cache, "");
        Assert.That(Load("table_tips"), Is.EqualTo("first"));
    }

    [Test]
    public void WhoeverIsSwitchedOffIsNotCalledAnyMore()
    {
        var isCalled = false;
        manager.GetAssetBundle<TipsTable>(screen, _ => isCalled = true, AB_Category.Table, "table_tips");
        // Switching off ends the request for good; being switched on again before the answer comes
        // doesn't revive it. Load runs on the manager, not on the screen, and waits for the same
        // file, so by its answer the other would have come too.
        screen.IsActive = false;
        screen.IsActive = true;

        Assert.That(Load("table_tips"), Is.EqualTo("first"), "others get their answer");
        Assert.That(isCalled, Is.False);
    }

    [Test]
    public void WhatNoListKnowsIsNeverAskedFor()
    {
        LoggedErrors.Expect("はアセットバンドルに含まれていません");
        // The file is really there to be fetched, so only the lists hold it back. The second name
        // has a known one in it, but the lists are asked for the name as given.
        server.Files[Folder + "secret"] = server.Files[Folder + "table_tips"];

        Assert.That(Load("secret"), Is.EqualTo("none"));
        Assert.That(Load("../table_tips"), Is.EqualTo("none"));
        Assert.That(server.Requests, Is.Empty);
    }

    [Test]
    public void TheTutorialStageNeedsNoServer()
    {
        LoggedErrors.Expect("table_unit");
        // In the first stage files come from AppPackage.Folder. One that isn't there, like
        // table_unit, is answered with nothing and logged; the server isn't tried instead.
        Tutorial.InitFlagMain((int)Tutorial.MainID.InGame);
        Directory.CreateDirectory(AppPackage.Folder);
        File.WriteAllBytes(Path.Combine(AppPackage.Folder, "table_tips"), BundleFile.Pack("table_tips", [Table("table_tips", "shipped")]));

        Assert.That(Load("table_tips"), Is.EqualTo("shipped"));
        Assert.That(Load("table_unit"), Is.EqualTo("none"));
        Assert.That(server.Requests, Is.Empty);
    }

    [Test]
    public void PicturesAreKnownUntilTheirFileIsUnloaded()
    {
        ServeAtlas();
        Picture? peach = null;
        manager.GetAssetBundle<Picture>(screen, picture => peach = picture, AB_Category.Chara, "atlas_test", "test_peach");
        world.StepUntil(() => peach is not null);

        Assert.That(peach!.Name, Is.EqualTo("test_peach"));
        Assert.That(manager.IsOnMemory("atlas_test", "test_lamp"), "the others came along");
        Assert.That(Pictures.Shared.Find("test_lamp"), Is.Not.Null);

        // Both pictures live in one file. Giving up the peach leaves the lamp usable; only when
        // the lamp goes too are the file's pictures forgotten.
        manager.UnloadAssetBundle("atlas_test", "test_peach");
        Assert.That(Pictures.Shared.Find("test_lamp"), Is.Not.Null);

        manager.UnloadAssetBundle("atlas_test", "test_lamp");
        Assert.That(Pictures.Shared.Find("test_lamp"), Is.Null);
    }

    [TestCase("skin_sd_0044_0001", "skin_sd_0044_0001")]
    [TestCase("skin_sd_0044_0002", "skin_sd_0001_0001")]
    public void AShooterWithoutAFigureBorrowsTheGuides(string wanted, string expected)
    {
        Serve("skin_sd_0001_0001", "skin_sd_0001_0001_body");
        Serve("skin_sd_0044_0001", "skin_sd_0044_0001_body");

        // With skin_sd_0044_0002 on no list the figure of skin_sd_0001_0001 steps in and the
        // missing one is logged; skin_sd_0044_0001 is served and needs neither.
        if (wanted != expected)
            LoggedErrors.Expect(wanted);

        string? figure = null;
        manager.Run(manager.GetShooterPrefab(wanted, found => figure = found));
        world.StepUntil(() => figure is not null);

        Assert.That(figure, Is.EqualTo(expected));
        Assert.That(Pictures.Shared.Find($"{expected}_body"), Is.Not.Null);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void APictureComesAlsoWhenItsFileIsUnloadedWhileItIsAskedFor(bool unloadsAll)
    {
        ServeAtlas("test_peach");
        // Brings the file into memory first, so the request below finds it there, and the
        // unloading follows before the world's next step.
        var keeping = manager.Run(manager.IECachAssetBundle(null, AB_Category.Chara, "atlas_test"));
        world.StepUntil(() => !keeping.IsRunning);
        List<string?> answers = [];

        manager.GetAssetBundle<Picture>(screen, picture => answers.Add(picture?.Name), AB_Category.Chara, "atlas_test");

        if (unloadsAll)
            manager.UnloadAssetBundleAll();
        else
            manager.UnloadAssetBundle("atlas_test");

        world.StepUntil(() => answers.Count > 0);
        Assert.That(answers, Is.EqualTo(["test_peach"]));
    }

    [Test]
    public void AnImageShowsOnlyWhatItWasToldLast()
    {
        ServeAtlas();
        // The shut gate keeps the first picture on its way while the image is told the second; its
        // late answer must not win.
        server.Gate.Reset();
        OpenScene(isReady: () => true);
        var image = screen.Add(new AssetBundleContents_Image { Contents = { category = AB_Category.Chara } });

        image.SetAssetBundle("atlas_test", "test_peach");
        world.Step();
        image.SetAssetBundle("atlas_test", "test_lamp");
        server.Gate.Set();
        world.StepUntil(() => image.Source is not null);

        Assert.That(image.Source, Is.EqualTo("test_lamp"));

        image.Destroy();
        world.Step();
        Assert.That(Pictures.Shared.Find("test_lamp"), Is.Not.Null, "the peach is still in memory");
    }

    [Test]
    public void APictureWaitsUntilItsSceneIsReady()
    {
        ServeAtlas();
        var isReady = false;
        var sprite = screen.Add(new AssetBundleContents_SpriteRenderer { Contents = { category = AB_Category.Chara } });
        sprite.SetAssetBundle("atlas_test", "test_peach");
        // Two reasons to wait, one after the other: first there is no scene, then there is one
        // that isn't ready. Through both, neither picture nor request may appear.
        world.Step(0.2f);
        OpenScene(() => isReady);
        world.Step(0.2f);
        Assert.That((sprite.Source, server.Requests.Count), Is.EqualTo(((string?)null, 0)));

        isReady = true;
        world.StepUntil(() => sprite.Source == "test_peach");
    }

    [TestCase(true, 1)]
    [TestCase(false, 2)]
    public void ATemplateIsPlacedOnceOrAtEachShowing(bool isOnce, int placed)
    {
        ServeAtlas();
        OpenScene(isReady: () => true);
        var holder = screen.Add(new AssetBundleContents_Prefab
        {
            isOnce = isOnce,
            initPosition = new(5, 7),
            Contents = { category = AB_Category.Chara, fileName = "atlas_test", dataName = "test_lamp" },
        });
        world.StepUntil(() => holder.Children.Count > 0);

        // The first showing has placed one; switching off and on is the second, which adds another
        // only without isOnce.
        holder.IsActive = false;
        holder.IsActive = true;
        world.Step(0.2f);
        Assert.That(holder.Children.Select(child => child.Position), Is.EqualTo(Enumerable.Repeat(new Vector2(5, 7), placed)));
    }

    [TestCase(true, 0)]
    [TestCase(false, 1)]
    public void OnlyAnImageHidesItsOldPictureWhileTheNextOneLoads(bool isImage, int drawn)
    {
        using var old = Pictures.Shared.Add([new Picture("test_old", PlainSheet.White, 0, 0, 1, 1)]);
        var view = screen.Add(isImage ? new AssetBundleContents_Image() : new AssetBundleContents_SpriteRenderer());
        view.Source = "test_old";
        // No scene is open and atlas_test isn't served, so the load can't finish and the view
        // stays between its two pictures.
        view.SetAssetBundle("atlas_test", "test_lamp");

        var canvas = new Canvas();
        world.Draw(canvas);
        Assert.That(canvas.Quads, Is.EqualTo(drawn));
    }

    [TestCase("opening", "came")]
    [TestCase("ending", "failed")]
    public void AMovieBundleComesPlainOrFails(string file, string expected)
    {
        // Movies are packed by Bundle alone, without the BundleFile step of the other files, and
        // are fetched though no list here names them. "ending" isn't served, so it takes the
        // failure callback and logs one error.
        server.Files["/movies/android/opening"] = Bundle.Pack([new BundleAsset(AssetType.Data, "word", "came"u8.ToArray())]);
        string? answer = null;

        manager.Run(manager.IEDownLoadMovie(
            file, movie => answer = Encoding.UTF8.GetString(movie.Read(AssetType.Data, "word")!), () => answer = "failed"));
        world.StepUntil(() => answer is not null);

        Assert.That(answer, Is.EqualTo(expected));
        Assert.That(LoggedErrors.Take(), Has.Count.EqualTo(answer == "failed" ? 1 : 0));
    }

    private void OpenScene(Func<bool> isReady) => world.Root.Add(new Room(isReady));

    private void ServeAtlas() => ServeAtlas("test_peach", "test_lamp");

    private void ServeAtlas(params string[] pictures) => Serve("atlas_test", pictures);

    private void Serve(string file, params string[] pictures)
    {
        // The page is 2 by 1 pixels of 4 bytes, hence the 8 bytes. Picture number x takes the one
        // pixel at x, peach at 0 and lamp at 1, so there is room for two pictures.
        var atlas = new AtlasFile(
            [AtlasPage.Pack(2, 1, new byte[8])],
            [.. pictures.Select((name, x) => new AtlasPicture(name, 0, x, 0, 1, 1))]);
        var stream = new MemoryStream();
        atlas.Write(stream);
        server.Files["/res_character/android/" + file] = BundleFile.Pack(
            file, [new BundleAsset(AssetType.Atlas, file, stream.ToArray())]);
        Know(file);
    }

    /// <summary>Lets a file stand on the known lists.</summary>
    private void Know(params string[] names)
    {
        // Both lists get the same names, so callers needn't say whether a file is a table or a
        // picture. They are stored first because LoadStoredList reads them back, for each kind the
        // manager has.
        foreach (var key in (SystemFileUser.Keys[])[SystemFileUser.Keys.CRC_Table, SystemFileUser.Keys.CRC_Chara])
            SystemFileUser.instance.SetData(key, CheckList.Write(names.Select(name => new CheckLine(name, 1, 1)), isMedia: false));

        manager.SetupURL();

        foreach (var kind in manager.dls)
            kind.LoadStoredList();
    }

    private string Load(string file)
    {
        // Null means that no answer has come yet, so a failed load has to answer with a text of
        // its own, the "none" from Text.
        string? answer = null;
        manager.Run(manager.IEGetAssetBundle<TipsTable>(table => answer = Text(table), AB_Category.Table, file));
        world.StepUntil(() => answer is not null);
        return answer!;
    }

    private static string Text(TipsTable? table) => table?.listRaw[0].txt ?? "none";

    private static BundleAsset Table(string name, string text)
        => new(AssetType.Table, name, TableRows.Write(new TipsTable { listRaw = [new TipsTable.Param(1, 0, text)] }));

    private sealed class Room : SceneInitializeBase
    {
        private readonly Func<bool> isReady;

        /// <summary>
        /// The scene counts as ready once the function passed in says so, which lets a test hold it
        /// back as long as it needs.
        /// </summary>
        public Room(Func<bool> isReady) => (this.isReady, isGetUserDataToAPI) = (isReady, false);

        protected override System.Collections.IEnumerator IEInitScene()
        {
            yield return Wait.Until(isReady);
        }
    }
}
