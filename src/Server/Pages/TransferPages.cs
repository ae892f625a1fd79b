using Vivevu.Server.Player;

namespace Vivevu.Server.Pages;

/// <summary>The two web pages by which a player moves from one device to another.</summary>
public sealed class TransferPages(Store store, WebPages pages, TimeProvider clock)
{
    private const int ShortestPassword = 8;
    private const int LongestPassword = 32;

    /// <summary>The first page of each road, with the device's name in its form.</summary>
    public string Show(bool isArrival, string device, string error = "")
        => pages.Read(isArrival ? "transfer-restore.html" : "transfer-register.html", ("UUID", device), ("error", error.Length == 0 ? "" : pages.Error(error)));

    /// <summary>Prepares the move away from a device.</summary>
    public string IssueCode(string device, string password)
    {
        if (password.Length is < ShortestPassword or > LongestPassword || !password.All(char.IsAsciiLetterOrDigit))
            return Show(isArrival: false, device, "password_form");

        using var transaction = store.Begin();

        if (transaction.FindByDevice(device) is not { } account)
            return Show(isArrival: false, device, "no_account");

        var code = account.Transfer.Prepare(account.Id, password);
        transaction.Save(account);
        transaction.Commit();
        return pages.Read("transfer-register-done.html", ("code", code));
    }

    /// <summary>Moves a player to the device that asks. The old one is told at its next login.</summary>
    public string RedeemCode(string device, string code, string password)
    {
        using var transaction = store.Begin();
        var now = clock.GetUtcNow().ToUnixTimeSeconds();

        if (device.Length == 0 || !long.TryParse(code.Split('-')[0], out var id) || transaction.Find(id) is not { } account)
            return Show(isArrival: true, device, "wrong");

        if (account.Transfer.IsLocked(now))
            return Show(isArrival: true, device, "locked");

        if (!account.Transfer.Fits(code, password, now))
        {
            transaction.Save(account);
            transaction.Commit();
            return Show(isArrival: true, device, "wrong");
        }

        // Whoever played here before keeps their id and key, but the device's name now leads to the newcomer.
        if (transaction.FindByDevice(device) is { } former && former.Id != account.Id)
        {
            former.Device = "";
            transaction.Save(former);
        }

        account.Transfer.Close(account.Key);
        account.Key = Account.NewKey();
        account.Device = device;
        transaction.Save(account);
        transaction.Commit();
        return pages.Read("transfer-restore-done.html");
    }
}
