using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The managers that live as long as the game.</summary>
public sealed class InitGame : Node
{
    public InitGame(GameOptions options, Mixer mixer) => Children =
    [
        new SoundManager(mixer, new SoundFiles(options.DataFolder, options.ContentFolder)),
        new AssetBundleManager { IsServerBeside = options.IsServerBeside },
        new MasterTables(),
        new UnitResources(),
        new ItemResources(),
        new DeliveryDataManager(),
        new API { Dialogs = new PlayerDialogs() },
        new PopupManager(),
        new SequenceManager(),
        new PopupCriticalParent(),
        new TouchEffect { instantLength = 110 },
    ];
}
