using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Vivevu.Server.Pages;

/// <summary>Shows the web pages that need nothing but their text.</summary>
public static class PageRoute
{
    public static void Map(WebApplication app, WebPages pages)
        => app.MapGet("{page}", (string page) => pages.Has(page) ? Results.Text(pages.Read(page), "text/html") : Results.NotFound());
}
