using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Quiz;

/// <summary>The quiz, on the stage of the puppet theatre.</summary>
[Scene(SceneName.Quiz)]
public sealed class SceneInitializeQuiz : SceneInitializeBase
{
    private readonly QuizManager quiz;

    public SceneInitializeQuiz()
    {
        bgmCue = BGM_PACK00.Cue.BGM55_UI_QUIZ01;
        ShippedPictures.Use("quiz");

        Children =
        [
            // So large that the stage's floor lies under the host's feet.
            new Backdrop("bg_adv_karakuri") { Pivot = Corner.Bottom, Scale = new(1.6f) },
            new Panel { FillsParent = true, Tint = Palette.Night, Alpha = 0.35f },
            new Motes { FillsParent = true },
            quiz = new QuizManager(),
            new TitleBar("クイズ", () => StaticFunctions.BackToMenus()),
        ];
    }

    protected override IEnumerator IEInitScene()
    {
        yield return QuizTableManager.IELoadAssetBundle();
        yield return quiz.IEBegin();
    }
}
