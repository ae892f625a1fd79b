using System.Text;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Friends;

/// <summary>Stores the name, message and background that other players see.</summary>
public sealed class ProfileSetCall(GameTables tables) : ICall
{
    public string Name => CallNames.ProfileSet;

    public Reply Answer(Request request)
    {
        var profile = request.Account.Profile;
        profile.Name = Clean(request.Text(ProfileKey.Name), ProfileRules.LongestName);
        profile.Message = Clean(request.Text(ProfileKey.Message), ProfileRules.LongestMessage);
        profile.Background = request.Int(ProfileKey.Background);
        return Reply.Done();
    }

    // The game can't take a refusal here, so what its form would have stopped is cut off or masked.
    private string Clean(string text, int length)
        => tables.Words.Filtering(string.Concat(text.EnumerateRunes().Where(letter => !Rune.IsControl(letter)).Take(length)));
}
