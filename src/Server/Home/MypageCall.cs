using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Home;

/// <summary>The banners and badges of the home page alone.</summary>
public sealed class MypageCall(NewMyPageCall refresh) : ICall
{
    public string Name => CallNames.Mypage;

    public Reply Answer(Request request) => Reply.Done(refresh.Page(request.Account, request.Time));
}
