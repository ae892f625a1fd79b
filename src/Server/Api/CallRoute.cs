/*
 * Receives the game's calls by POST and turns every outcome into an HTTP result. The handler reads
 * the whole body, wraps it with the headers in an Envelope, waits for the sender's turn, and lets
 * the dispatcher make the JSON answer. Errors are caught from the particular to the general, and
 * the order of the catch blocks decides the status and what is logged.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;

namespace Vivevu.Server.Api;

/// <summary>The HTTP route of the game's calls. A bad request gets an error status, and the game offers a retry.</summary>
public static class CallRoute
{
    /// <summary>
    /// 1 &lt;&lt; 20 is 1,048,576.
    /// </summary>
    public const int LongestBody = 1 << 20;

    public static void Map(WebApplication app, CallDispatcher dispatcher)
    {
        // One object for all requests, captured by the handler; made anew for each request, it
        // couldn't make calls of the same sender wait for each other.
        var turns = new Turns();

        // A name longer than 64 characters doesn't match the route, so the handler never runs for
        // it.
        app.MapPost(ApiAddress.Prefix + "{name:maxlength(64)}", async (string name, HttpContext context) =>
        {
            try
            {
                using var reader = new StreamReader(context.Request.Body);
                // The body is read to its end before a turn is taken, so a slow upload doesn't
                // keep the sender's other calls waiting.
                var envelope = Wrap(await reader.ReadToEndAsync(), context.Request);

                // With the key, since anybody can write another player's id. Those who have no player yet share one turn.
                var sender = $"{envelope.User} {envelope.UserKey}";
                var answer = await turns.Take(sender, () => dispatcher.Answer(name, envelope, RootOf(context.Request)));
                return Results.Text(answer, "application/json");
            }
            catch (BadRequestException refusal)
            {
                // Only the message is logged, without a stack trace, since a refusal is an
                // expected outcome. The status is the one the exception carries, 400 unless its
                // thrower chose another.
                app.Logger.LogWarning("{Call} was refused: {Reason}", name, refusal.Message);
                return Results.StatusCode(refusal.Status);
            }
            catch (UnreadableAccountException unreadable)
            {
                app.Logger.LogError("{Call} failed: {Reason}", name, unreadable.Message);
                return Results.StatusCode(StatusCodes.Status500InternalServerError);
            }
            catch (Exception gone) when (BrokenConnection.IsTold(gone))
            {
                // This must stand before the next catch: a BadHttpRequestException with status 400
                // counts as a broken connection and ends here, while one with another status, such
                // as 413 for too large a body, goes on to the next.
                BrokenConnection.GiveUp(context);
                return Results.Empty;
            }
            catch (BadHttpRequestException broken)
            {
                return Results.StatusCode(broken.StatusCode);
            }
            catch (Exception error)
            {
                // The last resort for unexpected errors logs the whole exception, stack trace
                // included, but the caller learns only the status 500.
                app.Logger.LogError(error, "{Call} failed.", name);
                return Results.StatusCode(StatusCodes.Status500InternalServerError);
            }
        });
    }

    private static Envelope Wrap(string body, HttpRequest request)
    {
        return new Envelope(
            body, Header(RequestHeaders.Time), Header(RequestHeaders.User), Header(RequestHeaders.UserKey),
            Header(RequestHeaders.BodyHash), Header(RequestHeaders.HeaderHash), Header(RequestHeaders.Request));

        // A missing header gives an empty text, not null, so an incomplete request still becomes
        // an Envelope and is judged later.
        string Header(string name) => request.Headers[name].ToString();
    }

    /// <summary>
    /// Built from the address the caller used, port included if one was given. It ends in a slash,
    /// so a path such as ApiAddress.Assets can follow directly.
    /// </summary>
    private static string RootOf(HttpRequest request) => $"{request.Scheme}://{request.Host}/";
}
