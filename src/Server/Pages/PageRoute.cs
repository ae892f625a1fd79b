using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Vivevu.Server.Pages;

/// <summary>Shows the web pages, and takes what players write into their forms.</summary>
public static class PageRoute
{
    public static void Map(WebApplication app, WebPages pages, TransferPages transfer, SupportPages support)
    {
        app.MapGet("{page}", (string page) => pages.Has(page) ? Html(pages.Read(page)) : Results.NotFound());

        app.MapGet("reg/top", (HttpRequest request) => Html(transfer.Show(isArrival: false, Asked(request, "UUID"))));
        app.MapGet("update/top", (HttpRequest request) => Html(transfer.Show(isArrival: true, Asked(request, "UUID"))));

        MapForm("reg/entry", form => transfer.IssueCode(Field(form, "UUID"), Field(form, "password")));
        MapForm("update/entry", form => transfer.RedeemCode(Field(form, "UUID"), Field(form, "code").Trim(), Field(form, "password")));
        MapForm("support", form => support.Show(Field(form, "tagname"), Field(form, "k")));
        MapForm("support/send", form => support.Send(Field(form, "tagname"), Field(form, "k"), Field(form, "kind"), Field(form, "text")));

        void MapForm(string path, Func<IFormCollection, string> answer)
            => app.MapPost(path, async (HttpRequest request) => request.HasFormContentType
                ? Html(answer(await request.ReadFormAsync()))
                : Results.BadRequest());
    }

    private static IResult Html(string page) => Results.Text(page, "text/html", System.Text.Encoding.UTF8);

    private static string Asked(HttpRequest request, string name) => request.Query[name].ToString();

    private static string Field(IFormCollection form, string name) => form[name].ToString();
}
