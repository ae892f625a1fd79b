using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.App;

/// <summary>
/// Forgets the player before when another one takes their place on this device: all that no login replaces. The options,
/// the device's name and what was downloaded belong to the device.
/// </summary>
public static class FormerPlayer
{
    /// <summary>False for a player who comes back, and for anybody where nobody is known.</summary>
    public static bool IsReplacedBy(PlayerCredentials player)
    {
        var file = SystemFileUser.instance;

        // Each transfer gives a player a new key. A server that has lost its players gives their ids to others.
        return file.GivenUp == LoginCode.MovedAway
            ? file.GetData<long>(SystemFileUser.Keys.User_Id) != player.Id
            : file.GetData<string>(SystemFileUser.Keys.User_Key) is { Length: > 0 } key && key != player.Key;
    }

    public static void Forget()
    {
        SystemFiles.Delete<SystemFileFavoriteUnit>("favorite.dat");
        SystemFiles.Delete<SystemFileReservePush>("reserve.dat");
        SystemFiles.Delete<SystemFileSkinPreset>("skin_preset_*.dat");
        ChosenSkins.Forget();

        // A filter would hide what the new player has.
        SystemFiles.Delete<SystemFileSort>("sort_*.dat");
        UnitResources.instance?.ForgetSort();

        UserData.ForgetStages();
        QuizQuestionData.Forget();
        DeliveryDataManager.instance?.Forget();
        EventResources.instance?.Leave();
        NotificationManager.instance?.ReserveClear();
        API.instance?.ForgetReports();
    }
}
