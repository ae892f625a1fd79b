namespace Vivevu.Server.Api;

/// <summary>One API call: it changes the caller's account and replies, both in one transaction.</summary>
public interface ICall
{
    string Name { get; }

    /// <summary>Needs no logged-in player.</summary>
    bool IsOpen => false;

    Reply Answer(Request request);
}
