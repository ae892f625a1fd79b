namespace Vivevu.Server.Api;

/// <summary>One call of the game: it changes the account that asks, and answers. Both are kept together, or neither.</summary>
public interface ICall
{
    string Name { get; }

    /// <summary>Can be made before there is a player.</summary>
    bool IsOpen => false;

    Reply Answer(Request request);
}
