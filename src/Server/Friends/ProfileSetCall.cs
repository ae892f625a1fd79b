using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

public sealed class ProfileSetCall : ICall
{
    private const int LongestName = 30;
    private const int LongestMessage = 200;

    public string Name => CallNames.ProfileSet;

    public Reply Answer(Request request)
    {
        var profile = request.Account.Profile;
        profile.Name = Cut(request.Text(ProfileKey.Name), LongestName);
        profile.Message = Cut(request.Text(ProfileKey.Message), LongestMessage);
        profile.Background = request.Int(ProfileKey.Background);
        return Reply.Done();
    }

    // The game's input fields are shorter; this only keeps forged requests from filling the database.
    private static string Cut(string text, int length) => string.Concat(text.EnumerateRunes().Take(length));
}
