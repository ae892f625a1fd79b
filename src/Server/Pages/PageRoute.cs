using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Vivevu.Server.Api;

namespace Vivevu.Server.Pages;

/// <summary>Shows the web pages, and takes what players write into their forms.</summary>
public static class PageRoute
{
    // Room for a letter well above its limit, so that its writer is told so on the page.
    private static readonly FormOptions limits = new() { ValueCountLimit = 16, ValueLengthLimit = 64 * 1024 };

    public static void Map(WebApplication app, WebPages pages, TransferPages transfer, SupportPages support)
    {
        var turns = new Turns();

        app.MapGet("{page}", (string page) => pages.Has(page) ? Html(pages.Read(page)) : Results.NotFound());

        app.MapGet("reg/top", (HttpRequest request) => Html(transfer.Show(isArrival: false, Asked(request, "UUID"))));
        app.MapGet("update/top", (HttpRequest request) => Html(transfer.Show(isArrival: true, Asked(request, "UUID"))));

        MapForm("reg/entry", form => transfer.IssueCode(Field(form, "UUID"), Field(form, "password")));
        MapForm("update/entry", form => transfer.RedeemCode(Field(form, "UUID"), Field(form, "code").Trim(), Field(form, "password")));
        MapForm("support", form => support.Show(Field(form, "tagname"), Field(form, "k")));

        // The form comes back from here with a complaint, and its links must then lead where they did before.
        MapForm("support-send", form => support.Send(Field(form, "tagname"), Field(form, "k"), Field(form, "kind"), Field(form, "text")));

        // One form after the other: a transfer's password is slow to hash, and many at once would take all of the machine.
        void MapForm(string path, Func<IFormCollection, string> answer)
            => app.MapPost(path, async (HttpRequest request, CancellationToken gone) =>
            {
                if (await ReadForm(request) is not { } form)
                    return Results.BadRequest();

                return Html(await turns.Take(path, () =>
                {
                    gone.ThrowIfCancellationRequested();
                    return answer(form);
                }));
            });
    }

    private static async Task<IFormCollection?> ReadForm(HttpRequest request)
    {
        try
        {
            return request.HasFormContentType ? await request.ReadFormAsync(limits) : null;
        }
        catch (Exception gone) when (BrokenConnection.IsTold(gone))
        {
            BrokenConnection.GiveUp(request.HttpContext);
            return null;
        }
        catch (Exception broken) when (broken is InvalidDataException or IOException or NotSupportedException or ArgumentException)
        {
            return null;
        }
    }

    private static IResult Html(string page) => Results.Text(page, "text/html", System.Text.Encoding.UTF8);

    private static string Asked(HttpRequest request, string name) => request.Query[name].ToString();

    private static string Field(IFormCollection form, string name) => form[name].ToString();
}
