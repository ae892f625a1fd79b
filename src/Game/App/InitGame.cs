using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The managers that live as long as the game.</summary>
public sealed class InitGame : Node
{
    public InitGame(GameOptions options, Mixer mixer)
    {
        var connecting = new ConnectingSign();
        Children =
        [
            new SoundManager(mixer, new SoundFiles(options.DataFolder, options.ContentFolder)),
            new AssetBundleManager { IsServerBeside = options.IsServerBeside },
            new MasterTables(),
            new UnitResources(),
            new ItemResources(),
            new EventResources(),
            new DeliveryDataManager(),
            new NotificationManager(options.Notifications, options.Push),
            new TrackingManager(options.Tracking),
            new API
            {
                Dialogs = new PlayerDialogs(),
                Order = 250,
                Children = [connecting],
                uxConnecting = isOn => connecting.IsWaiting = isOn,
                ConnectSizeControl = connecting,
                IsMiddleTaken = IsMiddleTaken,
            },
            new PopupManager(),
            new StoryManager(),
            new SequenceManager(),
            new PopupCriticalParent(),
            new TouchEffect { instantLength = 110 },
        ];
    }

    protected override void OnCreated() => World!.Scenes.Lasting.Add(new UIMultitapGuard { Order = 290 });

    // The loading view has a lantern of its own there, the puzzle its field, and the unit scene its chosen unit.
    private static bool IsMiddleTaken()
        => SequenceManager.instance is { } sequence
            && (sequence.isLoading || sequence.GetActiveSceneName() is SceneName.Puzzle or SceneName.Unit);
}
