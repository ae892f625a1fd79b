using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Home.Settings;

namespace Vivevu.Tests.Home;

public class SettingsTests
{
    private DirectoryInfo folder = null!;
    private string oldFolder = null!;

    [SetUp]
    public void Begin()
    {
        folder = Directory.CreateTempSubdirectory("settings");
        (oldFolder, SystemFiles.Folder) = (SystemFiles.Folder, folder.FullName);
    }

    [TearDown]
    public void End()
    {
        SystemFiles.Folder = oldFolder;
        folder.Delete(recursive: true);
    }

    [Test]
    public void WhatWasSetIsThereNextTime()
    {
        var heard = 0f;
        var first = Open(volume => heard = volume);
        Assert.That(first.Find<Toggle>()!.IsOn, "nothing was chosen yet");

        first.Find<Toggle>()!.IsOn = false;
        first.Find<Slider>()!.Value = 0.25f;
        Assert.That(heard, Is.EqualTo(0.25f), "a volume is heard at once");
        first.Save();

        var second = Open(_ => { });
        Assert.That((second.Find<Toggle>()!.IsOn, second.Find<Slider>()!.Value), Is.EqualTo((false, 0.25f)));
    }

    private static SettingsColumn Open(Action<float> changed)
    {
        var column = new World().Root.Add(new SettingsColumn());
        column.AddSwitch("S", SystemFileConfig.Keys.Push_Login);
        column.AddVolume("V", SystemFileConfig.Keys.BGM_Vol, changed);
        column.Load();
        return column;
    }
}
