using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>One of the game's own pages in a popup.</summary>
public abstract class PopupWebPage : PopupWebview
{
    /// <summary>What the server's page says once a player has been moved to this device.</summary>
    private const string HasMoved = "fxynav_gzgsjr";

    // Long enough to read the welcome.
    private const float WelcomeTime = 2.5f;

    private readonly Page page;

    protected PopupWebPage(Page page)
    {
        this.page = page;

        // Only the device transfer may make the game start anew.
        if (page == Page.Restore)
            webview.callbackToWabpage = OnRestoreMessage;
    }

    public enum Page
    {
        Info,
        Help,
        Contract,
        Restore,
        QA,
        InitTrovel,
        Tokusyoho,
        Kessaiho,
    }

    public void OnRestoreMessage(string msg)
    {
        if (msg != HasMoved)
            return;

        TitleManager.reInit = true;

        // Not only at the title: a game that ends before the next tap would begin with the player who was here before.
        Run(StaticAPI.IEReInit(this, OnMovedIn));
    }

    protected override void OpenWebview()
    {
        if (page == Page.QA)
        {
            webview.OpenWebviewForm(Urls.web_q_and_a, [new("method", "POST"), new("tagname", UUID.Get()), new("k", GetMD5UUID())]);
            return;
        }

        SetWebURL(page switch
        {
            Page.Info => Urls.web_info,
            Page.Help => Urls.web_help,
            Page.Contract => Urls.web_contract,
            Page.Tokusyoho => Urls.web_tokusyoho,
            Page.Kessaiho => Urls.web_kessaiho,
            Page.Restore => string.Format(CultureInfo.InvariantCulture, Urls._trovel_login, UUID.Get()),
            _ => string.Format(CultureInfo.InvariantCulture, Urls._trovel_init, UUID.Get()),
        });
        base.OpenWebview();
    }

    // The page stays until then, since a call ends with the popup that has made it.
    private void OnMovedIn(PlayerCredentials player)
    {
        TitleManager.FixUser(player);
        World!.Root.Find<TitleManager>()?.ShowVersion();
        After(WelcomeTime, Close);
    }

    private static string GetMD5UUID() => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(UUID.Get())));
}

[Template("Menu_Web_Info")]
public sealed class PopupWebInfo() : PopupWebPage(Page.Info);

[Template("Menu_Help")]
public sealed class PopupWebHelp() : PopupWebPage(Page.Help);

[Template("Menu_QA")]
public sealed class PopupWebSupport() : PopupWebPage(Page.QA);

[Template("Menu_Tokusyoho")]
public sealed class PopupWebCommercialLaw() : PopupWebPage(Page.Tokusyoho);

[Template("Menu_Kessaiho")]
public sealed class PopupWebPaymentLaw() : PopupWebPage(Page.Kessaiho);

/// <summary>Prepares the transfer to another device.</summary>
[Template("Menu_TROVEL_Init")]
public sealed class PopupWebTransferOut() : PopupWebPage(Page.InitTrovel);

/// <summary>Transfers a player from another device to this one.</summary>
[Template("Menu_TROVEL_Restore")]
public sealed class PopupWebTransferIn() : PopupWebPage(Page.Restore);
