using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>
/// One frame task for each call of the game server: it sends, waits for the reply, stores what came, and hands over the result.
/// A failure never ends it; the player tries again or goes home.
/// </summary>
public static partial class StaticAPI
{
    public static int ConvertItemTypeToInt(ItemResources.Type type) => (int)type;

    public static ItemResources.Type ConvertIntToItemType(int type) => (ItemResources.Type)type;

    private static IPlayerDialogs Dialogs => API.instance!.Dialogs;

    /// <summary>A call that knows no refusal.</summary>
    private static IEnumerator Strict<T>(
        Node tgt, string url, Values values, Func<Dictionary<string, object?>, T> read, Action<T>? endAction)
        => Send(tgt, url, values, endAction, (string json, API.Data request, out T result) =>
        {
            result = default!;

            if (API.SuccessTemplate(json, request) is not { } reply)
                return false;

            result = read(reply);
            return true;
        });

    /// <summary>A call that knows no refusal, and whose reply holds nothing.</summary>
    private static IEnumerator Tell(Node tgt, string url, Values values, Action? endAction)
        => Strict(tgt, url, values, _ => true, Quiet(endAction));

    /// <summary>A call on which nothing hangs, so one that gets lost stops nobody.</summary>
    private static IEnumerator Mention(Node tgt, string url, Values values, Action? endAction = null)
    {
        yield return API.Connection(
            tgt, url, API.HTTP.POST, values.ToDictionary(), (json, request) => API.SuccessTemplate(json, request, out _),
            isCallDefaultFailuer: false, isCallDefaultTimeout: false);
        endAction?.Invoke();
    }

    /// <summary>A call whose reply begins with a code: 0 for done, others for refusals.</summary>
    /// <param name="isAnswer">Codes that the call doesn't know lead to another try.</param>
    private static IEnumerator Coded<T>(
        Node tgt, string url, Values values, Func<int, Dictionary<string, object?>, T> read,
        Action<T>? endAction, Func<int, bool>? isAnswer = null)
        => Send(tgt, url, values, endAction, (string json, API.Data request, out T result) =>
        {
            result = default!;

            if (API.SuccessTemplate(json, request, out var code) is not { } reply)
                return false;

            if (isAnswer?.Invoke(code) == false)
            {
                API.ErrorCode(request, reply);
                return false;
            }

            result = read(code, reply);
            return true;
        });

    private static IEnumerator Send<T>(Node tgt, string url, Values values, Action<T>? endAction, Reader<T> read)
    {
        var isLoaded = false;
        T result = default!;

        // Waiting for the first try itself goes on in the frame of its reply, one sooner than polling does.
        yield return API.Connection(tgt, url, API.HTTP.POST, values.ToDictionary(), (json, request) =>
        {
            if (read(json, request, out result))
                isLoaded = true;
        });

        yield return Wait.Until(() => isLoaded);
        endAction?.Invoke(result);
    }

    private static IEnumerator Nothing()
    {
        yield break;
    }

    /// <summary>For calls that have nothing to tell.</summary>
    private static Action<bool>? Quiet(Action? endAction) => endAction is null ? null : _ => endAction();

    private static Dictionary<string, object?> DataOf(Dictionary<string, object?> reply) => reply.Record(ReplyKey.Data);

    private delegate bool Reader<T>(string json, API.Data request, out T result);

    /// <summary>What a call sends, in its order. The player's id comes first unless the call goes without.</summary>
    private sealed class Values(bool withUser = true) : IEnumerable
    {
        private readonly Dictionary<string, object?> list = withUser ? new() { [PlayerKey.UserId] = UserData.user_id } : [];

        public void Add(string key, object? value) => list[key] = value;

        public Dictionary<string, object?> ToDictionary() => list;

        public IEnumerator GetEnumerator() => list.GetEnumerator();
    }
}
