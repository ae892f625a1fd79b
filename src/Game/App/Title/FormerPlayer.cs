using Vivevu.Api;
using Vivevu.Player;

namespace Vivevu.App;

/// <summary>
/// Forgets the player before when another one takes their place on this device: all that no login replaces. The options,
/// the device's name and what was downloaded belong to the device.
/// </summary>
public static class FormerPlayer
{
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
