namespace Vivevu.Server.Api;

/// <summary>One API call: it changes the caller's account and replies, both in one transaction.</summary>
public interface ICall
{
    string Name { get; }

    /// <summary>Needs no logged-in player.</summary>
    bool IsOpen => false;

    /// <summary>A repeated request is answered anew, so that the first reply needs no keeping.</summary>
    bool IsSafeToRepeat => IsOpen;

    Reply Answer(Request request);
}
