using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Dialogs;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class BundledDialogTests : WorldTests
{
    private const string TwoButtons = "select=True \n okname=go \n noname=stay \n msgtgt=Stall \n okmsg=Ok \n okarg=3 \n nomsg=No \n";

    private readonly List<string> log = [];
    private PopupManager popups = null!;

    [SetUp]
    public void Begin()
    {
        log.Clear();
        popups = World.Root.Add(new PopupManager());
        World.Root.Add(new MessageTarget("Stall").On("Ok", what => log.Add($"ok {what}")).On("No", what => log.Add($"no {what ?? "-"}")));
    }

    [TestCase("txt1 = a b\u3000c / comment", "|abc")]
    [TestCase("txt9=far \n txt-1=near \n mytxt=first=second", "first|")]
    [TestCase("txt0=a \n select=maybe \n txt1=b", "a|")]
    public void CommandsFillTheLabels(string commands, string labels)
    {
        var popup = Open($"heading \n text \n {commands}");

        Assert.That(string.Join('|', popup.Find<PopupAssetBundle>()!.All<Label>().Select(label => label.Text)), Is.EqualTo(labels));
    }

    [Test]
    public void AClosingButtonSpeaksOnceAfterTheClose()
    {
        var popup = Open(TwoButtons);
        popup.OnTapButtonOk();
        popup.OnTapButtonNo();
        Assert.That(log, Is.Empty);

        Driver.Wait(0.5f);
        Assert.That(log, Is.EqualTo(new[] { "ok 3" }));
        Assert.That(popups.IsOpen(), Is.False);

        Assert.That(Open(TwoButtons + "outclose=true"), Is.SameAs(popup));
        Driver.Tap("375,40");
        Driver.Wait(0.5f);
        Assert.That((log.Count, popups.IsOpen()), Is.EqualTo((1, false)), "a tap beside it says nothing");
    }

    [Test]
    public void AButtonThatLeavesTheDialogOpenSpeaksAtEachTap()
    {
        Open(TwoButtons + "okclose=FALSE");
        Driver.Tap("go");
        Driver.Tap("go");
        Driver.Tap("stay");
        Driver.Wait(0.5f);

        Assert.That(log, Is.EqualTo(new[] { "ok 3", "ok 3", "no -" }));
    }

    [Test]
    public void ContentReachesOnlyWhatWasRegistered()
    {
        var bystander = World.Root.Add(new Node { Name = "Bystander" });
        Open("okname=go \n msgtgt=Bystander \n okmsg=Destroy");
        Driver.Tap("go");
        Driver.Wait(0.5f);

        Assert.That((bystander.IsLive, popups.IsOpen()), Is.EqualTo((true, false)));
    }

    [Test]
    public void AMethodThatTheTargetDoesNotOfferIsAFault()
    {
        Open("okname=go \n msgtgt=Stall \n okmsg=Destroy");
        Driver.Tap("go");
        Driver.Wait(0.5f);

        LoggedErrors.Expect("Destroy");
        Assert.That(MessageTarget.Named(World, "Stall"), Is.Not.Null);
    }

    [Test]
    public void NoDialogIsLeftWithoutAWayOut()
    {
        PopupManager.Show<PopupAssetBundleParent>().OnLoaded(null);
        Driver.Wait(1);
        Assert.That(popups.IsOpen(), Is.False, "its body didn't come");

        Open("text");
        Driver.Tap("375,40");
        Driver.Wait(0.5f);
        Assert.That(popups.IsOpen(), Is.False, "its body has no buttons");
    }

    private PopupAssetBundleParent Open(string body)
    {
        var popup = PopupManager.Show<PopupAssetBundleParent>();
        popup.OnLoaded(new ObjectTemplate("dialog_test") { Dialog = DialogBody.Read(body) });
        Assert.That(popup.Find<PopupAssetBundle>(), Is.Null, "not before it has opened");
        Driver.Wait(0.5f);
        return popup;
    }
}
