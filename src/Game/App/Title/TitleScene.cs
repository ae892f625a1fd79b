using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The title: the gate to the festival, and the way into the game.</summary>
[Scene(SceneName.Title)]
public sealed class TitleScene : SceneInitializeBase
{
    public TitleScene()
    {
        isGetUserDataToAPI = false;
        bgmCue = BGM_PACK00.Cue.BGM01_TITLE;
        var view = new TitleView();
        Children = [view, new TitleManager(this, view), new AndroidBackEvent(StaticFunctions.QuitCheck)];
    }
}
