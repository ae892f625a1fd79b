using System.Diagnostics.CodeAnalysis;
using Vivevu.Engine;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Tells replies that a call can use from those that lead to another try.</summary>
public sealed partial class API
{
    /// <summary>The strict check: only a full success passes.</summary>
    public static Dictionary<string, object?>? SuccessTemplate(string json, Data? data)
    {
        var reply = JsonDictMapper.ToDictionary(json);

        if (data is null)
            return reply;

        if (ErrorCheckTemplate(reply))
            return reply;

        ErrorCode(data, reply);
        return null;
    }

    /// <summary>The coded check: refusals pass as well, and the caller decides by the code.</summary>
    public static Dictionary<string, object?>? SuccessTemplate(string json, Data? data, out int returnCode)
    {
        returnCode = 0;
        var reply = JsonDictMapper.ToDictionary(json);

        if (data is null)
            return reply;

        if (ErrorCheckTemplate(reply, out returnCode))
            return reply;

        ErrorCode(data, reply);
        return null;
    }

    public static bool ErrorCheckTemplate(Dictionary<string, object?>? reply)
    {
        CheckFrame(reply);
        return reply.Text(ReplyKey.ReturnCode) == "0" && reply.Text(ReplyKey.ErrorMessage) == "0"
            && reply.Text(ReplyKey.ErrorDetail) == "0";
    }

    public static bool ErrorCheckTemplate(Dictionary<string, object?>? reply, out int returnCode)
    {
        CheckFrame(reply);
        returnCode = reply.Int(ReplyKey.ReturnCode);
        return returnCode >= 0;
    }

    /// <summary>A code that the call has no use for is a fault of game or server; the player may try again.</summary>
    internal static void ErrorCode(Data data, Dictionary<string, object?> reply)
    {
        Faults.Report($"{data.url} was answered with code {reply.Text(ReplyKey.ReturnCode)}.");

        if (data.isCallDefaultFailuer)
            ErrorNetwork(data);
    }

    private static void CheckFrame([NotNull] Dictionary<string, object?>? reply)
    {
        if (reply is null)
            throw new FormatException("api result in null.");

        if (!reply.ContainsKey(ReplyKey.ReturnCode) || !reply.ContainsKey(ReplyKey.ErrorMessage)
            || !reply.ContainsKey(ReplyKey.ErrorDetail))
            throw new FormatException("not key in error code.");
    }
}
