using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Play;

/// <summary>Takes the game from the title to any scene without a tap.</summary>
internal static class DirectLogin
{
    /// <summary>Gives a device without a player one who is past all tutorials.</summary>
    public static void EnsurePlayer(LocalServer server)
    {
        if (UserData.user_id != 0)
            return;

        var account = server.Accounts.CreateExperienced(UUID.Get());
        var file = SystemFileUser.instance;
        file.SetData(SystemFileUser.Keys.User_Id, account.Id);
        file.SetData(SystemFileUser.Keys.User_Key, account.Credentials.KeyFor(UUID.Get()));
        file.Save();
        UUID.Fix();
    }

    public static IEnumerator Enter(World world, string scene)
    {
        yield return Wait.Until(() => SceneInitializeBase.instance is { isFinished: true });
        ScreenOpener.PrepareFor(scene);
        world.Root.Find<TitleManager>()!.EnterAt(scene);
    }
}
