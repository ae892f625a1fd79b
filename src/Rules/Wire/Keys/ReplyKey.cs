/*
 * Gives the names of a reply's outer fields as constants. They are in camel case, unlike most
 * names inside the data, and must keep it.
 */
namespace Vivevu.Rules.Wire;

/// <summary>The frame of every reply.</summary>
public static class ReplyKey
{
    public const string ReturnCode = "returnCode";
    public const string ErrorMessage = "errorMessage";
    public const string ErrorDetail = "errorDetail";
    public const string Data = "data";
    public const string RequestTime = "requestTime";
    public const string List = "list";
}
