using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.App;

/// <summary>The version check: tells the title screen all other addresses. Nothing loads before it.</summary>
public sealed class SystemInfoCall : ICall
{
    public string Name => CallNames.SystemInfo;

    public bool IsOpen => true;

    public Reply Answer(Request request) => Reply.Done(new JsonObject
    {
        [StartKey.TermsPage] = request.Root + "terms.html",
        [StartKey.TermsPageOther] = request.Root + "terms.html",
        [StartKey.PaymentLawPage] = request.Root + "kessaiho.html",
        [StartKey.CommercialLawPage] = request.Root + "tokusyoho.html",
        [StartKey.AssetRoot] = request.Root + "assets",
        [StartKey.UpdateDemand] = 0,
        [StartKey.ReleasedVersion] = "1.0.0",
        [StartKey.NoticeFlag] = 0,
        [StartKey.NoticeText] = "",
    });
}
