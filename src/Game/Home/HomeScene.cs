using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Looks;
using Vivevu.Player;

namespace Vivevu.Home;

/// <summary>The first page after the title: the partner before the gate.</summary>
[Scene("02_Menu")]
public sealed class HomeScene : SceneInitializeBase
{
    public HomeScene()
    {
        bgmCue = BGM_PACK00.Cue.BGM02_UI_HOME;
        Children = [new Backdrop("background_home")];
    }

    public override void OnOpenScene()
        => Add(new Label($"{UserData.user_name}\nランク {UserData.rank}", 40) { Anchor = Corner.Top, Position = new(0, -200), Outline = Palette.Ink });
}
