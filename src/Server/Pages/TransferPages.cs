using Vivevu.Server.Player;

namespace Vivevu.Server.Pages;

/// <summary>The two web pages of the device transfer.</summary>
public sealed class TransferPages(Store store, WebPages pages, TimeProvider clock)
{
    private const int ShortestPassword = 8;
    private const int LongestPassword = 32;

    /// <summary>The form of either page, with the device id filled in.</summary>
    public string Show(bool isArrival, string device, string error = "")
        => pages.Read(isArrival ? "transfer-restore.html" : "transfer-register.html", ("UUID", device), ("error", error.Length == 0 ? "" : pages.Error(error)));

    /// <summary>Issues a transfer code on the old device.</summary>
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

    /// <summary>Transfers an account to the calling device. The old one is told at its next login.</summary>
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

        // An account that was on this device keeps its id and key, but the device id now leads to the transferred one.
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
